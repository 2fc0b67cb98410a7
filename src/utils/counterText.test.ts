/*
 * Checks that a badge stays empty for nothing or zero and shows a plus from its limit on.
 */
import { expect, test } from 'vitest'
import { counterText } from './counterText'

test.each([
  [undefined, undefined, ''],
  [0, undefined, ''],
  [29, undefined, '29'],
  [30, undefined, '30+'],
  [31, undefined, '30+'],
  [31, 99, '31'],
  [120, 99, '99+'],
])('a badge of %s with the limit %s shows "%s"', (value, limit, text) => {
  expect(counterText(value, limit)).toBe(text)
})
