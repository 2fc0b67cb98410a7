import {
  Accuracy,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  getLastKnownPositionAsync,
  hasServicesEnabledAsync,
  requestForegroundPermissionsAsync,
  watchPositionAsync,
} from 'expo-location'
import type { DeviceLocation } from './types'

const HOUR = 3_600_000

export const deviceLocation: DeviceLocation = {
  hasPermission: async () => (await getForegroundPermissionsAsync()).granted,
  requestPermission: async () => (await requestForegroundPermissionsAsync()).granted,
  async isRefusedForGood() {
    const { granted, canAskAgain } = await getForegroundPermissionsAsync()
    return !granted && !canAskAgain
  },
  isAvailable: hasServicesEnabledAsync,
  /** Fast rather than exact: screens wait for it. */
  async currentPosition() {
    const known = await getLastKnownPositionAsync({ maxAge: HOUR })
    return (known ?? (await getCurrentPositionAsync({ accuracy: Accuracy.Balanced }))).coords
  },
  watch(distanceInterval, onMove, onError) {
    const options = { accuracy: Accuracy.Balanced, distanceInterval }
    const watching = watchPositionAsync(options, ({ coords }) => onMove(coords), onError)
    watching.catch(onError)
    return () => void watching.then(watcher => watcher.remove()).catch(() => {})
  },
}
