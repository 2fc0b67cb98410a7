import {
  Camera,
  CircleLayer,
  Images,
  LineLayer,
  LocationPuck,
  MapView,
  ShapeSource,
  SymbolLayer,
  setAccessToken,
} from '@rnmapbox/maps'
import type { Feature, Point } from 'geojson'
import { type ComponentType, useEffect, useImperativeHandle, useRef } from 'react'
import { MAP_STYLE, MAPBOX_TOKEN } from '../../core/config'
import { isRTL, locale } from '../../translations'
import { Theme } from '../../utils/theme'
import { pointsAround } from './pointsAround'
import type { MapLayer, MapProps, Region } from './types'

void setAccessToken(MAPBOX_TOKEN)

interface LayerProps {
  id: string
  filter?: unknown[]
  minZoomLevel?: number
  style: Record<string, unknown>
}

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

/** Of the note on the map's makers: beside the buttons that stand in the corner. */
const [bottom, side] = [Theme.aligned(24), Theme.aligned(60)]

const isPoint = ['!', ['has', 'point_count']] as const

export const VectorMap = (props: MapProps) => {
  const { ref, style, center, zoom, minZoom, maxZoom, images, sources, showsUser, onPress } = props
  const map = useRef<MapView>(null)
  const camera = useRef<Camera>(null)
  const shapes = useRef(new Map<string, ShapeSource>()).current
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(rest.current), [])

  const report = (region: Region) => props.onRegionChange?.(region)
  const reportStart = async () => {
    if (!map.current) return
    const [[northEast, southWest], start] = await Promise.all([
      map.current.getVisibleBounds(),
      map.current.getCenter(),
    ])
    report({ center: start, northEast, southWest, zoom: await map.current.getZoom() } as Region)
  }

  useImperativeHandle(ref, () => {
    const drawn = () => {
      if (!map.current) throw new Error('The map is not drawn yet')
      return map.current
    }
    const shape = (id: string) => {
      const source = shapes.get(id)
      if (!source) throw new Error(`The map does not show ${id}`)
      return source
    }
    return {
      getZoom: async () => drawn().getZoom(),
      moveTo: (centerCoordinate, zoomLevel, animationDuration = 500) =>
        camera.current?.setCamera({
          centerCoordinate,
          zoomLevel,
          animationDuration,
          animationMode: 'easeTo',
        }),
      zoomTo: (zoomLevel, animationDuration = 500) =>
        camera.current?.setCamera({ zoomLevel, animationDuration, animationMode: 'easeTo' }),
      fitBounds: (northEast, southWest, { top, right, bottom, left }) =>
        camera.current?.fitBounds(northEast, southWest, [top, right, bottom, left], 500),
      async getPoints(id) {
        const { features } = await drawn().querySourceFeatures(id, isPoint as never)
        return pointsAround(features, await drawn().getCenter())
      },
      getClusterExpansionZoom: async (id, cluster) => shape(id).getClusterExpansionZoom(cluster),
      getClusterLeaves: async (id, cluster, limit) =>
        (await shape(id).getClusterLeaves(cluster, limit, 0)).features,
    }
  }, [shapes])

  return (
    <MapView
      ref={map}
      style={style}
      styleURL={MAP_STYLE}
      localizeLabels={{ locale }}
      rotateEnabled={false}
      pitchEnabled={false}
      compassEnabled={false}
      scaleBarEnabled={false}
      logoEnabled={false}
      attributionPosition={isRTL ? { bottom, left: side } : { bottom, right: side }}
      onPress={onPress}
      onDidFinishLoadingMap={() => void reportStart()}
      onCameraChanged={({ properties: { center: middle, bounds, zoom: reached } }) => {
        const region = { center: middle, northEast: bounds.ne, southWest: bounds.sw, zoom: reached }
        clearTimeout(rest.current)
        rest.current = setTimeout(() => report(region as Region), props.restTime)
      }}
    >
      <Camera
        ref={camera}
        defaultSettings={{ centerCoordinate: center, zoomLevel: zoom }}
        minZoomLevel={minZoom}
        maxZoomLevel={maxZoom}
      />
      <Images images={images} />
      {sources.map(({ id, data, cluster, layers, onPress: onPressFeatures }) => (
        <ShapeSource
          key={id}
          id={id}
          ref={source => {
            if (source) shapes.set(id, source)
            else shapes.delete(id)
          }}
          shape={data}
          cluster={Boolean(cluster)}
          clusterRadius={cluster?.radius}
          clusterMaxZoomLevel={cluster?.maxZoom}
          maxZoomLevel={cluster && cluster.maxZoom + 1}
          onPress={onPressFeatures && (({ features }) => onPressFeatures(features as Feature<Point>[]))}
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
      ))}
      {showsUser && <LocationPuck puckBearing="heading" puckBearingEnabled />}
    </MapView>
  )
}
