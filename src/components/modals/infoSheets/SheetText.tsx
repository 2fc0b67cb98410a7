/*
 * Renders a paragraph of an info sheet in the standard font and colour, without blank space around
 * it.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native'
import { Theme } from '../../../utils/theme'

interface SheetTextProps {
  /**
   * Has to be a plain string, because trim is called on it; nested elements would fail.
   */
  children: string
  style?: StyleProp<TextStyle>
}

export const SheetText = ({ children, style }: SheetTextProps) => (
  <Text maxFontSizeMultiplier={1.5} style={[styles.text, style]}>
    {children.trim()}
  </Text>
)

const styles = StyleSheet.create({
  text: {
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize14,
    lineHeight: Theme.fontSize20,
    color: Theme.textDarkBlueH900,
  },
})
