import { useEffect, useRef } from 'react'
import { type HostInstance, StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { createPressGate } from '../../utils/pressGate'
import { Theme } from '../../utils/theme'
import { Spinner } from '../Spinner'
import { followPull } from './followPull'
import type { PullToRefreshProps } from './PullToRefresh'

const { aligned } = Theme

const SIZE = aligned(36)
/** How far the spinner comes down to turn. */
const DEPTH = SIZE + Theme.space16
/** The pull resists more and more. */
const depthOf = (distance: number) => 1.5 * DEPTH * (1 - Math.exp(-distance / (3 * DEPTH)))
const timing = { duration: 200 }

/** What a browser lacks: pulled down at its top, a list is loaded anew. */
export const PullToRefresh = (props: PullToRefreshProps) => {
  const { refreshing, onRefresh, progressViewOffset = 0, style, children } = props
  const frame = useRef<HostInstance>(null)
  const depth = useSharedValue(0)
  const refresh = useRef(createPressGate(Number.POSITIVE_INFINITY)).current
  const latest = useRef({ refreshing, onRefresh })
  latest.current = { refreshing, onRefresh }

  useEffect(() => {
    depth.value = withTiming(refreshing ? DEPTH : 0, timing)
  }, [depth, refreshing])

  useEffect(
    () =>
      followPull(frame.current as unknown as HTMLElement, {
        onPull(distance) {
          if (!latest.current.refreshing) depth.value = depthOf(distance)
        },
        onRelease() {
          if (latest.current.refreshing) return
          const isFarEnough = depth.value >= DEPTH
          depth.value = withTiming(0, timing)
          if (isFarEnough) refresh(latest.current.onRefresh)
        },
      }),
    [depth, refresh],
  )

  const place = useAnimatedStyle(() => ({
    opacity: Math.min(1, depth.value / SIZE),
    transform: [{ translateY: depth.value - SIZE }, { rotate: `${4 * depth.value}deg` }],
  }))
  return (
    <View ref={frame} style={[style, styles.frame]}>
      {children}
      <Animated.View
        aria-hidden={!refreshing}
        pointerEvents="none"
        style={[styles.spinner, { top: progressViewOffset }, place]}
      >
        <Spinner animating={refreshing} hidesWhenStopped={false} />
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  spinner: {
    position: 'absolute',
    alignSelf: 'center',
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Theme.bgColor,
    shadowColor: Theme.grayIconColor,
    shadowOffset: { width: 0, height: aligned(2) },
    shadowRadius: Theme.space8,
    shadowOpacity: 0.5,
  },
})
