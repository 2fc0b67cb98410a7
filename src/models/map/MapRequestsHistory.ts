import { compareStructural } from 'mobx'
import type { Coordinates } from '../Location'

/** The corners of an area, in order. */
export type Polygon = readonly Coordinates[]

/** Counts how often a line from the point crosses the edges: an odd number means inside. */
export const isPointInPolygon = ({ latitude, longitude }: Coordinates, polygon: Polygon): boolean =>
  polygon.filter((corner, at) => {
    const previous = polygon.at(at - 1) ?? corner
    if (corner.longitude > longitude === previous.longitude > longitude) return false
    const slope = (previous.latitude - corner.latitude) / (previous.longitude - corner.longitude)
    return latitude < slope * (longitude - corner.longitude) + corner.latitude
  }).length %
    2 ===
  1

/** A map may tell more than once where it looks, and the corners of an area do not lie inside it. */
const holds = (loaded: Polygon, area: Polygon): boolean =>
  compareStructural(loaded, area) || area.every(corner => isPointInPolygon(corner, loaded))

/** The areas of the map whose spaces have all been loaded. */
export class MapRequestsHistory {
  private areas: Polygon[] = []

  /** Whether the whole of an area lies in one that was loaded. */
  inBounds(area: Polygon): boolean {
    return this.areas.some(loaded => holds(loaded, area))
  }

  /** What lies inside the new area need not be remembered by itself any more. */
  addItem(area: Polygon): void {
    this.areas = [area, ...this.areas.filter(loaded => !holds(area, loaded))]
  }

  clear(): void {
    this.areas = []
  }
}
