import { type ReactNode, useCallback } from 'react'
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'
import { Theme, withOpacity } from '../../utils/theme'

export type ScrollHandler = (event: NativeSyntheticEvent<NativeScrollEvent>) => void

interface ScrollShadowOverlayProps {
  shadowOpacity?: number
  style?: StyleProp<ViewStyle>
  /** Hands the scroll events of its list to the handler. */
  children: (scrollHandler: ScrollHandler) => ReactNode
}

/** Shades the top edge of what it holds once that is scrolled. */
export const ScrollShadowOverlayHoc = ({ shadowOpacity, style, children }: ScrollShadowOverlayProps) => {
  const offset = useSharedValue(0)
  const scrollHandler = useCallback<ScrollHandler>(
    ({ nativeEvent }) => {
      offset.value = nativeEvent.contentOffset.y
    },
    [offset],
  )
  return (
    <View style={[styles.frame, style]}>
      {children(scrollHandler)}
      <ScrollShadow offset={offset} opacity={shadowOpacity} />
    </View>
  )
}

/** The shade alone, over something that has been scrolled by `offset`. */
export const ScrollShadow = ({
  offset,
  opacity = 0.8,
}: {
  offset: SharedValue<number>
  opacity?: number
}) => {
  const isScrolled = useDerivedValue(() => offset.value > 0)
  const visibility = useAnimatedStyle(() => ({
    opacity: withTiming(isScrolled.value ? 1 : 0, { duration: 120 }),
  }))
  return (
    <Animated.View
      testID="shadow"
      pointerEvents="none"
      style={[styles.shadow, { backgroundImage: shade(opacity) }, visibility]}
    />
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
