import type { ViewStyle } from 'react-native'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

/** What buttons lie on, so that they stand out from any map. */
export const mapButtonBox: ViewStyle = {
  width: aligned(40),
  borderRadius: Theme.space12,
  backgroundColor: Theme.bgColor,
  shadowColor: Theme.mainDark,
  shadowOffset: { width: 0, height: aligned(2) },
  shadowRadius: aligned(8),
  shadowOpacity: 0.16,
  elevation: 4,
}
