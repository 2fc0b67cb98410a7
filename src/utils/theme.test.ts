/*
 * Loads the theme afresh for windows of several sizes and checks its rounding and its colours.
 */
import { afterEach, expect, test, vi } from 'vitest'

const themeOn = async (innerWidth: number, devicePixelRatio: number) => {
  // The theme works out its sizes once, on loading, so without the reset a second window would get
  // the sizes of the first.
  vi.resetModules()
  vi.stubGlobal('window', { innerWidth, innerHeight: 812, devicePixelRatio })
  return import('./theme')
}

afterEach(() => vi.unstubAllGlobals())

test.each([
  { width: 375, ratio: 3, sizes: { 1: 1, 15: 15, 44: 44 } },
  { width: 414, ratio: 3, sizes: { 15: 16.6667, 44: 48.6667, 1280: 1413 } },
  { width: 360, ratio: 3, sizes: { 46: 44, 20: 19.3333 } },
])('design sizes on a window $width wide fall on its pixels', async ({ width, ratio, sizes }) => {
  const { Theme } = await themeOn(width, ratio)
  // 15 on a width of 414 is 16.56 points, or 49.68 pixels; rounded to 50 pixels that makes 16.6667
  // points.
  for (const [size, points] of Object.entries(sizes))
    expect(Theme.aligned(Number(size))).toBeCloseTo(points, 4)
  // Font sizes are scaled but not rounded to pixels.
  expect(Theme.fontSize14).toBeCloseTo((width / 375) * 14, 10)
})

test('a colour in numbers takes an alpha, and any other stays as it is', async () => {
  const { Theme, withOpacity } = await themeOn(375, 2)
  expect(withOpacity(Theme.mainDark, 0.4)).toBe('rgba(22,19,24,0.4)')
  expect(withOpacity(Theme.grayIconColor, 0)).toBe('rgba(153,150,155,0)')
  expect(withOpacity(Theme.mapClusterColor, 0.4)).toBe(Theme.mapClusterColor)
})
