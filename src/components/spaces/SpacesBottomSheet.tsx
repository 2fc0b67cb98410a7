import { useFocusEffect } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { type ComponentRef, useCallback, useEffect, useRef, useState } from 'react'
import { Platform, StyleSheet, View } from 'react-native'
import { useSharedValue } from 'react-native-reanimated'
import { appProvider } from '../../core/appProvider'
import { DraggableSheet } from '../../elements/DraggableSheet'
import { List } from '../../elements/lists/List'
import { ScrollShadow } from '../../elements/lists/ScrollShadowOverlayHoc'
import { useScrollViewInSheet } from '../../elements/lists/ScrollViewInSheet'
import { FavoritesTabSkeleton } from '../../elements/skeletons'
import { useSnackAbove } from '../../elements/snackPlace'
import type { SpacesScreenController } from '../../models/spaces/SpacesScreenController'
import { Theme } from '../../utils/theme'
import { TAB_BAR_HEIGHT } from '../navigation/MyTabBar'
import { RefreshPill } from './RefreshPill'
import { SpaceListItem } from './SpaceListItem'
import { SpacesEmptyBlock } from './SpacesEmptyBlock'

/** A sheet that shows less than this would vanish behind a snack bar. */
const LOW = Theme.aligned(120)

/** After so many milliseconds a sheet knows the heights that it has been given. */
const TAKES_HEIGHTS = 50

/**
 * Everything around the user, page by page, to be drawn up over what is most interesting. Whoever looks for
 * something finds it drawn up.
 */
export const SpacesBottomSheet = observer(({ screenCtrl }: { screenCtrl: SpacesScreenController }) => {
  const { model, loadInitialSpaces, showRefusal } = appProvider.application
  const { spacesList, spacesFilters } = model
  const { showRefreshButton, snapPoints, topListsExpected } = screenCtrl
  const { spacesList: spaces } = spacesList
  const sheet = useRef<ComponentRef<typeof DraggableSheet>>(null)
  /** The snap point at which the sheet rests, as soon as it has found one. */
  const [point, setPoint] = useState<number>()
  const isPlaced = point !== undefined
  const isOpen = isPlaced && point > 0
  // The page of a space leads to another such list. The controller knows the one in view.
  useFocusEffect(useCallback(() => screenCtrl.setBottomSheetIsOpen(isOpen), [screenCtrl, isOpen]))
  // What lies behind it is about to change. Whoever draws it up meanwhile reads on, and so does everybody who has not
  // asked for anything new.
  useFocusEffect(
    useCallback(() => {
      if (topListsExpected && spacesList.pagination.awaited === 'first') sheet.current?.collapse()
    }, [topListsExpected, spacesList]),
  )
  const offset = useSharedValue(0)
  const isSought = spacesFilters.searchField.focused || spacesFilters.isNarrowed
  /** Whoever has taken the list down and types on looks for something else. */
  const sought = isSought ? spacesFilters.searchString : undefined
  const canOpen = isPlaced && snapPoints.length > 1
  useEffect(() => {
    // Whoever reads on does so, too, when something comes late that the list could be drawn up over.
    const isRead = offset.value > 0
    if ((sought === undefined && !isRead) || !canOpen) return
    const timer = setTimeout(() => sheet.current?.expand(), TAKES_HEIGHTS)
    return () => clearTimeout(timer)
  }, [sought, canOpen, offset])
  const isDown = !isOpen && snapPoints.length > 1
  const height = (Number.parseFloat(snapPoints[0] ?? '') / 100) * Theme.windowHeight
  useSnackAbove(!isOpen && height < LOW ? TAB_BAR_HEIGHT + height : 0)
  /** A mouse has a wheel in place of a finger: it draws the sheet up first, and then scrolls. */
  const wheel = {
    onWheel: ({ nativeEvent }: { nativeEvent: WheelEvent }) => {
      if (isDown && nativeEvent.deltaY > 0) sheet.current?.expand()
    },
  }
  const renderScrollComponent = useScrollViewInSheet(offset)

  const refresh = async () => {
    screenCtrl.setLastWatchedSpaceId('')
    screenCtrl.resetReloadTimer()
    await loadInitialSpaces(spacesList).catch(error => {
      // An empty list says so itself.
      if (spacesList.list.emptyList) throw error
      showRefusal(error)
    })
  }
  const refreshAll = () => {
    spacesFilters.setSearchString('')
    spacesFilters.clear()
    return refresh()
  }

  return (
    <DraggableSheet ref={sheet} snapPoints={snapPoints} onChange={setPoint}>
      <View {...wheel} style={styles.content}>
        <List
          pages={spacesList}
          data={spaces}
          question={spacesList.round}
          scrollEnabled={Platform.OS !== 'web' || !isDown}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => (
            <SpaceListItem space={item} onPress={({ id }) => screenCtrl.setLastWatchedSpaceId(id)} />
          )}
          onRefresh={refresh}
          renderScrollComponent={renderScrollComponent}
          placeholder={<FavoritesTabSkeleton />}
          ListEmptyComponent={<SpacesEmptyBlock list={spacesList} />}
        />
        <ScrollShadow offset={offset} />
        {isOpen && showRefreshButton && spaces.length > 0 && (
          <RefreshPill key={screenCtrl.lastWatchedSpaceId} offset={offset} onPress={refreshAll} />
        )}
      </View>
    </DraggableSheet>
  )
})

const styles = StyleSheet.create({
  // The sheet learns its own height late. Without any the list would draw all its rows and read on to its end.
  content: { flex: 1, maxHeight: Theme.windowHeight, overflow: 'hidden' },
})
