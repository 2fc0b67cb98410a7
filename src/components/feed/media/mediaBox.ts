import { StyleSheet } from 'react-native'
import { Theme, withOpacity } from '../../../utils/theme'

/** Whatever its own shape, a photo or video takes a square as wide as the screen. */
export const MEDIA_SIDE = Theme.windowWidth

/** Of what a photo or video shows around itself, where it doesn't fill the square. */
export const BLUR = 5
/** So far a blurred picture fades out at its edges. */
const FADE = -3 * BLUR

/** Lies over photos and videos. */
export const SHADE = withOpacity(Theme.mainDark, 0.4)

export const mediaBox = StyleSheet.create({
  square: {
    width: MEDIA_SIDE,
    height: MEDIA_SIDE,
    overflow: 'hidden',
    backgroundColor: Theme.lightGrayColor,
  },
  blurred: { position: 'absolute', top: FADE, bottom: FADE, start: FADE, end: FADE },
})
