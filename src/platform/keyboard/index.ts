import { Keyboard, Platform } from 'react-native'
import type { Focusable, KeyboardWatch } from './types'

export const dismissKeyboard = (): void => Keyboard.dismiss()

/** iOS tells before the keyboard moves, Android only afterwards. */
const events = Platform.select({
  ios: ['keyboardWillShow', 'keyboardWillHide'] as const,
  default: ['keyboardDidShow', 'keyboardDidHide'] as const,
})

export const watchKeyboard = ({ onShow, onHide }: KeyboardWatch): (() => void) => {
  const subscriptions = [
    Keyboard.addListener(events[0], event => onShow(event.endCoordinates.height)),
    Keyboard.addListener(events[1], onHide),
  ]
  return () => {
    for (const subscription of subscriptions) subscription.remove()
  }
}

export const focusInput = (input: Focusable): void => input.current?.focus()

// What follows makes up for browsers; a phone needs none of it.

export const keepsFocus = {}
export const afterPress = (run: () => void): void => run()
