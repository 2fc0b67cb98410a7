/*
 * Shows an endless loading animation over the whole parent. One shared value swings between 0 and
 * 1, and two animated styles derive opposite shifts from it, so the moving dot and the other three
 * stay in step. The cover itself is announced as a progress bar with a label.
 */
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated'
import { isRTL, strings } from '../../translations'
import { Theme } from '../../utils/theme'

/** One dot with the room around it. */
const PLACE = Theme.space10 + Theme.space16

/** Covers a page while it loads: one dot of four jumps over the other three and back. */
export const LoaderAnimation = () => {
  const jump = useSharedValue(0)
  useEffect(() => {
    // Runs 1400 ms each way; -1 repeats without end and true plays every second run backwards, so
    // the dot returns instead of snapping to its start.
    jump.value = withRepeat(withTiming(1, { duration: 1400, easing: Easing.inOut(Easing.ease) }), -1, true)
  }, [jump])
  // translateX isn't mirrored in right-to-left layouts while the row is, so the sign is turned by
  // hand.
  const place = isRTL ? -PLACE : PLACE
  // At 1 the dot has moved three places and the others one place back: the order 0 1 2 3 has
  // become 1 2 3 0, on the same four places.
  const jumping = useAnimatedStyle(() => ({ transform: [{ translateX: jump.value * 3 * place }] }))
  const yielding = useAnimatedStyle(() => ({ transform: [{ translateX: -jump.value * place }] }))
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      aria-label={strings('common.loading')}
      style={styles.cover}
    >
      <View style={styles.row}>
        <Animated.View style={[styles.dot, jumping]} />
        <Animated.View style={[styles.row, yielding]}>
          <View style={styles.dot} />
          <View style={styles.dot} />
          <View style={styles.dot} />
        </Animated.View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    backgroundColor: Theme.bgColor,
    alignItems: 'center',
    justifyContent: 'center',
  },
  row: { flexDirection: 'row' },
  dot: {
    width: Theme.space10,
    height: Theme.space10,
    borderRadius: Theme.space10,
    margin: Theme.space8,
    backgroundColor: Theme.lightPurple,
  },
})
