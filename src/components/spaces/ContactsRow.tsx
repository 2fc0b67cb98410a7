import { StyleSheet } from 'react-native'
import { AppText } from '../../elements/AppText'
import { Touchable, type TouchableProps } from '../../elements/Touchable'
import { Theme } from '../../utils/theme'

interface ContactsRowProps extends Pick<TouchableProps, 'onPress' | 'onLongPress' | 'useGestureHandler'> {
  label: string
  value?: string
}

/** One way to reach a space, or the heading of what follows. */
export const ContactsRow = ({ label, value, ...rest }: ContactsRowProps) => (
  <Touchable
    {...rest}
    disabled={!rest.onPress}
    accessibilityRole={rest.onPress ? 'link' : 'none'}
    style={styles.row}
  >
    <AppText weight="500" color={Theme.grayIconColor}>
      {label}
    </AppText>
    {value ? <AppText weight="500">{isolated(value)}</AppText> : null}
  </Touchable>
)

/** Keeps a phone number in its order inside texts that are read from the right. */
const isolated = (value: string): string => `\u2068${value}\u2069`

const styles = StyleSheet.create({
  row: { alignItems: 'flex-start', paddingVertical: Theme.aligned(5) },
})
