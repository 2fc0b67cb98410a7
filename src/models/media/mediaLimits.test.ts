/*
 * Pins both limits as inclusive: 1024 ** 3 bytes and 1800 seconds fit, one byte or one millisecond
 * more does not.
 */
import { expect, test } from 'vitest'
import { checkMediaLimits } from './mediaLimits'

const GIGABYTE = 1073741824

test.each([
  { size: GIGABYTE, duration: 1_800_000, fits: true },
  { size: GIGABYTE + 1, fits: false },
  { size: 1, duration: 1_800_001, fits: false },
  { size: 0, duration: 0, fits: true },
])('$size bytes, $duration ms', ({ fits, ...media }) => {
  expect(checkMediaLimits(media)).toBe(fits)
})
