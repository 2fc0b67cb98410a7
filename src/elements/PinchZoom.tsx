import type { PropsWithChildren } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { GestureDetector, usePinchGesture } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'

const whole = { scale: 1, x: 0, y: 0 }
const motion = { duration: 200 }

/** Grows under two fingers, follows them, and is whole again once they let go. */
export const PinchZoom = ({ style, children }: PropsWithChildren<{ style?: StyleProp<ViewStyle> }>) => {
  const grip = useSharedValue({ x: 0, y: 0 })
  const look = useSharedValue(whole)
  const pinch = usePinchGesture({
    // Lets a finger scroll what lies below. The detector has the property too, but a browser forgets that one.
    // @ts-expect-error: its types leave it out.
    touchAction: 'pan-y',
    onActivate: ({ focalX, focalY }) => {
      grip.value = { x: focalX, y: focalY }
    },
    onUpdate: ({ scale, focalX, focalY }) => {
      look.value = { scale: Math.max(1, scale), x: focalX - grip.value.x, y: focalY - grip.value.y }
    },
    onFinalize: () => {
      if (look.value.scale !== 1) look.value = withTiming(whole, motion)
    },
  })
  const place = useAnimatedStyle(() => ({
    transformOrigin: `${grip.value.x}px ${grip.value.y}px`,
    transform: [{ translateX: look.value.x }, { translateY: look.value.y }, { scale: look.value.scale }],
  }))
  return (
    <GestureDetector gesture={pinch}>
      <View style={[styles.frame, style]}>
        <Animated.View style={[styles.content, place]}>{children}</Animated.View>
      </View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  content: { width: '100%', height: '100%' },
})
