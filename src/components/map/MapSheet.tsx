import BottomSheet, { type BottomSheetBackgroundProps, type BottomSheetProps } from '@gorhom/bottom-sheet'
import type { Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { type SharedValue } from 'react-native-reanimated'
import { appProvider } from '../../core/appProvider'
import { ShadowType, withShadow } from '../../utils/shadows'
import { Theme } from '../../utils/theme'
import { sinkBy } from '../modals/motion'
import { TAB_BAR_HEIGHT } from '../navigation/MyTabBar'
import { useBackPress } from '../Screen'
import { useSnackAbove } from '../snackPlace'

const { aligned } = Theme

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
    <Animated.View exiting={leaving} pointerEvents="box-none" style={StyleSheet.absoluteFill}>
      <BottomSheet
        ref={ref}
        snapPoints={snapPoints}
        animatedPosition={animatedValue}
        enableDynamicSizing={false}
        enablePanDownToClose
        onClose={clearAllSelectedSpaces}
        accessible={false}
        accessibilityRole={null}
        accessibilityLabel={null}
        handleComponent={Handle}
        backgroundComponent={Background}
      >
        {children}
      </BottomSheet>
    </Animated.View>
  )
}

export const HANDLE_HEIGHT = aligned(20)

const Handle = () => (
  <View aria-hidden style={styles.handle}>
    <View style={styles.grip} />
  </View>
)

const Background = ({ style }: BottomSheetBackgroundProps) => <View style={[style, styles.background]} />

const styles = StyleSheet.create({
  handle: { height: HANDLE_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  grip: {
    width: aligned(36),
    height: aligned(4),
    borderRadius: aligned(2),
    backgroundColor: Theme.lightGreyColor,
  },
  background: withShadow(
    { borderRadius: aligned(20), backgroundColor: Theme.bgColor },
    { shadowType: ShadowType.ButtonShadow },
  ),
})
