import type { Feature, FeatureCollection, LineString, Point } from 'geojson'
import type { Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

/** In the order of GeoJSON. */
export type LngLat = [longitude: number, latitude: number]

export interface Region {
  center: LngLat
  northEast: LngLat
  southWest: LngLat
  zoom: number
}

/** Points of the screen. */
export interface Insets {
  top: number
  right: number
  bottom: number
  left: number
}

/** Colours, numbers and expressions of the style specification that both map libraries share. */
type StyleValues = Record<string, unknown>

export interface MapLayer {
  id: string
  type: 'circle' | 'symbol' | 'line'
  /** An expression; without one the layer draws every feature of its source. */
  filter?: unknown[]
  minzoom?: number
  layout?: StyleValues
  paint?: StyleValues
}

export interface MapSource {
  id: string
  data: FeatureCollection | Feature<LineString>
  /** Points closer than this many points of the screen become one, up to this zoom. */
  cluster?: { radius: number; maxZoom: number }
  /** From the lowest to the highest. */
  layers: readonly MapLayer[]
  /** The features under a tap, the highest first. A tap that hits none of them counts for the map. */
  onPress?: (features: Feature<Point>[]) => void
}

export interface MapProps {
  ref?: Ref<MapHandle>
  style?: StyleProp<ViewStyle>
  /** Where the camera starts. */
  center: LngLat
  zoom: number
  minZoom: number
  maxZoom: number
  /** What the map stands still for before it reports where. Once it has loaded it reports at once. */
  restTime: number
  onRegionChange?: (region: Region) => void
  /** The camera comes nearer or goes farther, with every picture that is drawn on its way. */
  onZoom?: (zoom: number, latitude: number) => void
  /** A tap on none of the sources' features. */
  onPress?: () => void
  /**
   * Pictures by the names that the layers use: an address, or a picture of the application. They may come after
   * the features that wear them, and a name keeps its picture.
   */
  images: Record<string, string | number>
  /**
   * From the lowest to the highest. The list and its layers stay as long as the map does; what there is nothing of
   * has no features. Data and layers that have not changed should be the same objects.
   */
  sources: readonly MapSource[]
  /** The user's own place, with the direction they look in where the device knows it. */
  showsUser?: boolean
}

/** What may be asked of a map that is on the screen. */
export interface MapHandle {
  getZoom(): Promise<number>
  moveTo(center: LngLat, zoom: number, duration?: number): void
  zoomTo(zoom: number, duration?: number): void
  fitBounds(northEast: LngLat, southWest: LngLat, insets: Insets): void
  /** The features of a source that are drawn as points of their own, the nearest to the middle first. */
  getPoints(sourceId: string): Promise<Feature<Point>[]>
  /** The zoom at which a cluster falls apart. */
  getClusterExpansionZoom(sourceId: string, cluster: Feature<Point>): Promise<number>
  getClusterLeaves(sourceId: string, cluster: Feature<Point>, limit: number): Promise<Feature<Point>[]>
}
