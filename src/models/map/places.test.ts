/*
 * Checks the corners and the middle of the same places together, since middleOf starts from what
 * boundsOf returns.
 */
import { expect, test } from 'vitest'
import { boundsOf, middleOf } from './places'

// Corners are north-east first, longitude before latitude. Across the date line the widest gap
// runs from -179 to 178, so west is 178 and east -179 + 360 = 181.
test.each([
  [
    'a town',
    [
      [24, 60],
      [25, 61],
      [24.5, 59],
    ],
    [
      [25, 61],
      [24, 59],
    ],
    [24.5, 60],
  ],
  [
    'one place',
    [[24, 60]],
    [
      [24, 60],
      [24, 60],
    ],
    [24, 60],
  ],
  [
    'both sides of the date line',
    [
      [179, -17],
      [-179, -18],
      [178, -16],
    ],
    [
      [181, -16],
      [178, -18],
    ],
    [179.5, -17],
  ],
  [
    'a little more beyond it',
    [
      [179, 0],
      [-177, 0],
    ],
    [
      [183, 0],
      [179, 0],
    ],
    [-179, 0],
  ],
  [
    'half of the world',
    [
      [-90, 10],
      [80, 10],
    ],
    [
      [80, 10],
      [-90, 10],
    ],
    [-5, 10],
  ],
])('%s is held by the smallest area', (_, places, bounds, middle) => {
  expect(boundsOf(places)).toEqual(bounds)
  // The middle is brought back below 180: 183 and 179 give 181, hence -179.
  expect(middleOf(places)).toEqual(middle)
})
