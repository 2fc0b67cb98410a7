/*
 * Reads the window, screen, font scale and pixel density once, when the module loads, so a later
 * rotation leaves these numbers unchanged.
 */
import { Dimensions, PixelRatio } from 'react-native'
import type { ScreenMetrics } from './types'

const { width, height, fontScale } = Dimensions.get('window')

export const screenMetrics: ScreenMetrics = {
  windowWidth: width,
  windowHeight: height,
  screenHeight: Dimensions.get('screen').height,
  fontScale,
  pixelRatio: PixelRatio.get(),
}
