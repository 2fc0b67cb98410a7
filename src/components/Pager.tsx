/*
 * Keeps a fractional page number in one shared value, `position`, and draws the row of pages
 * shifted by it. A drag writes to it directly, while a new `page` from the parent or the end of a
 * drag lets it glide to a whole page. The parent owns `page`: a finished drag only reports the
 * page through `onChange`, and the next drag counts from the `page` given back.
 */
import { Children, type ReactNode, useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { isRTL } from '../translations'
import { Theme } from '../utils/theme'

const WIDTH = Theme.windowWidth
const motion = { duration: 280, easing: Easing.out(Easing.cubic) }
/** A quick swipe goes as far as it would in this many seconds more. */
const MOMENTUM = 0.2

interface PagerProps {
  /** Counts from 0. */
  page: number
  onChange: (page: number) => void
  /** One child for each page. */
  children: ReactNode
}

/** Pages as wide as the screen, side by side in the direction of reading. They follow a finger or a mouse. */
export const Pager = ({ page, onChange, children }: PagerProps) => {
  const forwards = isRTL ? 1 : -1
  // An empty child such as null is counted too, so a page left out by a condition still takes up a
  // place.
  const last = Children.count(children) - 1
  const position = useSharedValue(page)
  useEffect(() => {
    position.value = withTiming(page, motion)
  }, [page, position])

  const pan = usePanGesture({
    activeOffsetX: [-10, 10],
    failOffsetY: [-15, 15],
    onUpdate: ({ translationX }) => {
      const wanted = page + (forwards * translationX) / WIDTH
      position.value = Math.min(last, Math.max(0, wanted))
    },
    onDeactivate: ({ translationX, velocityX }) => {
      // With a width of 400, reading left to right, a drag of -100 at -600 a second gives (100 +
      // 120) / 400 = 0.55, which rounds to one page on. The same drag without speed gives 0.25,
      // and the row goes back.
      const pages = (forwards * (translationX + MOMENTUM * velocityX)) / WIDTH
      const next = Math.min(last, Math.max(0, page + Math.max(-1, Math.min(1, Math.round(pages)))))
      // The effect above runs when `page` changes, so a drag that ends on the same page needs this
      // line to bring the row back.
      position.value = withTiming(next, motion)
      scheduleOnRN(onChange, next)
    },
  })
  const row = useAnimatedStyle(() => ({ transform: [{ translateX: forwards * WIDTH * position.value }] }))
  return (
    <View style={styles.frame}>
      <GestureDetector gesture={pan}>
        <Animated.View style={[styles.row, row]}>
          {Children.map(children, (content, at) => (
            <View aria-hidden={at !== page} style={styles.page}>
              {content}
            </View>
          ))}
        </Animated.View>
      </GestureDetector>
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
  row: { flex: 1, flexDirection: 'row' },
  page: { width: WIDTH },
})
