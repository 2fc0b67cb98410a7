import { type PropsWithChildren, type Ref, useRef, useState } from 'react'
import {
  type GestureResponderEvent,
  type HostInstance,
  type Insets,
  Platform,
  StyleSheet,
  TouchableOpacity,
  type TouchableOpacityProps,
  View,
} from 'react-native'
import { CLICK, createPressGate } from '../utils/pressGate'

/** The least that a finger hits with ease, each way. */
const FINGER = 44

/** Makes the touch area of a small control large enough. What is not a number of points counts as enough. */
export const hitSlopAround = (width: unknown, height = width): Insets => {
  const [x, y] = [width, height].map(edge =>
    typeof edge === 'number' ? Math.max(0, (FINGER - edge) / 2) : 0,
  )
  return { left: x, right: x, top: y, bottom: y }
}

const inBrowser = Platform.OS === 'web'

/** Knows of the gestures around it. A browser has no use for it, and its start none for its library. */
const gestureTouchable = (): typeof TouchableOpacity =>
  Platform.OS === 'web' ? TouchableOpacity : require('react-native-gesture-handler').TouchableOpacity

const heightOf = (event?: GestureResponderEvent) => event?.nativeEvent?.pageY ?? Number.NaN

export interface TouchableProps
  extends PropsWithChildren<Omit<TouchableOpacityProps, 'onPress' | 'hitSlop'>> {
  onPress?: () => unknown
  /** How far the touch area goes beyond the view. A view whose style says its size needs no telling. */
  hitSlop?: Insets
  /** Inside sheets and lists that follow a finger, a phone's gestures must know of the control. */
  useGestureHandler?: boolean
  ref?: Ref<HostInstance>
}

/** What every control is made of: a button that a double tap presses once. */
export const Touchable = ({ onPress, hitSlop, useGestureHandler, children, ...rest }: TouchableProps) => {
  const [press] = useState(() => createPressGate())
  const start = useRef(Number.NaN)
  const { width, height, borderWidth } = StyleSheet.flatten(rest.style) ?? {}
  const slop = hitSlop ?? hitSlopAround(width, height)
  const needsTouchArea = inBrowser && (rest.disabled || Object.values(slop).some(Boolean))
  const followsGestures = useGestureHandler && !inBrowser
  const Base = followsGestures ? gestureTouchable() : TouchableOpacity
  return (
    <Base
      accessibilityRole="button"
      activeOpacity={0.6}
      {...rest}
      // It knows a label only by its older name.
      {...(followsGestures && { accessibilityLabel: rest['aria-label'] })}
      {...(useGestureHandler && {
        onPressIn: event => {
          start.current = heightOf(event)
          rest.onPressIn?.(event)
        },
      })}
      hitSlop={slop}
      onPress={
        onPress &&
        (event => {
          if (!(Math.abs(heightOf(event) - start.current) > CLICK)) press(onPress, event?.nativeEvent)
        })
      }
    >
      {needsTouchArea && <TouchArea {...slop} border={Number(borderWidth ?? 0)} />}
      {children}
    </Base>
  )
}

interface TouchAreaProps extends Insets {
  /** The width of the control's border: a browser counts from its inner edge. */
  border: number
}

/**
 * A browser has no touch areas beyond a view's edge, and lets what lies under a disabled control be pressed. So
 * an invisible view takes the touches.
 */
const TouchArea = ({ top = 0, bottom = 0, left = 0, right = 0, border }: TouchAreaProps) => {
  const [above, below, start, end] = [top, bottom, left, right].map(edge => -edge - border)
  return <View style={{ position: 'absolute', top: above, bottom: below, start, end }} />
}
