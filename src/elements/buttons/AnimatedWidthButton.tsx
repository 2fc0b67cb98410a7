/*
 * Draws a pill button whose width runs between its glyph alone and the glyph with its label. The
 * first layout records the natural width, and `collapse` and `expand`, called through the ref,
 * animate from and to it. The label is React state while the widths are shared values, so a
 * reaction on the growing width sends the label's return back to React through `scheduleOnRN`. A
 * list drives all this by passing its scroll events to `processOnScrollForCollapse`.
 */
import { type Ref, useImperativeHandle, useState } from 'react'
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet } from 'react-native'
import Animated, {
  Easing,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { collapsesOnScroll } from '../../utils/collapsesOnScroll'
import type { GlyphName } from '../../utils/glyphs'
import { Theme } from '../../utils/theme'
import { AppText } from '../AppText'
import { Icon } from '../Icon'
import { Touchable } from '../Touchable'

const { aligned } = Theme

const COLLAPSED_WIDTH = aligned(46)
const timing = { duration: 100, easing: Easing.linear }

/** The label returns when all but this much of its room is there. */
const LABEL_SLACK = 20

export interface CollapsibleButton {
  collapse(): void
  expand(): void
}

interface AnimatedWidthButtonProps {
  text: string
  icon?: GlyphName
  onPress?: () => unknown
  /**
   * Sets only the starting state; a later change of this prop has no effect.
   */
  hideText?: boolean
  ref?: Ref<CollapsibleButton>
}

/** An action over a list, which shrinks to its glyph while the list is scrolled. */
const ActionButton = ({ text, icon = 'plus', onPress, hideText, ref }: AnimatedWidthButtonProps) => {
  const [labelled, setLabelled] = useState(!hideText)
  // Zero means not measured yet: until then no width is imposed and the pill takes its natural
  // size.
  const fullWidth = useSharedValue(0)
  const width = useSharedValue(0)
  const expanding = useSharedValue(false)

  useImperativeHandle(
    ref,
    () => ({
      // `expanding` is cleared first, or the reaction could bring the label back while the pill is
      // still wide. The label goes at once, ahead of the shrinking. Before the first layout there
      // is no width to animate.
      collapse() {
        expanding.value = false
        setLabelled(false)
        if (fullWidth.value) width.value = withTiming(COLLAPSED_WIDTH, timing)
      },
      // The label is not set here: shown at once, it would be squeezed into a pill that is still
      // narrow.
      expand() {
        if (!fullWidth.value) return
        expanding.value = true
        width.value = withTiming(fullWidth.value, timing)
      },
    }),
    [expanding, fullWidth, width],
  )

  // With a full width of 150 the label returns once the width passes 130. Comparing with the
  // former result makes this happen at the crossing and not on each frame; `collapse` makes the
  // condition false again, ready for the next time.
  useAnimatedReaction(
    () => expanding.value && width.value > fullWidth.value - LABEL_SLACK,
    (hasRoom, had) => {
      if (hasRoom && !had) scheduleOnRN(setLabelled, true)
    },
  )
  const measured = useAnimatedStyle(() => (fullWidth.value ? { width: width.value } : {}))

  return (
    <Animated.View
      onLayout={({ nativeEvent }) => {
        // Only the first layout counts. Later ones also come from the animation, and would replace
        // the full width with a passing one. A longer `text` given later is therefore not measured
        // again.
        if (fullWidth.value) return
        fullWidth.value = nativeEvent.layout.width
        width.value = nativeEvent.layout.width
      }}
      style={[styles.pill, measured]}
    >
      <Touchable aria-label={text} onPress={onPress} style={styles.content}>
        <Icon name={icon} size={Theme.fontSize16} color={Theme.bgColor} style={styles.icon} />
        {labelled && (
          <AppText numberOfLines={1} font="button" color={Theme.lightGrayColor} style={styles.text}>
            {text}
          </AppText>
        )}
      </Touchable>
    </Animated.View>
  )
}

export const AnimatedWidthButton = Object.assign(ActionButton, {
  /** For a list's scroll handler. */
  processOnScrollForCollapse(
    button: CollapsibleButton | null | undefined,
    event: NativeSyntheticEvent<NativeScrollEvent>,
  ): void {
    const collapses = collapsesOnScroll(event.nativeEvent)
    // Undefined means that this scroll decides nothing, so the button stays as it is. A button
    // that is not mounted is passed over.
    if (collapses !== undefined) button?.[collapses ? 'collapse' : 'expand']()
  },
})

const styles = StyleSheet.create({
  pill: {
    height: aligned(44),
    borderRadius: aligned(60),
    elevation: 5,
    backgroundColor: Theme.tintColor,
    overflow: 'hidden',
  },
  content: {
    height: '100%',
    paddingStart: Theme.space14,
    paddingEnd: Theme.space16,
    flexDirection: 'row',
    alignItems: 'center',
  },
  icon: { width: Theme.space16, textAlign: 'center' },
  text: { flexShrink: 0, marginStart: Theme.space14 },
})
