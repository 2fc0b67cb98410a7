/*
 * Pins down the texts made from numbers, with the values at which rounding or a unit changes.
 */
import { expect, test } from 'vitest'
import {
  cleanStringWithNumberVal,
  convertWidthToPercent,
  formatDistance,
  formatDuration,
  formatPoints,
} from './format'

// The unit is chosen before rounding: 1999.6 is under 2000 and so reads 2000 m.
test.each([
  [undefined, '0 m'],
  [0, '0 m'],
  [-5, ''],
  [Number.NaN, ''],
  [1500.4, '1500 m'],
  [1999.6, '2000 m'],
  [2000, '2.0 km'],
  [12345, '12.3 km'],
])('a distance of %s reads %j', (metres, text) => {
  expect(formatDistance(metres)).toBe(text)
})

test.each([
  [0, '0:00'],
  [59.6, '0:59'],
  [65, '1:05'],
  [3725, '2:05'],
])('%s seconds last %j', (seconds, duration) => {
  expect(formatDuration(seconds)).toBe(duration)
})

// The blanks are non-breaking, so a number is not torn apart at the end of a line.
test.each([
  [0, '0'],
  [1234, '1\u00a0234'],
  [1234567.8912, '1\u00a0234\u00a0567,891'],
])('%s points read %j', (points, text) => {
  expect(formatPoints(points)).toBe(text)
})

test.each([
  [undefined, ''],
  [12.5, '12.5'],
  ['1 234,5.6', '1234.56'],
  ['-7', '7'],
  ['3,', '3.'],
])('a number typed as %j counts as %j', (typed, clean) => {
  expect(cleanStringWithNumberVal(typed)).toBe(clean)
})

// Both widths are rounded first: 94 / 375 gives 25.07, where 93.7 would give 24.99.
test('a share of the width is in percent', () => {
  expect(convertWidthToPercent(375, 93.7)).toBeCloseTo(25.07)
})
