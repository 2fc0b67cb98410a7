/*
 * Checks where a line is split around a name in the other direction, and when it is left whole.
 */
import { expect, test } from 'vitest'
import { nameWithin } from './nameWithin'

// Digits are no letters, so 24 starts no name. Arabic that resumes after the name rules out a
// split.
test.each([
  ['إدارة «Lantern Coffee»', ['إدارة «', 'Lantern Coffee', '»']],
  ['وAnna Lund', ['و', 'Anna Lund', '']],
  ['Administration “مقهى الفانوس”', ['Administration “', 'مقهى الفانوس', '”']],
  ['Lantern Coffee', undefined],
  ['مقهى الفانوس 24', undefined],
  ['طلب من Anna Lund اليوم', undefined],
])('finds the name that runs against its line: %s', (line, parts) => {
  expect(nameWithin(line)).toEqual(parts)
})
