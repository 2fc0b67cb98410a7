import type { Feature, Point, Position } from 'geojson'
import type { LngLat } from '../../platform/map/types'
import { Theme } from '../../utils/theme'

/**
 * The corners of the smallest area that holds all of these. It lies beyond the widest gap between two neighbours, and
 * may reach over the date line: its east is then counted on, past 180 degrees.
 */
export const boundsOf = (places: readonly Position[]): [northEast: LngLat, southWest: LngLat] => {
  const latitudes = places.map(([, latitude = 0]) => latitude)
  const longitudes = places.map(([longitude = 0]) => longitude).sort((one, other) => one - other)
  let [west = 0] = longitudes
  let east = longitudes.at(-1) ?? 0
  let widest = west + 360 - east
  for (const [at, next] of longitudes.entries()) {
    const previous = longitudes[at - 1] ?? next
    if (next - previous <= widest) continue
    widest = next - previous
    west = next
    east = previous + 360
  }
  return [
    [east, Math.max(...latitudes)],
    [west, Math.min(...latitudes)],
  ]
}

export const middleOf = (places: readonly Position[]): LngLat => {
  const [[east, north], [west, south]] = boundsOf(places)
  const middle = (east + west) / 2
  return [middle > 180 ? middle - 360 : middle, (north + south) / 2]
}

/** Of which a place lies so far above, in points, that the sheet with its spaces does not cover it. */
export const belowOf = ([longitude, latitude]: LngLat, zoom: number): LngLat => {
  const degrees = (360 * Math.cos((latitude * Math.PI) / 180)) / (512 * 2 ** zoom)
  return [longitude, latitude - (Theme.windowHeight / 3) * degrees]
}

export const placesOf = (points: readonly Feature<Point>[]) =>
  points.map(({ geometry }) => geometry.coordinates)
