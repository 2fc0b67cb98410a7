import { StyleSheet, Text, View } from 'react-native'
import { Theme } from '../../utils/theme'

interface SpaceBlockedRowProps {
  title: string
  text?: string
}

/** Says that something is blocked, and perhaps why. */
export const SpaceBlockedRow = ({ title, text }: SpaceBlockedRowProps) => (
  <View style={styles.row}>
    <Text role="heading" maxFontSizeMultiplier={1.5} style={styles.title}>
      {title}
    </Text>
    {text && (
      <Text maxFontSizeMultiplier={1.5} style={styles.text}>
        {text}
      </Text>
    )}
  </View>
)

const styles = StyleSheet.create({
  row: { gap: Theme.aligned(15) },
  title: {
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize16,
    fontWeight: '600',
    textAlign: 'center',
    color: Theme.mainDark,
  },
  text: {
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize14,
    textAlign: 'center',
    color: Theme.textDarkBlueH900,
  },
})
