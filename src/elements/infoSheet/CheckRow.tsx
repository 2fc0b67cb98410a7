/*
 * Sets an icon beside a text, both centred on the height of the row.
 */
import { StyleSheet, View } from 'react-native'
import type { GlyphName } from '../../utils/glyphs'
import { Theme } from '../../utils/theme'
import { Icon } from '../Icon'
import { SheetText } from './SheetText'

interface CheckRowProps {
  /**
   * `SheetText` trims it before it is shown.
   */
  text: string
  icon?: GlyphName
  maxFontSizeMultiplier?: number
}

/** One thing to know. */
export const CheckRow = ({ text, icon = 'done', maxFontSizeMultiplier }: CheckRowProps) => (
  <View style={styles.row}>
    <Icon name={icon} size={Theme.aligned(20)} color={Theme.mapPinCommunity} />
    <SheetText maxFontSizeMultiplier={maxFontSizeMultiplier} style={styles.text}>
      {text}
    </SheetText>
  </View>
)

/**
 * The text takes the width the icon leaves, so a long one wraps instead of running out of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Theme.space10 },
  text: { flex: 1 },
})
