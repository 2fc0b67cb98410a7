import { StyleSheet, Text } from 'react-native'
import { Touchable, type TouchableProps } from '../../elements/Touchable'
import { Theme } from '../../utils/theme'

interface ContactsRowProps extends Pick<TouchableProps, 'onPress' | 'useGestureHandler'> {
  label: string
  value?: string
  onLongPress?: () => unknown
}

/** One way to reach a space, or the heading of what follows. */
export const ContactsRow = ({ label, value, onLongPress, ...rest }: ContactsRowProps) => (
  <Touchable
    {...rest}
    disabled={!rest.onPress}
    accessibilityRole={rest.onPress ? 'link' : 'none'}
    style={styles.row}
  >
    <Text maxFontSizeMultiplier={1.5} style={[styles.text, styles.label]}>
      {label}
    </Text>
    {value ? (
      <Text maxFontSizeMultiplier={1.5} style={styles.text} onLongPress={onLongPress}>
        {isolated(value)}
      </Text>
    ) : null}
  </Touchable>
)

/** Keeps a phone number in its order inside texts that are read from the right. */
const isolated = (value: string): string => `\u2068${value}\u2069`

const styles = StyleSheet.create({
  row: { alignItems: 'flex-start', paddingVertical: Theme.aligned(5) },
  text: {
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize14,
    fontWeight: '500',
    color: Theme.mainDark,
  },
  label: { color: Theme.grayIconColor },
})
