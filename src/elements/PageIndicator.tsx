/*
 * Draws a grey dot, or one in the tint colour when `active`. The active style comes after `style`,
 * so a background colour from the caller shows only while the dot is not active.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Theme } from '../utils/theme'

const { aligned } = Theme

interface PageIndicatorProps {
  active?: boolean
  style?: StyleProp<ViewStyle>
}

/** One dot of a pager. */
export const PageIndicator = ({ active, style }: PageIndicatorProps) => (
  <View style={[styles.dot, style, active && styles.active]} />
)

const styles = StyleSheet.create({
  dot: {
    width: aligned(8),
    height: aligned(8),
    borderRadius: aligned(4),
    marginHorizontal: aligned(4),
    backgroundColor: Theme.textSecondaryGray,
  },
  active: { backgroundColor: Theme.tintColor },
})
