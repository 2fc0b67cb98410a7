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
/** Android would ask to switch its location service on, each time anew: screens look for the position by themselves. */
const quietly = { accuracy: Accuracy.Balanced, mayShowUserSettingsDialog: false }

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
    return (known ?? (await getCurrentPositionAsync(quietly))).coords
  },
  watch(distanceInterval, onMove, onError) {
    const watching = watchPositionAsync(
      { ...quietly, distanceInterval },
      ({ coords }) => onMove(coords),
      onError,
    )
    watching.catch(onError)
    return () => void watching.then(watcher => watcher.remove()).catch(() => {})
  },
}
