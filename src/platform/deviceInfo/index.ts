/*
 * Gathers what the phone tells of itself and the application. All but the id is read once, when
 * the module loads.
 */
import {
  getAndroidId,
  getIosIdForVendorAsync,
  nativeApplicationVersion,
  nativeBuildVersion,
} from 'expo-application'
import { getLocales } from 'expo-localization'
import { Platform } from 'react-native'
import type { DeviceInfo } from './types'

export const deviceInfo: DeviceInfo = {
  platform: Platform.OS === 'ios' ? 'ios' : 'android',
  version: nativeApplicationVersion ?? '',
  buildNumber: nativeBuildVersion ?? '',
  country: getLocales()[0]?.regionCode ?? '',
  async uniqueId() {
    // iOS may give no id; callers then get an empty string.
    return Platform.OS === 'ios' ? ((await getIosIdForVendorAsync()) ?? '') : getAndroidId()
  },
}
