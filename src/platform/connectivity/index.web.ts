/*
 * Tells listeners whether the browser is online, at once on subscribing and again on each change.
 * Only an onLine of false counts as offline; without a navigator the state is online.
 */
import type { Connectivity, ConnectivityListener } from './types'

const listeners = new Set<ConnectivityListener>()

const current = (): Connectivity =>
  typeof navigator === 'undefined' || navigator.onLine !== false
    ? { type: 'wifi', reachable: true }
    : { type: 'none', reachable: false }

/** The listener hears the present state at once, then every change. */
export const watchConnectivity = (listener: ConnectivityListener): (() => void) => {
  listeners.add(listener)
  listener(current())
  return () => listeners.delete(listener)
}

/**
 * The default is worked out at each call, so the window's events report the state of that moment.
 */
export const setConnectivity = (state: Connectivity = current()): void => {
  for (const listener of listeners) listener(state)
}

if (typeof window !== 'undefined') {
  window.addEventListener('online', () => setConnectivity())
  window.addEventListener('offline', () => setConnectivity())
}
