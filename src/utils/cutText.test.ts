/*
 * Checks where folded texts are cut.
 */
import { expect, test } from 'vitest'
import { cutTextByLength } from './cutText'

// With 4 no blank is in reach, so the word itself is cut.
test.each([
  [4, 'Rolls from six', 'Roll'],
  [5, 'Rolls from six', 'Rolls'],
  [9, 'Rolls from six', 'Rolls'],
  [10, 'Rolls from six', 'Rolls from'],
  [3, '每天早上六点', '每天早'],
])('of %s letters a folded text shows whole words: %s', (length, text, shown) => {
  expect(cutTextByLength(text, length, 2)).toBe(shown)
})
