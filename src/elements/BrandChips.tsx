import { StyleSheet, Text } from 'react-native'
import { Theme } from '../utils/theme'

const { aligned } = Theme

/** The brand of a space, where only its name has room. */
export const BrandChips = ({ brandName }: { brandName: string }) => (
  <Text maxFontSizeMultiplier={1.5} style={styles.chip}>
    {brandName}
  </Text>
)

const styles = StyleSheet.create({
  chip: {
    alignSelf: 'flex-start',
    paddingHorizontal: Theme.space8,
    paddingVertical: aligned(3),
    borderRadius: Theme.space10,
    overflow: 'hidden',
    backgroundColor: Theme.bg2GrayColor,
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize12,
    color: Theme.textDarkBlueH900,
  },
})
