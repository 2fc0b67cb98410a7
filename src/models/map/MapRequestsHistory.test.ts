/*
 * Checks whether a point lies in a polygon, and the memory of loaded areas that is built on it.
 * Points are given as latitude, then longitude.
 */
import { expect, test } from 'vitest'
import { isPointInPolygon, MapRequestsHistory } from './MapRequestsHistory'

const at = (latitude: number, longitude: number) => ({ latitude, longitude })
/** In the order in which the map names its corners. */
const box = (south: number, west: number, north: number, east: number) => [
  at(south, east),
  at(south, west),
  at(north, west),
  at(north, east),
]
/**
 * The tip is at latitude 10 and the notch at 4, both on longitude 5. From latitude 2 the line
 * crosses the edges at 4 and 10, which is even and so outside; from 6 it crosses only at 10.
 */
const arrow = [at(0, 0), at(10, 5), at(0, 10), at(4, 5)]

test.each([
  ['in the middle', at(5, 5), box(0, 0, 10, 10), true],
  ['near a corner', at(0.1, 9.9), box(0, 0, 10, 10), true],
  ['to the north', at(11, 5), box(0, 0, 10, 10), false],
  ['to the south', at(-1, 5), box(0, 0, 10, 10), false],
  ['to the west', at(5, -1), box(0, 0, 10, 10), false],
  ['to the east', at(5, 11), box(0, 0, 10, 10), false],
  ['on the other half of the earth', at(-5, -5), box(-10, -10, -1, -1), true],
  ['in the notch of an arrow', at(2, 5), arrow, false],
  ['in the head of an arrow', at(6, 5), arrow, true],
  ['nowhere', at(0, 0), [], false],
])('a point %s', (_where, point, polygon, isInside) => {
  expect(isPointInPolygon(point, polygon)).toBe(isInside)
})

test('an area is known when one loaded area holds all of it', () => {
  const history = new MapRequestsHistory()
  history.addItem(box(0, 0, 10, 10))
  history.addItem(box(0, 9, 10, 20))
  expect(history.inBounds(box(1, 1, 2, 2))).toBe(true)
  // Corners on the edge do not all count as inside, so the same box is recognised by comparing it
  // as a whole.
  expect(history.inBounds(box(0, 0, 10, 10))).toBe(true)
  // It spans longitudes 8 to 11, while the loaded areas end at 10 and begin at 9: together they
  // cover it, but neither does alone.
  expect(history.inBounds(box(1, 8, 2, 11))).toBe(false)
  history.addItem(box(-1, -1, 11, 21))
  expect(history.inBounds(box(1, 8, 2, 11))).toBe(true)
  history.clear()
  expect(history.inBounds(box(1, 1, 2, 2))).toBe(false)
})
