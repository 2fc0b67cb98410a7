/*
 * Draws a placeholder from a list of rectangles. Skeleton repeats the canvas `times` times, place
 * turns each shape into an absolute style, and Sheen moves one gradient over the whole frame,
 * whose hidden overflow keeps the band from showing outside. A shape's numbers are its key, so no
 * two in a list may be equal.
 */
import { StyleSheet, View } from 'react-native'
import Animated, { type CSSAnimationProperties, useReducedMotion } from 'react-native-reanimated'
import { isRTL, strings } from '../../translations'
import { Theme, withOpacity } from '../../utils/theme'
import type { Shape, SkeletonLook } from './shapes'

const { aligned } = Theme

/** Grey shapes in the place of content, with a sheen that sweeps across them once a second. */
export const Skeleton = ({ shapes, height, width, times = 1, frame, color }: SkeletonLook) => (
  <View
    accessible
    accessibilityRole="progressbar"
    aria-label={strings('common.loading')}
    style={[styles.frame, frame]}
  >
    {Array.from({ length: times }, (_, at) => at).map(at => (
      <View key={at} style={[styles.canvas, { height: aligned(height), width: width && aligned(width) }]}>
        {shapes.map(shape => (
          <View
            key={`${shape}`}
            style={[place(shape), { backgroundColor: color ?? Theme.bgColorLightGray }]}
          />
        ))}
      </View>
    ))}
    <Sheen color={frame?.backgroundColor as string | undefined} />
  </View>
)

/**
 * The radius is 3 unless given. A circle is a square whose radius is half its side: [0, 26, 44,
 * 44, 22]. `start` mirrors the shapes in right-to-left layouts.
 */
const place = ([x, y, width, height, radius = 3]: Shape) =>
  ({
    position: 'absolute',
    start: aligned(x),
    top: aligned(y),
    width: width === 'full' ? '100%' : aligned(width),
    height: aligned(height),
    borderRadius: aligned(radius),
  }) as const

/** One band for all shapes, in the colour of what lies around them, so that it shows on the shapes alone. */
const Sheen = ({ color = Theme.bgColor }: { color?: string }) => {
  if (useReducedMotion()) return null
  // The same colour at opacity 0, so that the band fades out towards both edges.
  const clear = withOpacity(color, 0)
  const backgroundImage = `linear-gradient(90deg, ${clear}, ${color}, ${clear})`
  return (
    <Animated.View pointerEvents="none" style={[StyleSheet.absoluteFill, { backgroundImage }, sweep()]} />
  )
}

/**
 * The band is as wide as the frame, so it starts and ends just out of sight and the jump between
 * rounds doesn't show. translateX doesn't mirror by itself, hence the reversed direction.
 */
const sweep = (): CSSAnimationProperties => ({
  animationName: {
    from: { transform: [{ translateX: '-100%' }] },
    to: { transform: [{ translateX: '100%' }] },
  },
  animationDuration: '1s',
  animationTimingFunction: 'linear',
  animationIterationCount: 'infinite',
  animationDirection: isRTL ? 'reverse' : 'normal',
})

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  canvas: { overflow: 'hidden' },
})
