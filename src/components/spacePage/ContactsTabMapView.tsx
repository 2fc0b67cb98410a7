/*
 * Shows a small map with a marker at the address of a space, the whole of it one button.
 * `previewCamera` turns the location into a centre and a zoom, which feed both the map's props and
 * the marker's source. When the coordinates change while the map is mounted, an effect moves the
 * camera there instead of leaving the jump to a new map.
 */
import type { FeatureCollection } from 'geojson'
import { useEffect, useMemo, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import type { TabContactsData } from '../../api/records/spaces'
import { covered } from '../../elements/covered'
import { Touchable } from '../../elements/Touchable'
import { PREVIEW_HEIGHT, previewCamera } from '../../models/spacePage/previewCamera'
import { VectorMap } from '../../platform/map'
import type { MapHandle, MapLayer } from '../../platform/map/types'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'
import { useIsOnTop } from '../navigation/useIsOnTop'

const images = { marker_violet: ImageAssets.marker_violet }
/**
 * The icon name must match the key in `images`. Both constants stand outside the component, so
 * they stay the same objects from render to render.
 */
const layers: MapLayer[] = [
  {
    id: 'userPositionPoint',
    type: 'symbol',
    layout: { 'icon-image': 'marker_violet', 'icon-size': 0.8, 'icon-allow-overlap': true },
  },
]
/** The map follows a changed address so long, in milliseconds. */
const MOVE_TIME = 500

interface ContactsTabMapViewProps {
  location: NonNullable<TabContactsData['location']>
  onPress: () => unknown
}

/** Where a space is. The map is a picture: a tap on it does the same everywhere. */
export const ContactsTabMapView = ({ location, onPress }: ContactsTabMapViewProps) => {
  const map = useRef<MapHandle>(null)
  const { center, zoom } = previewCamera(location)
  const [lng, lat] = center
  // The coordinates the effect last saw. They begin as those of the first render, so the first run
  // finds no difference and does not move the map.
  const start = useRef({ lng, lat })
  // Depends on the two numbers, not on the location object: a new object with the same coordinates
  // keeps the same array, and the map gets no new source.
  const sources = useMemo(() => [{ id: 'userPosition', data: pointAt(lng, lat), layers }], [lng, lat])
  // From 10, 50 to 10, 51 the latitude differs, so the camera moves. A change of zoom alone runs
  // the effect too, but moves nothing. While the page is covered there is no map and the call is
  // skipped; a map mounted later starts from the current `center`.
  useEffect(() => {
    const { current: before } = start
    start.current = { lng, lat }
    if (lng && lat && (before.lng !== lng || before.lat !== lat))
      map.current?.moveTo([lng, lat], zoom, MOVE_TIME)
  }, [lng, lat, zoom])
  // `useIsOnTop` stands first in its condition, so the hook runs at every render, as React
  // requires.
  return (
    <Touchable aria-label={strings('common.route')} onPress={onPress} style={styles.place}>
      {/* A browser draws only so many maps, and takes those of covered pages away. */}
      {useIsOnTop() && (
        <View {...covered(true)} pointerEvents="none" style={styles.map}>
          <VectorMap
            ref={map}
            style={styles.map}
            center={center}
            zoom={zoom}
            minZoom={0}
            maxZoom={20}
            restTime={MOVE_TIME}
            images={images}
            sources={sources}
          />
        </View>
      )}
    </Touchable>
  )
}

/**
 * GeoJSON wants the longitude first.
 */
const pointAt = (lng: number, lat: number): FeatureCollection => ({
  type: 'FeatureCollection',
  features: [{ type: 'Feature', properties: {}, geometry: { type: 'Point', coordinates: [lng, lat] } }],
})

const styles = StyleSheet.create({
  place: {
    height: PREVIEW_HEIGHT,
    marginBottom: Theme.space16,
    borderRadius: Theme.cardBorderRadius,
    backgroundColor: Theme.bgColorLightGray,
    overflow: 'hidden',
  },
  map: { flex: 1 },
})
