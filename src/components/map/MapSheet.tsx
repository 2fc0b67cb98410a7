import type BottomSheet from '@gorhom/bottom-sheet'
import type { BottomSheetProps } from '@gorhom/bottom-sheet'
import type { Ref } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { type SharedValue } from 'react-native-reanimated'
import { appProvider } from '../../core/appProvider'
import { useCoveredOnceGone } from '../../elements/covered'
import { DraggableSheet } from '../../elements/DraggableSheet'
import { sinkBy } from '../../elements/modals/motion'
import { useBackPress } from '../../elements/Screen'
import { useSnackAbove } from '../../elements/snackPlace'
import { Theme } from '../../utils/theme'
import { TAB_BAR_HEIGHT } from '../navigation/MyTabBar'

const leaving = sinkBy(Theme.windowHeight)

interface MapSheetProps extends Pick<BottomSheetProps, 'children'> {
  /** From the lowest on: points, or percents of the map. */
  snapPoints: (number | string)[]
  /** Follows the sheet's upper edge. */
  animatedValue: SharedValue<number>
  ref?: Ref<BottomSheet>
}

/** What is chosen on the map stands in a sheet. Whoever closes that, in whatever way, chooses nothing any more. */
export const MapSheet = ({ animatedValue, snapPoints, ref, children }: MapSheetProps) => {
  const { clearAllSelectedSpaces } = appProvider.application.model.mapController
  useBackPress(clearAllSelectedSpaces)
  // All of a short sheet stays in sight, the foot of a long one can wait.
  const [lowest] = snapPoints
  useSnackAbove(TAB_BAR_HEIGHT + (typeof lowest === 'number' ? lowest : 0))
  return (
    <Animated.View
      ref={useCoveredOnceGone()}
      exiting={leaving}
      pointerEvents="box-none"
      style={StyleSheet.absoluteFill}
    >
      <DraggableSheet
        ref={ref}
        snapPoints={snapPoints}
        animatedPosition={animatedValue}
        enablePanDownToClose
        onClose={clearAllSelectedSpaces}
      >
        {children}
      </DraggableSheet>
    </Animated.View>
  )
}
