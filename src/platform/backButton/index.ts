/*
 * Passes presses of the hardware back button on until the returned function is called.
 */
import { BackHandler } from 'react-native'
import type { BackListener } from './types'

export const onBackPress = (listener: BackListener): (() => void) => {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener)
  return () => subscription.remove()
}
