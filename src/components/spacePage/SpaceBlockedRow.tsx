/*
 * Draws a centred heading and, a fixed gap below it, a centred text in another colour. A caller
 * with nothing to explain leaves `text` out, and then the heading stands alone in the row.
 */
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import { Theme } from '../../utils/theme'

interface SpaceBlockedRowProps {
  title: string
  text?: string
}

/** Says that something is blocked, and perhaps why. */
export const SpaceBlockedRow = ({ title, text }: SpaceBlockedRowProps) => (
  <View style={styles.row}>
    <AppText role="heading" size={16} weight="600" style={styles.title}>
      {title}
    </AppText>
    {text && (
      <AppText color={Theme.textDarkBlueH900} style={styles.text}>
        {text}
      </AppText>
    )}
  </View>
)

const styles = StyleSheet.create({
  row: { gap: Theme.aligned(15) },
  title: { textAlign: 'center' },
  text: { textAlign: 'center' },
})
