import { type PropsWithChildren, type Ref, useRef } from 'react'
import {
  type HostInstance,
  type Insets,
  Platform,
  TouchableOpacity,
  type TouchableOpacityProps,
  View,
} from 'react-native'
import { TouchableOpacity as GestureTouchable } from 'react-native-gesture-handler'
import { createPressGate } from '../utils/pressGate'

/** The least that a finger hits with ease, each way. */
const FINGER = 44

/** Makes the touch area of a small control large enough. */
export const hitSlopAround = (width: number, height = width): Insets => {
  const [x, y] = [width, height].map(edge => Math.max(0, (FINGER - edge) / 2))
  return { left: x, right: x, top: y, bottom: y }
}

const inBrowser = Platform.OS === 'web'

export interface TouchableProps
  extends PropsWithChildren<Omit<TouchableOpacityProps, 'onPress' | 'hitSlop'>> {
  onPress?: () => unknown
  /** How far the touch area goes beyond the view. */
  hitSlop?: Insets
  /** Inside sheets and lists that follow a finger, a phone's gestures must know of the control. */
  useGestureHandler?: boolean
  ref?: Ref<HostInstance>
}

/** What every control is made of: a button that a double tap presses once. */
export const Touchable = ({ onPress, hitSlop, useGestureHandler, children, ...rest }: TouchableProps) => {
  const press = useRef(createPressGate()).current
  const Base = (
    useGestureHandler && !inBrowser ? GestureTouchable : TouchableOpacity
  ) as typeof TouchableOpacity
  return (
    <Base
      accessibilityRole="button"
      activeOpacity={0.6}
      {...rest}
      hitSlop={hitSlop}
      onPress={onPress && (() => press(onPress))}
    >
      {inBrowser && hitSlop && <TouchArea {...hitSlop} />}
      {children}
    </Base>
  )
}

/** A browser has no touch areas beyond a view's edge, so an invisible view takes their place. */
const TouchArea = ({ top = 0, bottom = 0, left = 0, right = 0 }: Insets) => (
  <View style={{ position: 'absolute', top: -top, bottom: -bottom, start: -left, end: -right }} />
)
