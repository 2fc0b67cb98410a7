/*
 * Shows trimmed text in a preset line height and colour, either of which a caller may override.
 */
import { Theme } from '../../utils/theme'
import { AppText, type AppTextProps } from '../AppText'

export interface SheetTextProps extends AppTextProps {
  children: string
}

export const SheetText = ({ children, ...rest }: SheetTextProps) => (
  <AppText lineHeight={20} color={Theme.textDarkBlueH900} {...rest}>
    {children.trim()}
  </AppText>
)
