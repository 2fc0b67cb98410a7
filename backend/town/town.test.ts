/*
 * Checks address search, walking routes and line encoding against the real plan of the town, with
 * nothing mocked. The route is held to bounds on its length, not to a fixed list of crossings.
 */
import { expect, test } from 'vitest'
import { addressAt, locate, searchAddresses, write } from './addresses.ts'
import { distance } from './geo.ts'
import { centre } from './plan.ts'
import { encodePolyline, walk } from './walk.ts'

test.each(['100 Harbour Street, Lindhaven', '7 King Road, Lindhaven'])(
  'finds %s on the map and back',
  text => {
    const [address] = searchAddresses(text)
    expect(address && write(addressAt(locate(address)))).toBe(text)
  },
)

test('completes what somebody types', () => {
  expect(searchAddresses('12 harb').map(write)).toEqual(['12 Harbour Street, Lindhaven'])
  expect(searchAddresses('12')).toEqual([])
})

test('crosses the river by a bridge, even when that is a detour', () => {
  const [south] = searchAddresses('90 Merchant Road')
  const goal = south ? locate(south) : centre
  const way = walk(centre, goal)
  // The first point has none before it and is measured against itself, which adds 0.
  const length = way.reduce((sum, point, at) => sum + distance(way[at - 1] ?? point, point), 0)
  expect([way[0], way.at(-1)]).toEqual([centre, goal])
  // A straight line would give a factor of 1, so the lower bound shows that the way bends and the
  // upper one that it does not wander.
  expect(length).toBeGreaterThan(1.1 * distance(centre, goal))
  expect(length).toBeLessThan(2.5 * distance(centre, goal))
})

test('writes a line as the map services do', () => {
  const line = [
    { lat: 38.5, lng: -120.2 },
    { lat: 40.7, lng: -120.95 },
    { lat: 43.252, lng: -126.453 },
  ]
  expect(encodePolyline(line)).toBe('_p~iF~ps|U_ulLnnqC_mqNvxq`@')
})
