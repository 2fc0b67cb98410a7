import { StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import { SideScroll } from '../../elements/lists/SideScroll'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

/** What a space says it is, and its brands: a strip that scrolls by itself. */
export const SpaceLabels = ({ labels }: { labels: readonly string[] }) => (
  <SideScroll followsWheel style={styles.strip} contentContainerStyle={styles.content}>
    {labels.map((label, at) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a category and a brand may share their name
      <View key={at} style={styles.label}>
        <AppText numberOfLines={1} maxFontSizeMultiplier={1.2} size={12} color={Theme.darkGreyColor}>
          {label}
        </AppText>
      </View>
    ))}
  </SideScroll>
)

const styles = StyleSheet.create({
  strip: { flexGrow: 0, height: aligned(40) },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: aligned(6),
    paddingHorizontal: Theme.space12,
  },
  label: {
    justifyContent: 'center',
    height: aligned(26),
    paddingHorizontal: Theme.space10,
    borderRadius: aligned(13),
    backgroundColor: Theme.bg2GrayColor,
  },
})
