/*
 * Checks `distanceTo` against known lengths and an unknown place.
 */
import { expect, test } from 'vitest'
import { Location } from './Location'

test('distances are those of the sphere, and unknown from an unknown place', () => {
  const place = new Location(0.5, 0.5)
  // One degree of latitude: 12,742,000 * π / 360 metres.
  expect(place.distanceTo(new Location(1.5, 0.5))).toBeCloseTo(111_194.9, 0)
  expect(place.distanceTo(new Location(0.5, 0.5))).toBe(0)
  // A longitude of zero counts as unknown.
  expect(place.distanceTo(new Location(60, 0))).toBeUndefined()
})
