import { type ReactNode, useCallback } from 'react'
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { Theme, withOpacity } from '../../utils/theme'

export type ScrollHandler = (event: NativeSyntheticEvent<NativeScrollEvent>) => void

interface ScrollShadowOverlayProps {
  shadowOpacity?: number
  style?: StyleProp<ViewStyle>
  /** Hands the scroll events of its list to the handler. */
  children: (scrollHandler: ScrollHandler) => ReactNode
}

/** Shades the top edge of what it holds once that is scrolled. */
export const ScrollShadowOverlayHoc = ({
  shadowOpacity = 0.8,
  style,
  children,
}: ScrollShadowOverlayProps) => {
  const isScrolled = useSharedValue(false)
  const scrollHandler = useCallback<ScrollHandler>(
    ({ nativeEvent }) => {
      isScrolled.value = nativeEvent.contentOffset.y > 0
    },
    [isScrolled],
  )
  const visibility = useAnimatedStyle(() => ({
    opacity: withTiming(isScrolled.value ? 1 : 0, { duration: 120 }),
  }))
  return (
    <View style={[styles.frame, style]}>
      {children(scrollHandler)}
      <Animated.View
        testID="shadow"
        pointerEvents="none"
        style={[styles.shadow, { backgroundImage: shade(shadowOpacity) }, visibility]}
      />
    </View>
  )
}

/** Fades out as a blurred edge does: fast at first, then slowly. */
const shade = (opacity: number): string => {
  const stops = [0.5, 0.2, 0.05, 0].map(part => withOpacity(Theme.grayIconColor, part * opacity))
  return `linear-gradient(180deg, ${stops.join(', ')})`
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  shadow: { position: 'absolute', top: 0, start: 0, end: 0, height: Theme.aligned(10) },
})
