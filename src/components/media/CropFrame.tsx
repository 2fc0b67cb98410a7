/*
 * Draws a picture under a crop frame and turns one-finger drags into changes of that frame. The
 * frame is a shared value owned by the parent, measured in screen units from the picture's upper
 * left corner, and it is the only result handed back. A touch first stores the frame and the part
 * that was gripped, and each move then works out a new frame from that stored start. Animated
 * styles follow the shared values, so a drag needs no React render.
 */
import { Platform, StyleSheet, View } from 'react-native'
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler'
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { dragFrame, type Frame, type Grip, gripAt, REACH, type Size } from '../../models/media/cropFrame'
import { Theme, withOpacity } from '../../utils/theme'

interface Props {
  url: string
  /** The picture's size on the screen. */
  shown: Size
  /**
   * Written here during a drag and read by the parent when the user is done, so both must use the
   * same units.
   */
  frame: SharedValue<Frame>
  isFree: boolean
}

/** A picture with a frame to be moved, and pulled by its corners, or by any edge when it takes any shape. */
export const CropFrame = ({ url, shown, frame, isFree }: Props) => {
  // The frame as it was when the touch began. The zeros are only a placeholder, since `onBegin`
  // fills this in before any update reads it.
  const start = useSharedValue<Frame>({ x: 0, y: 0, width: 0, height: 0 })
  const grip = useSharedValue<Grip>({ x: 0, y: 0 })
  // Only fades the lines in and out, and has no effect on the frame.
  const isHeld = useSharedValue(false)

  const pan = usePanGesture({
    minDistance: 0,
    maxPointers: 1,
    // Touches are measured from the padded view, which begins REACH before the picture on each
    // side, so a touch at REACH + 10 lies at 10 in the picture. The padding lets a finger land
    // slightly outside and still grip a corner at the picture's very edge.
    onBegin: ({ x, y }) => {
      start.value = frame.value
      grip.value = gripAt(frame.value, x - REACH, y - REACH, isFree)
      isHeld.value = true
    },
    // The translation counts from the start of the drag, so it is applied to the stored frame.
    // With moves reported as 10 and then 15, applying them to the current frame would add up to 25
    // instead of 15.
    onUpdate: ({ translationX: x, translationY: y }) => {
      frame.value = dragFrame(start.value, grip.value, { x, y }, shown, isFree)
    },
    // Runs for cancelled touches as well as finished ones, so the lines cannot stay visible after
    // a drag is broken off.
    onFinalize: () => {
      isHeld.value = false
    },
  })

  // Borders count towards a view's size, so the box is larger than the frame by SHADE on each
  // side. With a SHADE of 800, a frame of 100 by 50 needs a box of 1700 by 1650, whose clear
  // middle is again 100 by 50.
  const place = useAnimatedStyle(() => {
    const { x, y, width, height } = frame.value
    return {
      width: width + 2 * SHADE,
      height: height + 2 * SHADE,
      transform: [{ translateX: x }, { translateY: y }],
    }
  })
  const thirds = useAnimatedStyle(() => ({ opacity: withTiming(isHeld.value ? 1 : 0, { duration: 150 }) }))

  return (
    <GestureDetector gesture={pan}>
      <View style={styles.reach}>
        {/* A browser would drag the picture itself. */}
        <View pointerEvents="none">
          <FastImageWithIndicator
            source={{ uri: url }}
            style={shown}
            indicatorProps={{ color: Theme.bgColor }}
          />
        </View>
        <Animated.View testID="crop frame" pointerEvents="none" style={[styles.shade, place]}>
          <View style={styles.outline} />
          <Animated.View style={[StyleSheet.absoluteFill, thirds]}>
            {lines.map(line => (
              <View key={line} style={[styles.line, styles[line]]} />
            ))}
          </Animated.View>
          {corners.map(corner => (
            <View key={corner} style={[styles.corner, styles[corner]]} />
          ))}
        </Animated.View>
      </View>
    </GestureDetector>
  )
}

/** The picture around the frame is darkened by the frame's own border, which reaches beyond the screen. */
const SHADE = Theme.windowHeight
/**
 * Serves both as the thickness of the corner marks and as their distance outwards, so the marks
 * lie just outside the frame and cover nothing of the chosen part.
 */
const CORNER = Theme.aligned(3)

const lines = ['left', 'right', 'upper', 'lower'] as const
const corners = ['upperLeft', 'upperRight', 'lowerLeft', 'lowerRight'] as const

const styles = StyleSheet.create({
  // Left stays left in every language, as it does in the picture. A browser leaves it there by itself.
  reach: { padding: REACH, ...(Platform.OS !== 'web' && { direction: 'ltr' }) },
  shade: {
    position: 'absolute',
    left: REACH - SHADE,
    top: REACH - SHADE,
    borderWidth: SHADE,
    borderColor: withOpacity(Theme.bgBlackColor, 0.6),
  },
  outline: { ...StyleSheet.absoluteFill, borderWidth: 1, borderColor: withOpacity(Theme.bgColor, 0.8) },
  line: { position: 'absolute', backgroundColor: withOpacity(Theme.bgColor, 0.5) },
  left: { left: '33.33%', width: StyleSheet.hairlineWidth, top: 0, bottom: 0 },
  right: { left: '66.67%', width: StyleSheet.hairlineWidth, top: 0, bottom: 0 },
  upper: { top: '33.33%', height: StyleSheet.hairlineWidth, left: 0, right: 0 },
  lower: { top: '66.67%', height: StyleSheet.hairlineWidth, left: 0, right: 0 },
  corner: {
    position: 'absolute',
    width: Theme.aligned(22),
    height: Theme.aligned(22),
    borderColor: Theme.bgColor,
  },
  upperLeft: { left: -CORNER, top: -CORNER, borderLeftWidth: CORNER, borderTopWidth: CORNER },
  upperRight: { right: -CORNER, top: -CORNER, borderRightWidth: CORNER, borderTopWidth: CORNER },
  lowerLeft: { left: -CORNER, bottom: -CORNER, borderLeftWidth: CORNER, borderBottomWidth: CORNER },
  lowerRight: { right: -CORNER, bottom: -CORNER, borderRightWidth: CORNER, borderBottomWidth: CORNER },
})
