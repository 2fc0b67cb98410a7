import type { Feature, Point, Position } from 'geojson'
import type { LngLat } from '../../platform/map/types'
import { Theme } from '../../utils/theme'

/** The corners of the area that holds all of these. */
export const boundsOf = (places: readonly Position[]): [northEast: LngLat, southWest: LngLat] => {
  const edge = (axis: 0 | 1, of: typeof Math.max) => of(...places.map(place => place[axis] ?? 0))
  return [
    [edge(0, Math.max), edge(1, Math.max)],
    [edge(0, Math.min), edge(1, Math.min)],
  ]
}

export const middleOf = (places: readonly Position[]): LngLat => {
  const [[east, north], [west, south]] = boundsOf(places)
  return [(east + west) / 2, (north + south) / 2]
}

/** Of which a place lies so far above, in points, that the sheet with its spaces does not cover it. */
export const belowOf = ([longitude, latitude]: LngLat, zoom: number): LngLat => {
  const degrees = (360 * Math.cos((latitude * Math.PI) / 180)) / (512 * 2 ** zoom)
  return [longitude, latitude - (Theme.windowHeight / 3) * degrees]
}

export const placesOf = (points: readonly Feature<Point>[]) =>
  points.map(({ geometry }) => geometry.coordinates)
