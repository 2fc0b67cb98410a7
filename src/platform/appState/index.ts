/*
 * Tells listeners of changes reported by React Native and answers whether the application is in
 * front. `inactive` counts as not in front.
 */
import { AppState } from 'react-native'
import type { AppStateListener, AppStateStatus } from './types'

export const watchAppState = (listener: AppStateListener): (() => void) => {
  const subscription = AppState.addEventListener('change', state => listener(state as AppStateStatus))
  return () => subscription.remove()
}

export const isInFront = (): boolean => AppState.currentState === 'active'
