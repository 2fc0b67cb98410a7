import type { ScreenMetrics } from './types'

/** Without a window, as in logic tests, the design's own screen is measured. */
const view =
  typeof window === 'undefined' ? { innerWidth: 375, innerHeight: 812, devicePixelRatio: 2 } : window

export const screenMetrics: ScreenMetrics = {
  windowWidth: view.innerWidth,
  windowHeight: view.innerHeight,
  screenHeight: view.innerHeight,
  fontScale: 1,
  pixelRatio: view.devicePixelRatio,
}
