/*
 * Fractions of a second change nothing, and dates before 1970, empty or absent ones give 0.
 */
import { expect, test } from 'vitest'
import { decodeDate } from './decodeDate'

test.each([
  ['2024-05-01T12:00:00Z', Date.UTC(2024, 4, 1, 12)],
  ['2024-05-01T12:00:00.000000Z', Date.UTC(2024, 4, 1, 12)],
  ['1969-12-31T00:00:00Z', 0],
  ['', 0],
  [undefined, 0],
])('the date %j is %i', (value, time) => expect(decodeDate(value)).toBe(time))
