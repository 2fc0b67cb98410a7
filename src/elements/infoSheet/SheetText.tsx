import { StyleSheet, Text, type TextProps } from 'react-native'
import { Theme } from '../../utils/theme'

export interface SheetTextProps extends Pick<TextProps, 'style' | 'maxFontSizeMultiplier'> {
  children: string
}

export const SheetText = ({ children, style, maxFontSizeMultiplier = 1.5 }: SheetTextProps) => (
  <Text maxFontSizeMultiplier={maxFontSizeMultiplier} style={[styles.text, style]}>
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
