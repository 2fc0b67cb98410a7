/*
 * Checks when a button gives way to a scrolled list.
 */
import { expect, test } from 'vitest'
import { collapsesOnScroll } from './collapsesOnScroll'

test.each([
  ['near the top', 10, false],
  ['on the threshold', 20, false],
  ['further down', 30, true],
  ['at the very end', 400, undefined],
  ['pulled beyond the end', 450, undefined],
])('a button over a list scrolled %s', (_place, y, collapses) => {
  // With 600 of 1000 visible, the end is reached at 400, where the answer turns undefined, not
  // false.
  const scroll = {
    contentOffset: { x: 0, y },
    contentSize: { width: 375, height: 1000 },
    layoutMeasurement: { width: 375, height: 600 },
  }
  expect(collapsesOnScroll(scroll)).toBe(collapses)
})
