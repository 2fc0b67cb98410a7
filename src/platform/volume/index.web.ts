/*
 * Keeps a volume in memory, starting at half. Setting it tells every listener at once, even when
 * the number is unchanged.
 */
import type { SystemVolume } from './types'

const listeners = new Set<(volume: number) => void>()
let current = 0.5

export const setSystemVolume = (volume: number): void => {
  current = volume
  for (const listener of listeners) listener(volume)
}

export const systemVolume: SystemVolume = {
  get: async () => current,
  set: setSystemVolume,
  watch(listener) {
    listeners.add(listener)
    return () => listeners.delete(listener)
  },
}
