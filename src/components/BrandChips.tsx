/*
 * Shows a brand name as a small rounded label on a single line.
 */
import { StyleSheet, Text, View } from 'react-native'
import { Theme } from '../utils/theme'

const { aligned } = Theme

/** The brand of a space, where only its name has room. */
export const BrandChips = ({ brandName }: { brandName: string }) => (
  <View style={styles.chips}>
    <View style={styles.chip}>
      <Text numberOfLines={1} maxFontSizeMultiplier={1.5} style={styles.name}>
        {brandName}
      </Text>
    </View>
  </View>
)

/**
 * The chip grows with its name up to the full width of the row; beyond that the single line of
 * text is cut short instead of wrapping.
 */
const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap' },
  chip: {
    maxWidth: '100%',
    paddingHorizontal: Theme.space8,
    paddingVertical: aligned(3),
    borderRadius: Theme.space10,
    backgroundColor: Theme.bg2GrayColor,
  },
  name: { fontFamily: Theme.fontFamilyRegular, fontSize: Theme.fontSize12, color: Theme.textDarkBlueH900 },
})
