/*
 * Draws a row of equal segments, one of them chosen, with an optional count badge over the end.
 * The choice is tracked by index, while the caller is told the option's value. With a value prop
 * the caller decides what is highlighted and has to update it after onSwitch; otherwise the
 * switch's own state does.
 */
import { type ReactNode, type Ref, useState } from 'react'
import { type HostInstance, StyleSheet, View, type ViewProps } from 'react-native'
import Animated, { type AnimatedProps } from 'react-native-reanimated'
import { Theme } from '../../utils/theme'
import { AppText } from '../AppText'
import { Touchable } from '../Touchable'

interface SwitchOption<Value> {
  /**
   * Also the React key of the segment, so it must be unique among the options.
   */
  value: Value
  label?: string
  /** Drawn in the colour that it is given. */
  customIcon?: (color: string) => ReactNode
  /** For a screen reader, where an icon has no label. */
  name?: string
}

interface Props<Value> {
  options: SwitchOption<Value>[]
  /** The index of the chosen segment; without it the switch remembers its own. */
  value?: number
  /**
   * Read on the first render; later changes have no effect.
   */
  initial?: number
  /**
   * Called on a press of the segment already chosen too.
   */
  onSwitch: (value: Value) => void
  switchRef?: Ref<HostInstance>
  style?: AnimatedProps<ViewProps>['style']
  /**
   * With 0 or nothing there is no badge.
   */
  rightCount?: number
}

/** A choice among a few segments. */
export const SwitchInput = <Value extends string | number>({
  options,
  value,
  initial = 0,
  onSwitch,
  switchRef,
  style,
  rightCount,
}: Props<Value>) => {
  const [own, setOwn] = useState(initial)
  // Index 0 is a valid choice, so the fallback is for a missing value and not for a falsy one.
  const chosen = value ?? own
  return (
    <Animated.View style={style}>
      <View ref={switchRef} role="tablist" style={styles.track}>
        {options.map((option, at) => {
          const color = at === chosen ? Theme.bgColor : Theme.grayIconColor
          return (
            <Touchable
              key={option.value}
              role="tab"
              aria-selected={at === chosen}
              aria-label={option.name ?? option.label}
              hitSlop={hitSlop}
              style={[styles.segment, at === chosen && styles.chosen]}
              onPress={() => {
                // Stored even when the caller controls the switch, where value outweighs it.
                setOwn(at)
                onSwitch(option.value)
              }}
            >
              {option.customIcon?.(color) ?? (
                <AppText numberOfLines={1} maxFontSizeMultiplier={1.2} size={13} weight="500" color={color}>
                  {option.label}
                </AppText>
              )}
            </Touchable>
          )
        })}
      </View>
      {!!rightCount && (
        <View pointerEvents="none" style={styles.badge}>
          <AppText allowFontScaling={false} size={12} weight="600" color={Theme.bgColor}>
            {rightCount}
          </AppText>
        </View>
      )}
    </Animated.View>
  )
}

const { aligned } = Theme

/**
 * A segment is 26 high, the track's 30 less 2 of padding on both sides, and 9 more above and below
 * bring the touch area to 44, in units before scaling. The sides get nothing, since the neighbours
 * begin there.
 */
const hitSlop = { top: aligned(9), bottom: aligned(9) }

/**
 * The badge's least width equals its height and its radius is half of that, so a single digit sits
 * in a circle and a longer count widens it to a pill.
 */
const styles = StyleSheet.create({
  track: {
    flexDirection: 'row',
    height: aligned(30),
    padding: aligned(2),
    borderRadius: aligned(60),
    backgroundColor: Theme.lightGrayColor,
  },
  segment: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: aligned(10),
    borderRadius: aligned(60),
  },
  chosen: { backgroundColor: Theme.tintColor },
  badge: {
    position: 'absolute',
    top: aligned(5),
    end: aligned(15),
    minWidth: aligned(18),
    height: aligned(18),
    paddingHorizontal: aligned(4),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: aligned(9),
    backgroundColor: Theme.tintH900Color,
  },
})
