/** The display as it is when the process starts; nothing rescales afterwards. */
export interface ScreenMetrics {
  windowWidth: number
  windowHeight: number
  screenHeight: number
  fontScale: number
  pixelRatio: number
}
