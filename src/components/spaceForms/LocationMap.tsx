/*
 * Shows a map that moves under a fixed pin and passes its movements to the controller, which
 * supplies the location and address in return. The address is drawn by the map itself, as a text
 * layer at the location, while the pin and the lock are ordinary views laid over it. Touches on
 * the map raise the pin and blank the address until they end. A lock held in the controller
 * decides whether gestures reach the map or only shake the lock button.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withSpring,
  withTiming,
} from 'react-native-reanimated'
import { covered } from '../../elements/covered'
import { GradientIcon } from '../../elements/GradientIcon'
import { Icon } from '../../elements/Icon'
import { Spinner } from '../../elements/Spinner'
import { Touchable } from '../../elements/Touchable'
import { MAX_CLUSTERS_ZOOM, MIN_ZOOM } from '../../models/map/MapViewController'
import type { GeoAutocompleteController } from '../../models/spaceForms/GeoAutocompleteController'
import { VectorMap } from '../../platform/map'
import type { MapLayer, MapSource, Region } from '../../platform/map/types'
import { strings } from '../../translations'
import { ShadowType, withShadow } from '../../utils/shadows'
import { Theme } from '../../utils/theme'

/** The map under the pin comes to rest before its address is looked up. */
const REST_TIME = 300

/**
 * Kept outside the component so that the map gets the same object on each render.
 */
const noPictures = {}
/**
 * The text comes from the feature's own 'address' property, so changing the data is enough to
 * change the label. The 'top' anchor hangs the text below the point, and the two overlap settings
 * keep it from being dropped when it collides with the map's other labels.
 */
const label: MapLayer[] = [
  {
    id: 'userPositionPoint',
    type: 'symbol',
    layout: {
      'text-field': ['get', 'address'],
      'text-size': Theme.fontSize12,
      'text-anchor': 'top',
      'text-allow-overlap': true,
      'text-ignore-placement': true,
    },
    paint: { 'text-halo-width': 2, 'text-halo-color': Theme.bgColor },
  },
]

/** The place under a pin that stands still. Once unlocked, the map moves below it. */
export const LocationMap = observer(({ ctrl }: { ctrl: GeoAutocompleteController }) => {
  const { latitude, longitude } = ctrl.location
  // The map is locked again on leaving, so an unlocked state does not outlive this component.
  useEffect(() => () => ctrl.setMapLock(true), [ctrl])
  /** The map is there to be seen. */
  const [isReady, setReady] = useState(false)
  /** A finger lies on the map. */
  const [isHeld, setHeld] = useState(false)
  // One gesture may arrive both as touch and as pointer events. Setting the same boolean twice
  // changes nothing, so the pairs need not be told apart.
  const hold = () => setHeld(true)
  const release = () => setHeld(false)
  // While the map moves or an address is loading, the last address may not belong to the place
  // under the pin, so the label is emptied.
  const address = ctrl.mapIsLoading || isHeld ? '' : ctrl.address
  // The initializer runs once, so these props keep their first values and later locations do not
  // push the map back while it is being moved. Map coordinates put longitude first: latitude 50
  // and longitude 30 become [30, 50].
  const [start] = useState(() => ({
    center: [longitude, latitude] as [number, number],
    zoom: ctrl.zoomLevel,
  }))
  // Rebuilt only when the address or the coordinates change, so raising the pin does not by itself
  // give the map a new source.
  const sources = useMemo<MapSource[]>(
    () => [
      {
        id: 'userPosition',
        data: {
          type: 'FeatureCollection',
          features: [
            {
              type: 'Feature',
              properties: { address },
              geometry: { type: 'Point', coordinates: [longitude, latitude] },
            },
          ],
        },
        layers: label,
      },
    ],
    [address, latitude, longitude],
  )
  // The first report from the map replaces the spinner with the pin; for later ones setReady(true)
  // has no effect. Each report goes on to the controller.
  const onRegionChange = (region: Region) => {
    setReady(true)
    ctrl.onRegionChange(region)
  }
  // Later siblings lie above earlier ones: the pin covers the map, and the lock layer covers both.
  return (
    <View style={styles.box}>
      <View
        style={styles.map}
        {...covered(ctrl.mapLocked)}
        onTouchStart={hold}
        onTouchEnd={release}
        onTouchCancel={release}
        // A mouse touches nothing.
        onPointerDown={hold}
        onPointerUp={release}
        onPointerLeave={release}
      >
        <VectorMap
          ref={ctrl.setMap}
          style={styles.map}
          {...start}
          minZoom={MIN_ZOOM}
          maxZoom={MAX_CLUSTERS_ZOOM}
          restTime={REST_TIME}
          onRegionChange={onRegionChange}
          images={noPictures}
          sources={sources}
        />
      </View>
      {isReady ? <Pin isRaised={isHeld} /> : <Spinner size="large" style={styles.cover} />}
      <MapLockLayer ctrl={ctrl} />
    </View>
  )
})

