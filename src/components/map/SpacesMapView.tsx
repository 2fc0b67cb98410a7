/*
 * Brings together the map, its controls, the waiting and empty states, and the sheets for a
 * cluster or a selected space. The map controller holds the shared state: it names the one screen
 * that may draw the map and tells which sheet is open. The sheets report their upper edge through
 * a shared value, which the buttons follow while a route is shown. The height of the buttons in
 * turn decides how far up snack messages stand.
 */
import { useFocusEffect } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { useCallback, useId, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated'
import { appProvider } from '../../core/appProvider'
import { PullToRefresh } from '../../elements/lists/PullToRefresh'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import { Spinner } from '../../elements/Spinner'
import { SpotlightViewProvider } from '../../elements/SpotlightViewProvider'
import { useSnackAbove } from '../../elements/snackPlace'
import { Theme } from '../../utils/theme'
import { ProfilePublicSelector } from '../account/ProfilePublicSelector'
import { TAB_BAR_HEIGHT } from '../navigation/MyTabBar'
import { SpacesEmptyBlock } from '../spaces/SpacesEmptyBlock'
import { ClusterSpacesBottomSheet } from './ClusterSpacesBottomSheet'
import { MapBottomSheet } from './MapBottomSheet'
import { MapScale } from './MapScale'
import { SpaceMapUserLocationButton } from './SpaceMapUserLocationButton'
import { SpaceMapZoomActions } from './SpaceMapZoomActions'
import { SpacesMap } from './SpacesMap'

const { aligned } = Theme
/**
 * Used for placing the buttons and for the room kept below snack messages, so both move together.
 */
const CONTROLS_BOTTOM = aligned(15)

/** The map of the screen that the user sees or saw last. The others would only cost memory. */
export const SpacesMapView = observer(() => {
  const { mapController } = appProvider.application.model
  const id = useId()
  // The callback has to be memoized, or the focus effect would run again on each render. Focus
  // claims the map for this instance by its id.
  useFocusEffect(useCallback(() => mapController.setScreen(id), [mapController, id]))
  // Losing focus alone changes nothing here; the map goes when the controller names another
  // screen.
  return mapController.screen === id && <MapWithControls />
})

/** The spaces on the map, with what lies over it. */
const MapWithControls = observer(() => {
  const { mapController, spacesFilters } = appProvider.application.model
  const { filteredList, directionCtrl, hasClusterSpaces, selectedSpaceId } = mapController
  const { isNavigated } = directionCtrl
  /** Where the upper edge of an open sheet is, and 0 before there has been one. */
  const sheetPosition = useSharedValue(0)
  // The height of this view, set on layout. The sheet's position is measured from the same upper
  // edge.
  const height = useSharedValue(0)
  // With a view 700 high and the sheet's edge at 560, the buttons move by -140 and stand above the
  // sheet. At 700 or more they stay put. Without the test for 0 they would jump up by the whole
  // height before a sheet has reported its place.
  const aboveSheet = useAnimatedStyle(() => {
    const isCovered = isNavigated && sheetPosition.value > 0
    return { transform: [{ translateY: isCovered ? Math.min(0, sheetPosition.value - height.value) : 0 }] }
  })
  const hasSheet = hasClusterSpaces || selectedSpaceId !== ''
  const { emptyList4Map, failed, isAnswered, loading } = filteredList
  /** What failed is asked for again by itself, and an empty map would say that nobody is here. */
  const isWaiting = loading || (failed && emptyList4Map)
  // Either an answer or a failure ends the wait, so the empty view does not flash up before the
  // first request is done.
  const isSettled = !loading && (failed || isAnswered)
  // Without active filters an empty list keeps the map in view. After a failure with filters, this
  // view offers a retry instead of the empty message.
  const isNothingFound = emptyList4Map && spacesFilters.hasActiveFilters && isSettled
  // Stays 0 until the buttons have been laid out, after which the snack moves above them.
  const [buttonsHeight, setButtonsHeight] = useState(0)
  // With a sheet open this asks for no room, since MapSheet claims its own.
  useSnackAbove(hasSheet || isNothingFound ? 0 : TAB_BAR_HEIGHT + CONTROLS_BOTTOM + buttonsHeight)

  // The map stays mounted under the empty view and is merely hidden from screen readers, so it
  // need not be built again. The sheets come last and lie over everything else. Pulling the empty
  // view down clears the search.
  return (
    <View
      style={styles.view}
      onLayout={({ nativeEvent }) => {
        // Written to a shared value and not to state, so a new layout moves the buttons without a
        // render.
        height.value = nativeEvent.layout.height
      }}
    >
      <View aria-hidden={isNothingFound} style={styles.view}>
        <SpacesMap ctrl={mapController} />
        {isWaiting && (
          <View pointerEvents="none" style={styles.cover}>
            <Spinner size="large" />
          </View>
        )}
        <View style={styles.scale}>
          <MapScale ctrl={mapController} />
        </View>
        {/* What a sheet would cover is not there to be found under it. */}
        {!hasSheet && (
          <SpotlightViewProvider keyStep="Spaces-2">
            {view => (
              <View ref={view} style={styles.visibility}>
                <ProfilePublicSelector />
              </View>
            )}
          </SpotlightViewProvider>
        )}
        {(!hasSheet || isNavigated) && (
          <Animated.View
            style={[styles.buttons, aboveSheet]}
            onLayout={({ nativeEvent }) => setButtonsHeight(nativeEvent.layout.height)}
          >
            <SpaceMapZoomActions ctrl={mapController} />
            <SpaceMapUserLocationButton onPress={mapController.toUserLocation} />
          </Animated.View>
        )}
      </View>
      {isNothingFound && (
        <ScrollView
          style={styles.empty}
          contentContainerStyle={styles.emptyContent}
          refreshControl={<PullToRefresh refreshing={false} onRefresh={spacesFilters.clearSearch} />}
        >
          {failed ? (
            <RetryBlock onPress={() => filteredList.syncSpaces(false)} />
          ) : (
            <SpacesEmptyBlock
              list={filteredList}
              onPress={() => spacesFilters.searchField.setFocused(false)}
            />
          )}
        </ScrollView>
      )}
      {hasClusterSpaces && <ClusterSpacesBottomSheet animatedValue={sheetPosition} />}
      {selectedSpaceId !== '' && <MapBottomSheet animatedValue={sheetPosition} />}
    </View>
  )
})

/**
 * The empty view needs its opaque background because the map goes on below it, and flexGrow lets
 * its content fill the screen when it is short.
 */
const styles = StyleSheet.create({
  view: { flex: 1, overflow: 'hidden' },
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  scale: { position: 'absolute', top: Theme.space12, end: aligned(15) },
  visibility: {
    position: 'absolute',
    bottom: CONTROLS_BOTTOM,
    start: Theme.space12,
    height: aligned(40),
    maxWidth: '80%',
  },
  buttons: { position: 'absolute', bottom: CONTROLS_BOTTOM, end: Theme.space12, gap: Theme.space16 },
  empty: { ...StyleSheet.absoluteFill, backgroundColor: Theme.bgColor },
  emptyContent: { flexGrow: 1 },
})
