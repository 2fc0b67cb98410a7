import { AppText, type AppTextProps } from '../../elements/AppText'
import { Theme } from '../../utils/theme'

/** A paragraph of a decision. */
export const ComplaintText = (props: AppTextProps) => (
  <AppText lineHeight={20} color={Theme.textDarkBlueH900} {...props} />
)