/** Stands on the middle of the map, and rises to show the ground while that is moved. */
const Pin = ({ isRaised }: { isRaised: boolean }) => {
  // A negative translateY moves up, so the pin springs 15 above its resting place while held and
  // returns to 0 on release.
  const raised = useAnimatedStyle(() => ({ transform: [{ translateY: withSpring(isRaised ? -15 : 0) }] }))
  // The cover spans the whole map, so without pointerEvents="none" it would take the gestures
  // meant for the map. The dot stays in the centre to mark the exact spot while the pin is up.
  return (
    <View pointerEvents="none" style={styles.cover}>
      {isRaised && <View style={styles.ground} />}
      <Animated.View style={[styles.pin, raised]}>
        <Icon name="location" size={PIN} color={Theme.tintColor} />
      </Animated.View>
    </View>
  )
}

/** Keeps the map from being moved by accident. Whoever tries sees how to unlock it. */
const MapLockLayer = observer(({ ctrl }: { ctrl: GeoAutocompleteController }) => {
  const { mapLocked, setMapLock } = ctrl
  // A shared value moves the button without rendering the component again.
  const shift = useSharedValue(0)
  const shaking = useAnimatedStyle(() => ({ transform: [{ translateX: shift.value }] }))
  /** The map needs the room that the keyboard takes. */
  const endTyping = () => ctrl.field.setFocused(false)
  const toggle = () => {
    endTyping()
    setMapLock(!mapLocked)
  }
  // Eight legs of 100 ms make a shake of 800 ms. The last leg ends at 0, so the button comes to
  // rest where it began.
  const shake = () => {
    endTyping()
    const leg = (to: number) => withTiming(to, { duration: 100 })
    shift.value = withSequence(leg(-10), leg(1), leg(-10), leg(1), leg(-10), leg(1), leg(-10), leg(0))
  }
  // While locked, a transparent layer claims the touch as it starts and shakes the button on
  // release. The button comes after this layer, so it can still be pressed.
  return (
    <>
      {mapLocked && (
        <View
          style={StyleSheet.absoluteFill}
          onStartShouldSetResponder={() => true}
          onResponderRelease={shake}
        />
      )}
      <Animated.View style={[styles.lock, shaking]}>
        <Touchable
          aria-label={strings(mapLocked ? 'map.unlock' : 'map.lock')}
          onPress={toggle}
          style={styles.button}
        >
          <GradientIcon name={mapLocked ? 'lock' : 'unlock'} size={Theme.fontSize22} />
        </Touchable>
      </Animated.View>
    </>
  )
})

const { aligned } = Theme

const PIN = aligned(26)

/**
 * The negative side margin cancels the padding of the column in SpaceLocationSelector, so the map
 * reaches the screen's edges.
 */
const styles = StyleSheet.create({
  box: { flex: 1, marginHorizontal: -Theme.screenWidthPadding, overflow: 'hidden' },
  map: { flex: 1 },
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  /** Its tip is in the middle of the map. */
  pin: { position: 'absolute', bottom: '50%' },
  ground: {
    width: aligned(4),
    height: aligned(4),
    borderRadius: aligned(2),
    backgroundColor: Theme.tintColor,
  },
  lock: { position: 'absolute', top: Theme.space16, end: Theme.space16 },
  button: withShadow(
    {
      width: aligned(44),
      height: aligned(44),
      borderRadius: aligned(12),
      backgroundColor: Theme.bgColor,
      alignItems: 'center',
      justifyContent: 'center',
    },
    { shadowType: ShadowType.BottomOnly, color: Theme.tintColor },
  ),
})
