import BottomSheet, { type BottomSheetBackgroundProps, type BottomSheetProps } from '@gorhom/bottom-sheet'
import type { Ref } from 'react'
import { Platform, StyleSheet, View } from 'react-native'
import { Easing } from 'react-native-reanimated'
import { ShadowType, withShadow } from '../utils/shadows'
import { Theme } from '../utils/theme'

const { aligned } = Theme

/**
 * The library's own spring moves on for half a second after the sheet seems to have arrived, and a pull meanwhile
 * takes the sheet down in place of loading its list anew.
 */
const motion = { duration: 250, easing: Easing.out(Easing.exp) }

interface DraggableSheetProps extends BottomSheetProps {
  ref?: Ref<BottomSheet>
}

/** A sheet that lies over a screen and is drawn up and down by hand, from one height to the next. */
export const DraggableSheet = (props: DraggableSheetProps) => (
  <View pointerEvents="box-none" style={StyleSheet.absoluteFill}>
    <BottomSheet
      enableDynamicSizing={false}
      animationConfigs={motion}
      // Otherwise the sheet is one control, and what stands in it is out of reach.
      accessible={false}
      accessibilityRole={null}
      accessibilityLabel={null}
      handleComponent={Handle}
      backgroundComponent={Background}
      {...props}
    />
  </View>
)

/** Room for a finger: nothing else takes a sheet down whose list is refreshed by a pull. */
export const HANDLE_HEIGHT = aligned(20)

/** Browsers give a touch to what can be clicked beside it, such as the first row, unless it meets such a thing itself. */
const holdsTouches = Platform.OS === 'web' && { onClick() {} }

const Handle = () => (
  <View {...holdsTouches} aria-hidden style={styles.handle}>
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
