import { Children, type ReactNode, useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { isRTL } from '../translations'
import { Theme } from '../utils/theme'
import { covered } from './covered'

const WIDTH = Theme.windowWidth
const motion = { duration: 280, easing: Easing.out(Easing.cubic) }
/** A quick swipe goes as far as it would in this many seconds more. */
const MOMENTUM = 0.2
/** The next page comes from this part of the way on: browsers often know no speed. */
const ENOUGH = 0.2

/** What a tap does, unless it was the end of a drag. */
export type Tap = (run: () => unknown) => () => unknown

export interface PagerProps {
  /** Counts from 0. */
  page: number
  onChange: (page: number) => void
  /** Of a page. The neighbours of a narrow one are in sight too. */
  width?: number
  /** A finger lies on them and may turn to another one. */
  onTouch?: () => void
  /** Draws one child for each page. What a tap in them does goes through `tap`. */
  children: (tap: Tap) => ReactNode
}

/** Pages side by side in the direction of reading. They follow a finger or a mouse. */
export const Pager = ({ page, onChange, width = WIDTH, onTouch, children }: PagerProps) => {
  const outOfSight = (WIDTH + width) / 2
  const forwards = isRTL ? 1 : -1
  const position = useSharedValue(page)
  /** Where a drag found them, which may be between two pages. */
  const grabbed = useSharedValue(page)
  /** A browser takes the end of a drag for a click as well. */
  const wasDragged = useSharedValue(false)
  const pages = Children.toArray(children(run => () => (wasDragged.value ? undefined : run())))
  const last = pages.length - 1
  useEffect(() => {
    position.value = withTiming(page, motion)
  }, [page, position])

  const pan = usePanGesture({
    // Lets a finger scroll what lies below. The detector has the property too, but a browser forgets that one.
    // @ts-expect-error: its types leave it out.
    touchAction: 'pan-y',
    // Two fingers make a picture larger.
    maxPointers: 1,
    activeOffsetX: [-10, 10],
    failOffsetY: [-15, 15],
    onBegin: () => {
      wasDragged.value = false
      if (onTouch) scheduleOnRN(onTouch)
    },
    onActivate: () => {
      wasDragged.value = true
      grabbed.value = position.value
    },
    onUpdate: ({ translationX }) => {
      const wanted = grabbed.value + (forwards * translationX) / width
      position.value = Math.min(last, Math.max(0, wanted))
    },
    onDeactivate: ({ translationX, velocityX }) => {
      // On a busy browser the speed may come out against the way, so it only ever helps.
      const push = velocityX * translationX > 0 ? MOMENTUM * velocityX : 0
      const way = (forwards * (translationX + push)) / width
      const turn = Math.abs(way) < ENOUGH ? 0 : Math.sign(way)
      const next = Math.min(last, Math.max(0, page + turn))
      position.value = withTiming(next, motion)
      scheduleOnRN(onChange, next)
    },
  })
  const row = useAnimatedStyle(() => ({ transform: [{ translateX: forwards * width * position.value }] }))
  return (
    <GestureDetector gesture={pan}>
      <View style={styles.frame}>
        {/* As wide as its pages: a phone gives no touches to what lies outside. */}
        <Animated.View
          style={[styles.row, { width: pages.length * width, marginStart: (WIDTH - width) / 2 }, row]}
        >
          {Children.map(pages, (content, at) => (
            <View {...covered(Math.abs(at - page) * width >= outOfSight)} style={{ width }}>
              {content}
            </View>
          ))}
        </Animated.View>
      </View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
  row: { flex: 1, flexDirection: 'row', alignSelf: 'flex-start' },
})
