import { useFocusEffect } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { useCallback } from 'react'
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native'
import { SpacesMapView } from '../../components/map/SpacesMapView'
import { Screen } from '../../components/Screen'
import { BrandsList } from '../../components/spaces/header/BrandsList'
import { SearchTypesModal } from '../../components/spaces/header/SearchTypesModal'
import { SpacesHeader } from '../../components/spaces/header/SpacesHeader'
import { SpacesBottomSheet } from '../../components/spaces/SpacesBottomSheet'
import { appProvider } from '../../core/appProvider'
import { ShadowType, withShadow } from '../../utils/shadows'
import { Theme } from '../../utils/theme'
import { SpacesNoGeolocationBlock } from './SpacesNoGeolocationBlock'
import { AFTER_TOP_ROWS, TopRows } from './TopRows'

/** Everything and everybody around the user, in a list or on the map. */
export const SpacesScreen = observer(() => {
  const { spacesScreenCtrl, spacesFilters, topSpacesList, geoPosition, callServiceController } =
    appProvider.application.model
  const { isMapView, list, activateReloadTimerInPaginatedList, disableReloadTimers } = spacesScreenCtrl
  const isLocated = geoPosition.hasPermission || geoPosition.lastPosition.defined

  useFocusEffect(
    useCallback(() => {
      activateReloadTimerInPaginatedList()
      return disableReloadTimers
    }, [activateReloadTimerInPaginatedList, disableReloadTimers]),
  )
  /** The map follows the chosen brands by itself. */
  const onConfirmBrands = () => {
    if (!isMapView) list.applyRequestByFilter()
  }
  const onListLayout = ({ nativeEvent }: LayoutChangeEvent) =>
    spacesScreenCtrl.setTopListContainerHeight(
      nativeEvent.layout.height + (topSpacesList.emptyList ? AFTER_TOP_ROWS : 0),
    )
  const chosenBrands = spacesFilters.hasCheckedBrands && (
    <View style={isMapView ? styles.brandsOverMap : styles.brands}>
      <BrandsList
        list={spacesFilters.brandsList}
        badgeColor={isMapView ? Theme.lightGrayColor : Theme.bgColor}
        onConfirmFilter={onConfirmBrands}
      />
    </View>
  )
  return (
    <Screen safearea={callServiceController.disableSafeArea} style={!isMapView && styles.listMode}>
      <SpacesHeader onConfirmBrands={onConfirmBrands} />
      {!isLocated && <SpacesNoGeolocationBlock list={list} />}
      {isLocated && isMapView && (
        <View style={styles.map}>
          {chosenBrands}
          <SpacesMapView />
        </View>
      )}
      {isLocated && !isMapView && (
        <>
          <View style={styles.list} onLayout={onListLayout}>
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

const { aligned } = Theme

const styles = StyleSheet.create({
  listMode: { backgroundColor: Theme.lightBlueBgColor },
  list: { flex: 1 },
  map: { flex: 1, overflow: 'hidden' },
  brands: { height: aligned(44) },
  brandsOverMap: withShadow({ height: aligned(44) }, { shadowType: ShadowType.BottomOnly }),
})
