/*
 * Draws the track and thumb of a switch from `on` alone, gliding to the new place and colour
 * within 150 ms when it changes.
 */
import { StyleSheet } from 'react-native'
import Animated, { type CSSTransitionProperties } from 'react-native-reanimated'
import { isRTL } from '../translations'
import { Theme } from '../utils/theme'

const { aligned } = Theme

/** The look of a switch; what stands around it takes the presses. */
export const SwitchMark = ({ on }: { on: boolean }) => {
  // The free run of the thumb: with unscaled sizes 36 - 18 - 2 * 2 = 14, which leaves the same
  // edge of 2 on the far side. Right to left, the thumb rests at the right, and `translateX` is
  // not mirrored, so the sign has to be turned.
  const way = on ? TRACK - THUMB - 2 * EDGE : 0
  return (
    <Animated.View style={[styles.track, on && styles.on, gliding]}>
      <Animated.View style={[styles.thumb, { transform: [{ translateX: isRTL ? -way : way }] }, gliding]} />
    </Animated.View>
  )
}

const TRACK = aligned(36)
const THUMB = aligned(18)
const EDGE = aligned(2)

/**
 * Shared by both views: the track changes only its colour, the thumb only its transform.
 */
const gliding: CSSTransitionProperties = {
  transitionProperty: ['transform', 'backgroundColor'],
  transitionDuration: 150,
}

const styles = StyleSheet.create({
  track: {
    width: TRACK,
    padding: EDGE,
    borderRadius: TRACK,
    backgroundColor: Theme.disabledGrayColor,
  },
  on: { backgroundColor: Theme.tintColor },
  thumb: {
    width: THUMB,
    height: THUMB,
    borderRadius: THUMB,
    backgroundColor: Theme.bgColor,
  },
})
