/*
 * Draws a sheet's heading under the id found in the `TitleId` context, so that whatever provides
 * the id can refer to this text by it.
 */
import { use } from 'react'
import { StyleSheet } from 'react-native'
import { AppText } from '../AppText'
import { TitleId } from '../modals/titleId'
import type { SheetTextProps } from './SheetText'

export const SheetTitle = ({ children, style, ...rest }: SheetTextProps) => (
  <AppText
    id={use(TitleId)}
    role="heading"
    maxFontSizeMultiplier={1.2}
    size={18}
    weight="600"
    lineHeight={24}
    style={[styles.title, style]}
    {...rest}
  >
    {children.trim()}
  </AppText>
)

const styles = StyleSheet.create({ title: { textAlign: 'center' } })
