import type { ViewStyle } from 'react-native'
import { Theme, withOpacity } from '../../utils/theme'

export const OVERLAY_COLOR = withOpacity(Theme.mainDark, 0.35)

/** The middle of a dimmed screen. */
export const dialogPlace: ViewStyle = {
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: OVERLAY_COLOR,
}
