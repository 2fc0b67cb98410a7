import { observer } from 'mobx-react-lite'
import { useLayoutEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, {
  Easing,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'
import { isRTL } from '../translations'
import { Theme, withOpacity } from '../utils/theme'

const PROGRESS_LINE_HEIGHT = Theme.aligned(2)

/** What a line follows: a clock that runs from some share to the end, or stands. */
interface Run {
  from: number
  /** In milliseconds, from `from` to the end. */
  duration: number
  startedAt?: number
}

interface ProgressLineProps {
  /** How much of the line is filled, from 0 to 1. */
  share?: number
  /** So many milliseconds lie between two shares. The line moves evenly from one to the next. */
  pace?: number
  /** Fills the line by itself, as the clock goes. */
  run?: Run
}

/** A thin white track that fills in the direction of reading. It takes an equal share of its row. */
export const ProgressLine = observer(({ share = 0, pace, run }: ProgressLineProps) => {
  const filled = useSharedValue(run?.from ?? share)
  const { from, duration, startedAt } = run ?? { from: share, duration: 0 }
  useLayoutEffect(() => {
    filled.value = pace ? withTiming(from, { duration: pace, easing: Easing.linear }) : from
    if (startedAt === undefined) return
    filled.value = withTiming(1, {
      duration: Math.max(0, startedAt + duration - performance.now()),
      easing: Easing.inOut(Easing.quad),
      // It tells the time, and does so for everybody.
      reduceMotion: ReduceMotion.Never,
    })
  }, [filled, from, pace, duration, startedAt])
  const fill = useAnimatedStyle(() => ({ transform: [{ scaleX: filled.value }] }))
  return (
    <View style={styles.track}>
      <Animated.View style={[styles.fill, fill]} />
    </View>
  )
})

const styles = StyleSheet.create({
  track: {
    flex: 1,
    height: PROGRESS_LINE_HEIGHT,
    backgroundColor: withOpacity(Theme.bgColor, 0.2),
  },
  fill: { flex: 1, backgroundColor: Theme.bgColor, transformOrigin: isRTL ? 'right' : 'left' },
})
