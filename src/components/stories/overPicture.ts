import type { TextStyle } from 'react-native'
import { Theme, withOpacity } from '../../utils/theme'

/** White texts and glyphs can be read over any picture with it. */
export const overPicture: TextStyle = {
  textShadowColor: withOpacity(Theme.mainDark, 0.8),
  textShadowOffset: { width: 0, height: 0 },
  textShadowRadius: Theme.aligned(5),
}
