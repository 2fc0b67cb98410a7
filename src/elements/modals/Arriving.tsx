import { type PropsWithChildren, useState } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { useCoveredOnceGone } from '../covered'
import { fadeOut, sinkBy, useArrival } from './motion'

type FadingProps = PropsWithChildren<{ style?: StyleProp<ViewStyle> }>

/** Fills the screen with what fades in and out. */
export const Fading = ({ style, children }: FadingProps) => {
  const left = useArrival()
  const shown = useAnimatedStyle(() => ({ opacity: 1 - left.value }))
  return (
    <Animated.View ref={useCoveredOnceGone()} exiting={fadeOut} style={StyleSheet.absoluteFill}>
      <Animated.View style={[StyleSheet.absoluteFill, style, shown]}>{children}</Animated.View>
    </Animated.View>
  )
}

/** Fills the screen with what rises from below and goes the same way. `distance` takes it out of sight. */
export const Rising = ({ distance, children }: PropsWithChildren<{ distance: number }>) => {
  const left = useArrival()
  const [leaving] = useState(() => sinkBy(distance))
  const raised = useAnimatedStyle(() => ({ transform: [{ translateY: left.value * distance }] }))
  return (
    <Animated.View
      ref={useCoveredOnceGone()}
      exiting={leaving}
      pointerEvents="box-none"
      style={StyleSheet.absoluteFill}
    >
      <Animated.View pointerEvents="box-none" style={[StyleSheet.absoluteFill, raised]}>
        {children}
      </Animated.View>
    </Animated.View>
  )
}
