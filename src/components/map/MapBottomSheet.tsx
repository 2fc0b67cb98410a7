/*
 * Shows the one space that is selected on the map in a draggable sheet, and swaps its details for
 * the walking route once directionCtrl says so. The details measure their own header and report
 * its height back, which becomes the lowest snap point. The sheet therefore opens with just the
 * header in sight and can be dragged up for the rest, while a route has a single fixed height.
 */
import type BottomSheet from '@gorhom/bottom-sheet'
import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import type { SharedValue } from 'react-native-reanimated'
import { appProvider } from '../../core/appProvider'
import { HANDLE_HEIGHT } from '../../elements/DraggableSheet'
import { Theme } from '../../utils/theme'
import { MapSheet } from './MapSheet'
import { SpaceMapInfoBlock } from './SpaceMapInfoBlock'
import { ROUTE_HEIGHT, SpaceNavigationInfoBlock } from './SpaceNavigationInfoBlock'

const { aligned } = Theme

/** The space that is selected on the map, and then the way there. */
export const MapBottomSheet = observer(({ animatedValue }: { animatedValue: SharedValue<number> }) => {
  const { appCtrl, mapController } = appProvider.application.model
  const { selectedSpaceId, selectedSpace, isNavigated } = mapController.directionCtrl
  // Passed through MapSheet to the sheet itself, so that the effect below can move it.
  const sheet = useRef<BottomSheet>(null)
  // A first guess, which holds until the header has been laid out and reports its real height.
  const [headerHeight, setHeaderHeight] = useState(aligned(150))
  // In a window 800 high this is 720 less a scaled 140 or 180, the smaller amount where the device
  // has a bottom inset.
  const fullHeight = 0.9 * Theme.windowHeight - aligned(appCtrl?.safeAreaInsets.bottom ? 140 : 180)

  // biome-ignore lint/correctness/useExhaustiveDependencies: what the sheet shows anew begins low, with the map in sight
  useEffect(() => sheet.current?.snapToIndex(0), [selectedSpaceId, isNavigated])

  return (
    <MapSheet
      ref={sheet}
      animatedValue={animatedValue}
      snapPoints={isNavigated ? [ROUTE_HEIGHT] : [HANDLE_HEIGHT + headerHeight, fullHeight]}
    >
      {selectedSpace &&
        (isNavigated ? (
          <SpaceNavigationInfoBlock space={selectedSpace} />
        ) : (
          <SpaceMapInfoBlock
            space={selectedSpace}
            handleContentLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}
          />
        ))}
    </MapSheet>
  )
})
