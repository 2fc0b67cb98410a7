/*
 * Shows what is around the user, either as rows with a sheet over them or on a map. Without a
 * usable position, a block that asks for it takes the place of both. The header and the search
 * modal are there in every case. View mode, measured heights and reload timers are held by one
 * controller, which the bottom sheet shares.
 */
import { useFocusEffect } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { useCallback } from 'react'
import { StyleSheet, View } from 'react-native'
import { SpacesMapView } from '../../components/map/SpacesMapView'
import { BrandsList } from '../../components/spaces/header/BrandsList'
import { SearchTypesModal } from '../../components/spaces/header/SearchTypesModal'
import { SpacesHeader } from '../../components/spaces/header/SpacesHeader'
import { SpacesBottomSheet } from '../../components/spaces/SpacesBottomSheet'
import { appProvider } from '../../core/appProvider'
import { Screen } from '../../elements/Screen'
import { ShadowType, withShadow } from '../../utils/shadows'
import { Theme } from '../../utils/theme'
import { SpacesNoGeolocationBlock } from './SpacesNoGeolocationBlock'
import { TopRows } from './TopRows'

/** Everything and everybody around the user, in a list or on the map. */
export const SpacesScreen = observer(() => {
  const { model, onConfirmBrandsFilter } = appProvider.application
  const { spacesScreenCtrl, spacesFilters, geoPosition } = model
  const { isMapView, list, setTopListContainerHeight } = spacesScreenCtrl
  const { activateReloadTimerInPaginatedList, disableReloadTimers } = spacesScreenCtrl
  // The map can be moved to where the user is also when the device never says so.
  const isLocated =
    geoPosition.lastPosition.defined || (isMapView ? geoPosition.hasPermission : geoPosition.isExpected)

  // The callback has to stay the same between draws, or each redraw would stop the timers and
  // start them again.
  useFocusEffect(
    useCallback(() => {
      activateReloadTimerInPaginatedList()
      // React Navigation calls this when the screen loses focus or is removed, so no timer goes on
      // behind another screen.
      return disableReloadTimers
    }, [activateReloadTimerInPaginatedList, disableReloadTimers]),
  )
  // Is false when no brand is checked, and React draws nothing for that. The map and the list both
  // place this element, but just one of them is on screen at a time.
  const chosenBrands = spacesFilters.hasCheckedBrands && (
    <View style={isMapView && overMap}>
      <BrandsList
        list={spacesFilters.brandsList}
        badgeColor={isMapView ? Theme.lightGrayColor : Theme.bgColor}
        onConfirmFilter={onConfirmBrandsFilter}
      />
    </View>
  )
  // The three blocks exclude each other: no position gives the retry block alone, otherwise the
  // view mode decides. In the list, the measured height goes to the controller so that the sheet
  // can be fitted to it.
  return (
    <Screen safearea style={!isMapView && styles.listMode}>
      <SpacesHeader />
      {!isLocated && <SpacesNoGeolocationBlock list={list} />}
      {isLocated && isMapView && (
        <View style={styles.map}>
          {chosenBrands}
          <SpacesMapView />
        </View>
      )}
      {isLocated && !isMapView && (
        <>
          <View
            style={styles.list}
            onLayout={({ nativeEvent }) => setTopListContainerHeight(nativeEvent.layout.height)}
          >
            {chosenBrands}
            <TopRows />
          </View>
          <SpacesBottomSheet screenCtrl={spacesScreenCtrl} />
        </>
      )}
      <SearchTypesModal />
    </Screen>
  )
})

/**
 * Built once for the module; it is applied over the map only.
 */
const overMap = withShadow({}, { shadowType: ShadowType.BottomOnly })

/**
 * With flex the list area takes the room left under the header, so the height measured there is
 * that room and not the length of the rows. The map is clipped to its own area.
 */
const styles = StyleSheet.create({
  listMode: { backgroundColor: Theme.lightBlueBgColor },
  list: { flex: 1 },
  map: { flex: 1, overflow: 'hidden' },
})
