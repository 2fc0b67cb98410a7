import type { SystemVolume } from './types'

const listeners = new Set<(volume: number) => void>()
let current = 0.5

export const systemVolume: SystemVolume = {
  get: async () => current,
  watch(listener) {
    listeners.add(listener)
    return () => listeners.delete(listener)
  },
}

export const setSystemVolume = (volume: number): void => {
  current = volume
  for (const listener of listeners) listener(volume)
}
