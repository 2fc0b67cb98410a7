/*
 * Turns the state of the map controller into the props of VectorMap. The spaces and the route are
 * two sources with their own layers, and what the user does on the map goes back to the controller
 * through its handlers.
 */
import type { FeatureCollection } from 'geojson'
import { observer } from 'mobx-react-lite'
import { useMemo, useState } from 'react'
import { appProvider } from '../../core/appProvider'
import {
  MAX_CLUSTERS_ZOOM,
  type MapViewController,
  MIN_ZOOM,
  SPACES_SOURCE,
} from '../../models/map/MapViewController'
import { VectorMap } from '../../platform/map'
import type { MapLayer, MapSource } from '../../platform/map/types'
import { Theme } from '../../utils/theme'
import { markerPictures } from './markerPictures'
import { spaceLayers } from './spaceLayers'

/** Nothing is loaded while the user still moves the map. */
const REST_TIME = 2000
/**
 * Clustering goes on up to the closest zoom the map allows, so spaces at one address can still be
 * a cluster there.
 */
const cluster = { radius: 35, maxZoom: MAX_CLUSTERS_ZOOM }

/**
 * Stands for "no route", so the route's source can stay in the list and merely be emptied.
 */
const nothing: FeatureCollection = { type: 'FeatureCollection', features: [] }

const routeLayers: MapLayer[] = [
  {
    id: 'layer1',
    type: 'line',
    layout: { 'line-cap': 'round', 'line-join': 'round' },
    paint: { 'line-width': Theme.aligned(4), 'line-color': Theme.tintColor },
  },
]

/** The map itself: spaces, the user, and the way between them. */
export const SpacesMap = observer(({ ctrl }: { ctrl: MapViewController }) => {
  const { geoPosition, cachedPicsList } = appProvider.application.model
  const { directionCtrl, selectedSpaceId, spacesList4MapBox: spaces, onPressMapboxPoint } = ctrl
  // False unless the route is both active and valid, which clears the line from the map.
  const route = directionCtrl.isNavigated && directionCtrl.isValidDirection && directionCtrl.routeGeoJson
  // Layers are rebuilt only when the selection changes, not on each redraw.
  const layers = useMemo(() => spaceLayers(selectedSpaceId), [selectedSpaceId])
  // Cached pictures are spread last and win over a marker picture of the same name.
  const images = useMemo(() => ({ ...markerPictures, ...cachedPicsList.uriList }), [cachedPicsList.uriList])
  const sources: MapSource[] = [
    { id: 'source1', data: route || nothing, layers: routeLayers },
    { id: SPACES_SOURCE, data: spaces, cluster, layers, onPress: onPressMapboxPoint },
  ]
  // Keeps the start of the first render. Later values of ctrl.start do not reach the map.
  const [start] = useState(() => ctrl.start)
  return (
    <VectorMap
      ref={ctrl.setMap}
      style={{ flex: 1 }}
      {...start}
      minZoom={MIN_ZOOM}
      maxZoom={MAX_CLUSTERS_ZOOM}
      restTime={REST_TIME}
      onRegionChange={ctrl.onRegionChange}
      onZoom={ctrl.setZoom}
      onPress={ctrl.onPressMapbox}
      images={images}
      sources={sources}
      showsUser={geoPosition.hasPermission}
    />
  )
})
