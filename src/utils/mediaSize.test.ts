/*
 * Checks the size at which media are drawn in a box, for landscapes, squares, portraits and media
 * of unknown size.
 */
import { expect, test } from 'vitest'
import { calcAdaptiveMediaSize } from './mediaSize'

const screen = { width: 375, height: 812 }

// In a box 812 high the portrait would be 456.75 wide, more than 375, so the width decides; at 600
// it is 337.5 wide and the height decides. Heights land on half points: 666.67 becomes 666.5.
test.each([
  { media: { width: 1600, height: 900 }, box: screen, size: { width: 375, height: 211 } },
  { media: { width: 900, height: 900 }, box: screen, size: { width: 375, height: 375 } },
  { media: { width: 900, height: 1600 }, box: screen, size: { width: 375, height: 666.5 } },
  {
    media: { width: 900, height: 1600 },
    box: { width: 375, height: 600 },
    size: { width: 337.5, height: 600 },
  },
  { media: { width: 0, height: 900 }, box: screen, size: { width: 375, minHeight: 211 } },
  { media: {}, box: screen, size: { width: 375, minHeight: 211 } },
])('$media in $box', ({ media, box, size }) => {
  expect(calcAdaptiveMediaSize(media, box)).toEqual(size)
})
