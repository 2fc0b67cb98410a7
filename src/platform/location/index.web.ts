/*
 * Reads the position and the state of the permission from the browser. A single read and a request
 * for permission both go through `currentPosition`, while `watch` keeps a listener of its own.
 */
import { Location } from '../../models/Location'
import type { DeviceLocation, Position } from './types'

const HOUR = 3_600_000
const REFUSED = 1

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
  /** A browser asks by itself when the position is read, and takes as long as the user does. */
  async requestPermission() {
    // Without a prompt there is nothing to ask: a state that the browser does not tell counts as
    // not granted.
    if ((await permission()) !== 'prompt') return deviceLocation.hasPermission()
    return currentPosition().then(
      () => true,
      error => error.code !== REFUSED,
    )
  },
  isRefusedForGood: async () => (await permission()) === 'denied',
  isAvailable: async () => Boolean(globalThis.navigator?.geolocation),
  currentPosition,
  /** A browser reports every step, so the short ones are left out here. */
  watch(metres, onMove, onError) {
    const geolocation = globalThis.navigator?.geolocation
    if (!geolocation) return () => {}
    const last = new Location()
    const watch = geolocation.watchPosition(({ coords: { latitude, longitude } }) => {
      // An unknown distance counts as `metres`, so such a report passes.
      const distance = last.distanceTo(new Location(latitude, longitude)) ?? metres
      if (distance < metres) return
      // Only places that were told are kept, so short steps add up: with 50 metres, three of 20 in
      // one direction are told at the third.
      last.setPosition(latitude, longitude)
      onMove({ latitude, longitude })
    }, onError)
    return () => geolocation.clearWatch(watch)
  },
}
