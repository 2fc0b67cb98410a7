import type { Feature, Point } from 'geojson'

/** A point near the edge of a tile belongs to its neighbour too, and is found in both. */
export const eachOnce = (features: readonly Feature[]): Feature<Point>[] => {
  const points = new Map(features.map(point => [JSON.stringify(point.properties), point as Feature<Point>]))
  return [...points.values()]
}
