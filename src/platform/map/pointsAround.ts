import type { Feature, Point } from 'geojson'

/**
 * Each point once, the nearest to the middle first. Maps find a point near the edge of a tile in the neighbouring
 * one too.
 */
export const pointsAround = (features: readonly Feature[], [x, y]: readonly number[]): Feature<Point>[] => {
  const away = ({ geometry }: Feature<Point>) => {
    const [east = 0, north = 0] = geometry.coordinates
    return Math.hypot(east - (x ?? 0), north - (y ?? 0))
  }
  const points = new Map(features.map(point => [JSON.stringify(point.properties), point as Feature<Point>]))
  return [...points.values()].sort((a, b) => away(a) - away(b))
}
