import type { Point } from './geo.ts'

/** The middle of the town, where the phone stands unless told otherwise. */
export const centre: Point = { lat: 55.68, lng: 12.57 }
export const townName = 'Lindhaven'

/** A place on the plan: the streets lie on its whole numbers. */
export type Spot = [x: number, y: number]

/** Streets in one direction; the plan has as many in the other. */
export const size = 23

/** From west to east, northernmost last. */
const rows =
  'Mill,Orchard,Chestnut,Lark,Station,Garden,Weaver,Museum,Quay,Harbour,Lantern,Market,Baker,Chapel,Willow,Theatre,Copper,Library,Meadow,Observatory,Juniper,Beacon,Heath'.split(
    ',',
  )
/** From south to north, westernmost first. */
const columns =
  'Western,Maple,Falcon,Rose,Bridge,Printer,Cooper,Anchor,Castle,Violet,Linden,Central,King,Swan,Potter,Elm,Merchant,University,Clover,Eastern,Fisher,Sunrise,Park'.split(
    ',',
  )

export interface Street {
  name: string
  isAvenue: boolean
  /** The crossings along the street. */
  line: Spot[]
}

const steps = Array.from({ length: size }, (_, at) => at)
const middle = (size - 1) / 2
const isAvenue = (at: number) => at % 4 === 3

export const streets: Street[] = [
  ...rows.map(
    (name, y): Street => ({ name: `${name} Street`, isAvenue: isAvenue(y), line: steps.map(x => [x, y]) }),
  ),
  ...columns.map(
    (name, x): Street => ({ name: `${name} Road`, isAvenue: isAvenue(x), line: steps.map(y => [x, y]) }),
  ),
]

/** The river's middle line crosses the town from west to east. */
export const riverAt = (x: number): number => 7.4 + 1.1 * Math.sin(x * 0.42) + 0.05 * x
export const riverHalfWidth = 0.34

export const isInRiver = ([x, y]: Spot): boolean => Math.abs(y - riverAt(x)) < riverHalfWidth

/** Bridges carry the avenues that run north. */
export const hasBridge = (x: number): boolean => isAvenue(x)

/** Green places by their south-western and north-eastern corners. */
export const parks: { name: string; from: Spot; to: Spot }[] = [
  { name: 'Linden Park', from: [12, 12], to: [15, 15] },
  { name: 'Castle Garden', from: [8, 10], to: [9, 12] },
  { name: 'Botanic Garden', from: [3, 14], to: [5, 17] },
  { name: 'Fisher Green', from: [18, 3], to: [20, 5] },
  { name: 'Orchard Green', from: [5, 2], to: [7, 3] },
  { name: 'Market Square', from: [10, 11], to: [11, 12] },
  { name: 'Observatory Hill', from: [17, 18], to: [20, 21] },
]

export const isInPark = ([x, y]: Spot): boolean =>
  parks.some(({ from, to }) => x > from[0] && x < to[0] && y > from[1] && y < to[1])

const blockEast = 175
const blockNorth = 150
const metresPerDegree = 111_320

/** Bends the plan's straight lines a little, as streets do that grew over centuries. */
export const toPoint = ([x, y]: Spot): Point => {
  const [across, up] = [x - middle, y - middle]
  const east = across * blockEast + 55 * Math.sin(up * 0.35) + 25 * Math.sin(across * 0.8)
  const north = up * blockNorth + 60 * Math.sin(across * 0.3) + 0.12 * across * blockEast
  return {
    lat: centre.lat + north / metresPerDegree,
    lng: centre.lng + east / (metresPerDegree * Math.cos((centre.lat * Math.PI) / 180)),
  }
}
