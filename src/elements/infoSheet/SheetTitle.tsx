import { StyleSheet, Text } from 'react-native'
import { Theme } from '../../utils/theme'
import type { SheetTextProps } from './SheetText'

export const SheetTitle = ({ children, style }: SheetTextProps) => (
  <Text role="heading" maxFontSizeMultiplier={1.2} style={[styles.title, style]}>
    {children.trim()}
  </Text>
)

const styles = StyleSheet.create({
  title: {
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize18,
    lineHeight: Theme.fontSize24,
    fontWeight: '600',
    textAlign: 'center',
    color: Theme.mainDark,
  },
})
