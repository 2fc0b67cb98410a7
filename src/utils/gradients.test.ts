/*
 * Checks the CSS text of a gradient with its angle and places left out, then with both given.
 */
import { expect, test } from 'vitest'
import { type GradientAppearance, linearGradient } from './gradients'

test('a gradient falls from the top unless it is turned', () => {
  expect(linearGradient('disabledColors')).toBe(
    'linear-gradient(180deg, rgb(190, 190, 190), rgb(190, 190, 190))',
  )
  expect(linearGradient('dualColorsOrange', 1, [0.1, 1])).toBe(
    'linear-gradient(1deg, rgba(255, 166, 100, 1) 10%, rgba(254, 87, 86, 1) 100%)',
  )
  // The cast gets a name past the compiler that the table lacks, and `dualColors` stands in for
  // it.
  expect(linearGradient('unknown' as GradientAppearance)).toBe(linearGradient('dualColors'))
})
