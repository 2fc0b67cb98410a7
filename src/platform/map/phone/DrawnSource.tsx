/*
 * Draws one MapSource as a native ShapeSource with its layers inside, in the order of the list.
 * While it is mounted, the native source stands in shapes under its id. A clustered source has
 * tiles up to one zoom beyond its last clusters: with maxZoom 14 they go to 15, where the points
 * stand apart.
 */
import { CircleLayer, LineLayer, ShapeSource, SymbolLayer } from '@rnmapbox/maps'
import type { Feature, Point } from 'geojson'
import { type ComponentType, memo } from 'react'
import type { MapLayer, MapSource } from '../types'

interface LayerProps {
  id: string
  filter?: unknown[]
  minZoomLevel?: number
  /**
   * Layout and paint in one record with the library's names: "circle-stroke-width" arrives as
   * circleStrokeWidth.
   */
  style: Record<string, unknown>
}

/**
 * The cast passes through unknown, so the compiler does not notice a kind that is left out here; a
 * layer of that kind would have no component to draw it.
 */
const layerKinds = { circle: CircleLayer, line: LineLayer, symbol: SymbolLayer } as unknown as Record<
  MapLayer['type'],
  ComponentType<LayerProps>
>

/** The library writes "icon-size" as "iconSize". */
const toStyle = ({ layout, paint }: MapLayer): Record<string, unknown> =>
  Object.fromEntries(
    Object.entries({ ...layout, ...paint }).map(([name, value]) => [
      name.replace(/-./g, ([, letter = '']) => letter.toUpperCase()),
      value,
    ]),
  )

/**
 * The source is spread into these props, so memo compares its fields one by one. A new layers
 * array or onPress function is enough to draw it again.
 */
interface DrawnSourceProps extends MapSource {
  /** The sources that can be asked for their clusters. */
  shapes: Map<string, ShapeSource>
}

/** Handed to the phone's map again only when something about it has changed. */
export const DrawnSource = memo(({ id, data, cluster, layers, onPress, shapes }: DrawnSourceProps) => (
  <ShapeSource
    id={id}
    ref={source => {
      // The callback is new at every drawing, so React calls the old one with null and then this
      // one with the source: the entry is deleted and at once set again.
      if (source) shapes.set(id, source)
      else shapes.delete(id)
    }}
    shape={data}
    cluster={Boolean(cluster)}
    clusterRadius={cluster?.radius}
    clusterMaxZoomLevel={cluster?.maxZoom}
    maxZoomLevel={cluster && cluster.maxZoom + 1}
    onPress={onPress && (({ features }) => onPress(features as Feature<Point>[]))}
  >
    {layers.map(layer => {
      const Layer = layerKinds[layer.type]
      return (
        <Layer
          key={layer.id}
          id={layer.id}
          filter={layer.filter}
          minZoomLevel={layer.minzoom}
          style={toStyle(layer)}
        />
      )
    })}
  </ShapeSource>
))
