/*
 * Draws the phone's map and answers a MapHandle through the ref. DrawnSource enters its native
 * source into the shared shapes, where the questions about clusters find it by id. Camera changes
 * go to onZoom at once, but to onRegionChange only when no other has followed for restTime; the
 * end of loading reports a region directly. moveTo and zoomTo also note their goal, which getZoom
 * answers until their time is over.
 */
import { Camera, LocationPuck, MapView, type ShapeSource, setAccessToken } from '@rnmapbox/maps'
import { useEffect, useImperativeHandle, useRef } from 'react'
import { MAP_STYLE, MAPBOX_TOKEN } from '../../core/config'
import { isRTL, locale } from '../../translations'
import { Theme } from '../../utils/theme'
import { DrawnSource } from './phone/DrawnSource'
import { MapPictures } from './phone/MapPictures'
import { pointsAround } from './pointsAround'
import type { LngLat, MapProps, Region } from './types'

void setAccessToken(MAPBOX_TOKEN)

/** Of a move for which nobody says how long. */
const MOVE_TIME = 500
/** Of the note on the map's makers: beside the buttons that stand in the corner. */
const [bottom, side] = [Theme.aligned(24), Theme.aligned(60)]

/**
 * The library gives point_count to clusters only, so this leaves the points that stand alone.
 */
const isPoint = ['!', ['has', 'point_count']] as const

export const VectorMap = (props: MapProps) => {
  const { ref, style, center, zoom, minZoom, maxZoom, images, sources, showsUser, onPress } = props
  const map = useRef<MapView>(null)
  const camera = useRef<Camera>(null)
  const shapes = useRef(new Map<string, ShapeSource>()).current
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined)
  // A timer still running when the map goes away would report a region for a map that is gone.
  useEffect(() => () => clearTimeout(rest.current), [])
  // With until at 0 no move is under way, so getZoom asks the map itself until the first ease.
  const ahead = useRef({ zoom, until: 0 })

  const report = (region: Region) => props.onRegionChange?.(region)
  // Asks the map for its state, because the end of loading brings no camera properties with it.
  // The corners come as a pair, the north-east one first.
  const reportStart = async () => {
    const drawn = map.current
    if (!drawn) return
    const [[northEast, southWest], start, reached] = await Promise.all([
      drawn.getVisibleBounds(),
      drawn.getCenter(),
      drawn.getZoom(),
    ])
    report({ center: start, northEast, southWest, zoom: reached } as Region)
  }

  useImperativeHandle(ref, () => {
    const drawn = () => {
      if (!map.current) throw new Error('The map is not drawn yet')
      return map.current
    }
    // Both callers are async, so an unknown id reaches them as a rejected promise and not as an
    // exception thrown at once.
    const shape = (id: string) => {
      const source = shapes.get(id)
      if (!source) throw new Error(`The map does not show ${id}`)
      return source
    }
    const ease = (zoomLevel: number, animationDuration: number, centerCoordinate?: LngLat) => {
      // With the map at zoom 10, zoomTo(11) lets getZoom answer 11 for the next 500 ms. A second
      // step of one within that time therefore aims at 12, and not at one more than some zoom
      // halfway. This has to be noted before the camera starts.
      ahead.current = { zoom: zoomLevel, until: Date.now() + animationDuration }
      // Without a place the spread adds no centerCoordinate at all, so zoomTo leaves the centre to
      // the camera.
      camera.current?.setCamera({
        ...(centerCoordinate && { centerCoordinate }),
        zoomLevel,
        animationDuration,
        animationMode: 'easeTo',
      })
    }
    return {
      // On its way to a zoom the map counts as there, so that quick steps add up.
      getZoom: async () => (Date.now() < ahead.current.until ? ahead.current.zoom : drawn().getZoom()),
      moveTo: (place, zoomLevel, duration = MOVE_TIME) => ease(zoomLevel, duration, place),
      zoomTo: (zoomLevel, duration = MOVE_TIME) => ease(zoomLevel, duration),
      fitBounds: (northEast, southWest, { top, right, bottom, left }) =>
        camera.current?.fitBounds(northEast, southWest, [top, right, bottom, left], MOVE_TIME),
      async getPoints(id) {
        // The answer may hold a point twice, once for each tile it was found in; pointsAround
        // drops the second and sorts by distance from the centre.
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
        // The centre is longitude first, so index 1 is the latitude.
        props.onZoom?.(reached, middle[1] ?? 0)
        const region = { center: middle, northEast: bounds.ne, southWest: bounds.sw, zoom: reached }
        // Each change starts the wait anew. With a restTime of 300, changes at 0, 100 and 200 ms
        // give one report at about 500 ms, with the region of the last.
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
      <MapPictures images={images} />
      {sources.map(source => (
        <DrawnSource key={source.id} {...source} shapes={shapes} />
      ))}
      {showsUser && <LocationPuck puckBearing="heading" puckBearingEnabled />}
    </MapView>
  )
}
