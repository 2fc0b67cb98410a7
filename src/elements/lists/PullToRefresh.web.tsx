/*
 * Wraps its children in a frame and lets a spinner follow a pull. `followPull` reports the
 * distance, `moveTo` turns it into a place, and a release far enough down calls `onRefresh`
 * through a gate. From then on the `refreshing` prop decides: the spinner rests at `DEPTH` while
 * it is true and goes back up when it turns false.
 */
import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { type HostInstance, StyleSheet, View } from 'react-native'
import { elementOf } from '../../utils/elementOf'
import { createPressGate } from '../../utils/pressGate'
import { Theme } from '../../utils/theme'
import { Spinner } from '../Spinner'
import { followPull } from './followPull'
import type { PullToRefreshProps } from './PullToRefresh'

const { aligned } = Theme

/**
 * Also the way over which the spinner fades in, and how far above its resting edge it hides.
 */
const SIZE = aligned(36)
/** How far the spinner comes down to turn. */
const DEPTH = SIZE + Theme.space16
/** The pull resists more and more. */
const depthOf = (distance: number) => 1.5 * DEPTH * (1 - Math.exp(-distance / (3 * DEPTH)))
const MOTION = 'opacity 0.2s, transform 0.2s'

/** What a browser lacks: pulled down at its top, a list is loaded anew. */
export const PullToRefresh = (props: PullToRefreshProps) => {
  const { refreshing, onRefresh, progressViewOffset = 0, style, children } = props
  const frame = useRef<HostInstance>(null)
  const spinner = useRef<HostInstance>(null)
  /** Most lists are never pulled. */
  const [isDrawn, setDrawn] = useState(refreshing)
  const depth = useRef(0)
  const refresh = useRef(createPressGate(Number.POSITIVE_INFINITY)).current
  // The pull handlers are attached once and read the props through this, so a new `onRefresh` does
  // not attach them again.
  const latest = useRef({ refreshing, onRefresh })
  latest.current = { refreshing, onRefresh }

  // A list draws itself anew many times while it is scrolled, which must not cost more for a spinner out of sight.
  const moveTo = useCallback((next: number, transition = MOTION) => {
    // Written straight to the element, as a render for each move would be costly. At 0 the spinner
    // is transparent and lies one `SIZE` higher; at `DEPTH` it is opaque and `Theme.space16` below
    // the edge.
    depth.current = next
    if (next > 0) setDrawn(true)
    Object.assign(elementOf(spinner).style, {
      transition,
      opacity: Math.min(1, next / SIZE),
      transform: `translateY(${next - SIZE}px) rotate(${4 * next}deg)`,
    })
  }, [])

  useEffect(() => moveTo(refreshing ? DEPTH : 0), [moveTo, refreshing])

  useEffect(
    () =>
      followPull(elementOf(frame), {
        onPull(distance) {
          if (!latest.current.refreshing) moveTo(depthOf(distance), 'none')
        },
        onRelease() {
          if (latest.current.refreshing) return
          // Has to be read before `moveTo(0)` clears it. The depth nears 1.5 times `DEPTH` but
          // does not pass it, and reaches `DEPTH` after a pull of about 3.3 times that.
          const isFarEnough = depth.current >= DEPTH
          moveTo(0)
          if (isFarEnough) refresh(latest.current.onRefresh)
        },
      }),
    [moveTo, refresh],
  )

  // `styles.frame` comes last so that its `overflow` wins and cuts off the spinner above the edge.
  return (
    <View ref={frame} style={[style, styles.frame]}>
      {children}
      {useMemo(
        () => (
          <View
            ref={spinner}
            aria-hidden={!refreshing}
            pointerEvents="none"
            style={[styles.spinner, { top: progressViewOffset }]}
          >
            {isDrawn && <Spinner animating={refreshing} hidesWhenStopped={false} />}
          </View>
        ),
        [isDrawn, refreshing, progressViewOffset],
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  spinner: {
    position: 'absolute',
    alignSelf: 'center',
    opacity: 0,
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
