/*
 * Slides its children up behind a clipping window and fades them, so that what follows in the
 * layout moves up into the space.
 */
import { type PropsWithChildren, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated'

const timing = { duration: 500 }

/** Makes room for what stands below by sliding out of sight. */
export const RollingUp = ({ isUp, children }: PropsWithChildren<{ isUp: boolean }>) => {
  // Zero until the first layout reports the real height. With 240 measured, the margin runs from 0
  // to -240 and the window shrinks to nothing.
  const [height, setHeight] = useState(0)
  const place = useAnimatedStyle(
    () => ({
      marginTop: withTiming(isUp ? -height : 0, timing),
      opacity: withTiming(isUp ? 0 : 1, timing),
    }),
    [isUp, height],
  )
  // The children stay mounted and keep their state while hidden, so touches and screen readers
  // have to be kept away from them explicitly.
  return (
    <View style={styles.window} aria-hidden={isUp} pointerEvents={isUp ? 'none' : 'auto'}>
      <Animated.View style={place} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
        {children}
      </Animated.View>
    </View>
  )
}

/**
 * Without the clipping, the content would slide visibly over whatever stands above.
 */
const styles = StyleSheet.create({ window: { overflow: 'hidden' } })
