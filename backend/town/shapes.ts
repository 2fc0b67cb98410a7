/*
 * Turns the plan of the town into two GeoJSON collections, worked out once when the module loads.
 * Shapes are laid out in plan units, one to a block, and become degrees only in position, which
 * line, area and label call for their spots. The water, the bank, the bridges, the gaps in the
 * streets and the strip without houses all follow riverAt, so they move together when the river
 * does.
 */
import { names } from './names.ts'
import {
  hasBridge,
  isInPark,
  isInRiver,
  parks,
  riverAt,
  riverHalfWidth,
  type Spot,
  size,
  streets,
  toPoint,
} from './plan.ts'

/**
 * GeoJSON puts the longitude first, the other way round from the order in Point.
 */
type Position = [lng: number, lat: number]

interface Feature {
  type: 'Feature'
  properties: { kind: string; [name: string]: string }
  geometry:
    | { type: 'LineString'; coordinates: Position[] }
    | { type: 'Polygon'; coordinates: Position[][] }
    | { type: 'Point'; coordinates: Position }
}

const position = (spot: Spot): Position => {
  const { lat, lng } = toPoint(spot)
  // Six decimal places are about a tenth of a metre and keep the JSON short.
  return [Number(lng.toFixed(6)), Number(lat.toFixed(6))]
}

const line = (kind: string, spots: Spot[], name?: string): Feature => ({
  type: 'Feature',
  properties: { kind, ...names(name) },
  geometry: { type: 'LineString', coordinates: spots.map(position) },
})

/**
 * A GeoJSON ring has to end where it began, so the first spot is added again: four corners give
 * five positions.
 */
const area = (kind: string, spots: Spot[], name?: string): Feature => ({
  type: 'Feature',
  properties: { kind, ...names(name) },
  geometry: { type: 'Polygon', coordinates: [[...spots, ...spots.slice(0, 1)].map(position)] },
})

const label = (kind: string, spot: Spot, name: string): Feature => ({
  type: 'Feature',
  properties: { kind, ...names(name) },
  geometry: { type: 'Point', coordinates: position(spot) },
})

/**
 * Both ends are included: from 0 to 1 by 0.125 gives nine numbers. Rounding the length absorbs
 * floating-point errors of the division, and multiplying keeps them from adding up along the way.
 */
const range = (from: number, to: number, step: number): number[] =>
  Array.from({ length: Math.round((to - from) / step) + 1 }, (_, at) => from + at * step)

const box = ([west, south]: Spot, [east, north]: Spot, gap: number): Spot[] => [
  [west + gap, south + gap],
  [east - gap, south + gap],
  [east - gap, north - gap],
  [west + gap, north - gap],
]

/**
 * The waves keep the coast between 22.8 and 24.4, east of the last road at 22.
 */
const coastAt = (y: number) => size + 0.6 + 0.5 * Math.sin(y * 0.5) + 0.3 * Math.sin(y * 1.3)
const farAway = 250

/** A band along the river, from far in the west to the sea. */
const alongRiver = (halfWidth: number): Spot[] => {
  // The band ends at 24.5, beyond the easternmost reach of the coast, so that no land shows
  // between river and sea.
  const across = range(-farAway, size + 1.5, 0.25)
  // One edge runs east and the other comes back west; in the same direction the outline would
  // cross itself.
  return [
    ...across.map((x): Spot => [x, riverAt(x) + halfWidth]),
    ...across.toReversed().map((x): Spot => [x, riverAt(x) - halfWidth]),
  ]
}

/**
 * The ring follows the coast northwards and closes through two far corners in the east.
 */
const sea: Spot[] = [
  ...range(-farAway, farAway, 0.5).map((y): Spot => [coastAt(y), y]),
  [farAway, farAway],
  [farAway, -farAway],
]

/** Woods and fields around the town: uneven rounds. */
const round = ([x, y]: Spot, radius: number): Spot[] =>
  range(0, 23, 1).map(at => {
    // The 24 spots lie 15 degrees apart. A 25th would repeat the first, which area adds anyway.
    const angle = (at / 24) * 2 * Math.PI
    // The radius varies by at most 28 percent, and the place of the wood shifts the waves, so that
    // the woods differ in outline.
    const reach = radius * (1 + 0.18 * Math.sin(angle * 3 + x) + 0.1 * Math.sin(angle * 5 + y))
    return [x + reach * Math.cos(angle), y + reach * Math.sin(angle)]
  })

const woods: [spot: Spot, radius: number][] = [
  [[-6, 17], 3.6],
  [[-9, 2], 3],
  [[6, 29], 4],
  [[18, -6], 3],
  [[-14, 10], 2.4],
  [[12, -11], 4.4],
  [[15, 33], 3],
]

