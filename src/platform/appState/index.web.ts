import type { AppStateListener, AppStateStatus } from './types'

const listeners = new Set<AppStateListener>()
let current: AppStateStatus = 'active'

export const watchAppState = (listener: AppStateListener): (() => void) => {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

export const isInFront = (): boolean => current === 'active'

/** Leaves the application or comes back to it, as a hidden page does by itself. */
export const setAppState = (state: AppStateStatus): void => {
  current = state
  for (const listener of listeners) listener(state)
}

if (typeof document !== 'undefined')
  document.addEventListener('visibilitychange', () => setAppState(document.hidden ? 'background' : 'active'))
