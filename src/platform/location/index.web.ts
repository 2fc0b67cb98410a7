import type { DeviceLocation, Position } from './types'

const HOUR = 3_600_000

const currentPosition = (): Promise<Position> =>
  new Promise((resolve, reject) => {
    if (!globalThis.navigator?.geolocation) reject(new Error('This browser has no location service'))
    else
      navigator.geolocation.getCurrentPosition(({ coords }) => resolve(coords), reject, { maximumAge: HOUR })
  })

const permission = async (): Promise<string | undefined> =>
  (await globalThis.navigator?.permissions?.query({ name: 'geolocation' }))?.state

export const deviceLocation: DeviceLocation = {
  hasPermission: async () => (await permission()) === 'granted',
  /** A browser asks by itself when the position is read. */
  requestPermission: async () => ['granted', 'prompt'].includes((await permission()) ?? ''),
  isAvailable: async () => Boolean(globalThis.navigator?.geolocation),
  currentPosition,
}