/** The stretches of a street that run on land; only bridges carry it over the river. */
const stretches = (spots: Spot[]): Spot[][] => {
  const result: Spot[][] = [[]]
  spots.slice(1).forEach((to, at) => {
    const from = spots[at] ?? to
    // Samples lie an eighth of a block apart, while the river is 0.68 wide from south to north, so
    // a road running north cannot step over it unnoticed.
    const steps = range(0, 1, 0.125).map(
      (part): Spot => [from[0] + (to[0] - from[0]) * part, from[1] + (to[1] - from[1]) * part],
    )
    // Each wet sample opens a new stretch, so a crossing of the river leaves several empty ones
    // behind.
    for (const step of steps) isInRiver(step) ? result.push([]) : result.at(-1)?.push(step)
  })
  // Drops the empty stretches and single spots, since a line needs two positions.
  return result.filter(stretch => stretch.length > 1)
}

const roads = streets.flatMap(({ name, isAvenue, line: crossings }) =>
  stretches(crossings).map(stretch => line(isAvenue ? 'avenue' : 'street', stretch, name)),
)

const bridges = range(0, size - 1, 1)
  .filter(hasBridge)
  .map(x => {
    // The bridge is 0.88 long over water 0.68 wide, so both of its ends rest on land.
    const reach = riverHalfWidth + 0.1
    return line('bridge', [
      [x, riverAt(x) - reach],
      [x, riverAt(x) + reach],
    ])
  })

/** The avenues go on into the country. */
const countryRoads = range(3, size - 1, 4).flatMap(at => [
  line('avenue', [
    [at, size - 1],
    [at + 0.5, size + 6],
    [at - 1, farAway],
  ]),
  line('avenue', [
    [at, 0],
    [at - 0.5, -6],
    [at + 2, -farAway],
  ]),
  line('avenue', [
    [0, at],
    [-7, at + 0.6],
    [-farAway, at - 3],
  ]),
])

/** Houses in two rows on every block that is neither park nor river bank. */
const houses = range(0, size - 2, 1).flatMap(x =>
  range(0, size - 2, 1).flatMap(y => {
    // The middle of the block is compared with the river at its west side, middle and east side.
    // Of the 1.09 that are asked for, 0.5 is the block's own half and 0.34 the river's, which
    // leaves a quarter of a block of bank at these places.
    const onBank = [x, x + 0.5, x + 1].some(side => Math.abs(y + 0.5 - riverAt(side)) < riverHalfWidth + 0.75)
    if (isInPark([x + 0.5, y + 0.5]) || onBank) return []
    // Numbers worked out from the block's place stand in for chance, so the town looks the same
    // after every start. Block [2, 1] gives 17 % 3 = 2, hence 7 houses to a row.
    const columns = 5 + ((x * 7 + y * 3) % 3)
    const width = 0.82 / columns
    return range(0, columns - 1, 1).flatMap(column => {
      const west = x + 0.09 + column * width
      // Depths run from 0.24 to 0.345, so even the two deepest rows leave a yard of 0.13 between
      // them.
      const [south, north] = [0, 1].map(row => 0.24 + ((x * 3 + y * 5 + column * 2 + row) % 4) * 0.035)
      const rows = [box([west, y + 0.09], [west + width, y + 0.09 + (south ?? 0)], 0.006)]
      rows.push(box([west, y + 0.91 - (north ?? 0)], [west + width, y + 0.91], 0.006))
      // Here and there a yard is open.
      return rows
        .filter((_, row) => (x * 5 + y * 11 + column * 3 + row) % 13)
        .map(house => area('house', house))
    })
  }),
)

const collection = (features: Feature[]) => ({ type: 'FeatureCollection' as const, features })

/** Everything on the map but the houses, which only show from near. */
export const townShapes = collection([
  ...woods.map(([spot, radius]) => area('wood', round(spot, radius))),
  area('quarter', box([-0.5, -0.5], [size - 0.5, size - 0.5], 0)),
  area('bank', alongRiver(riverHalfWidth + 0.16)),
  ...parks.map(({ name, from, to }) => area('park', box(from, to, 0.08), name)),
  area('water', alongRiver(riverHalfWidth)),
  area('water', sea),
  ...countryRoads,
  ...roads,
  ...bridges,
  ...parks.map(({ name, from, to }) => label('green', [(from[0] + to[0]) / 2, (from[1] + to[1]) / 2], name)),
  line(
    'river',
    range(-4, size, 0.5).map((x): Spot => [x, riverAt(x)]),
    'Linde',
  ),
  label('sea', [size + 5, 12], 'Amber Bay'),
  label('district', [5, 19], 'Northwest'),
  label('district', [11, 18], 'University Quarter'),
  label('district', [10.5, 13.5], 'Old Town'),
  label('district', [19, 10.5], 'Harbour'),
  label('district', [12, 3], 'Southside'),
])

export const houseShapes = collection(houses)
