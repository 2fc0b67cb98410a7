import BottomSheet, { type BottomSheetBackgroundProps, type BottomSheetProps } from '@gorhom/bottom-sheet'
import { type Ref, useImperativeHandle, useRef } from 'react'
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native'
import { ShadowType, withShadow } from '../utils/shadows'
import { Theme } from '../utils/theme'

const { aligned } = Theme

/** The library measures its place anew within so many milliseconds. */
const MEASURED_AFTER = 60

interface DraggableSheetProps extends BottomSheetProps {
  ref?: Ref<BottomSheet>
}

/** A sheet that lies over a screen and is drawn up and down by hand, from one height to the next. */
export const DraggableSheet = ({ ref, onChange, ...rest }: DraggableSheetProps) => {
  const sheet = useRef<BottomSheet>(null)
  useImperativeHandle(ref, () => sheet.current as BottomSheet)
  const index = useRef(0)
  const isHidden = useRef(false)
  /** In a browser a screen that is left has no height, and would be found again with its sheet down. */
  const keepHeight = ({ nativeEvent }: LayoutChangeEvent) => {
    const wasHidden = isHidden.current
    isHidden.current = nativeEvent.layout.height === 0
    const restore = () => sheet.current?.snapToIndex(index.current, { duration: 0 })
    if (wasHidden && !isHidden.current) setTimeout(restore, MEASURED_AFTER)
  }
  return (
    <View pointerEvents="box-none" onLayout={keepHeight} style={StyleSheet.absoluteFill}>
      <BottomSheet
        enableDynamicSizing={false}
        // Otherwise the sheet is one control, and what stands in it is out of reach.
        accessible={false}
        accessibilityRole={null}
        accessibilityLabel={null}
        handleComponent={Handle}
        backgroundComponent={Background}
        {...rest}
        ref={sheet}
        onChange={(reached, ...place) => {
          if (isHidden.current) return
          index.current = reached
          onChange?.(reached, ...place)
        }}
      />
    </View>
  )
}

export const HANDLE_HEIGHT = aligned(12)

const Handle = () => (
  <View aria-hidden style={styles.handle}>
    <View style={styles.grip} />
  </View>
)

const Background = ({ style }: BottomSheetBackgroundProps) => <View style={[style, styles.background]} />

const styles = StyleSheet.create({
  handle: { height: HANDLE_HEIGHT, alignItems: 'center', justifyContent: 'flex-end' },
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
