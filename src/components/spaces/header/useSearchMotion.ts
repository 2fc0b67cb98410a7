/*
 * Turns the search flag into two animated values between 0 and 1, from which the styles of the
 * switch and the buttons are worked out.
 */
import { useEffect } from 'react'
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { isRTL } from '../../../translations'
import { Theme } from '../../../utils/theme'

const SWITCH_WIDTH = Theme.aligned(92)
const WAY_OUT = isRTL ? -50 : 50
const easing = Easing.out(Easing.exp)

/** The switch and the buttons make room for the search, and come back after it. */
export const useSearchMotion = (isSearching: boolean) => {
  // Starting from the current flag spares a component that mounts during a search the opening
  // animation.
  const moved = useSharedValue(Number(isSearching))
  const faded = useSharedValue(Number(isSearching))
  useEffect(() => {
    // Moving takes 600 ms and fading 400, so on the way out both parts reach `display: 'none'`
    // before the movement ends.
    moved.value = withTiming(Number(isSearching), { duration: 600, easing })
    faded.value = withTiming(Number(isSearching), { duration: 400, easing })
  }, [moved, faded, isSearching])
  // With `moved` at 0.5 the switch has half its width and the buttons are shifted by 25, or by -25
  // from right to left.
  return {
    switch: useAnimatedStyle(() => ({
      display: faded.value === 1 ? 'none' : 'flex',
      opacity: 1 - faded.value,
      width: SWITCH_WIDTH * (1 - moved.value),
    })),
    buttons: useAnimatedStyle(() => ({
      display: faded.value === 1 ? 'none' : 'flex',
      opacity: 1 - faded.value,
      transform: [{ translateX: WAY_OUT * moved.value }],
    })),
  }
}
