/*
 * Adds files to the phone's photos through expo-media-library; the two members about limited
 * sharing reach the system only on iOS.
 */
import {
  Asset,
  getPermissionsAsync,
  presentPermissionsPicker,
  requestPermissionsAsync,
} from 'expo-media-library'
import { Platform } from 'react-native'
import type { PhotoLibrary } from './types'

const onIphone = Platform.OS === 'ios'

export const photoLibrary: PhotoLibrary = {
  // The argument asks for the right to add only, not to read.
  requestAdding: async () => (await requestPermissionsAsync(true)).granted,
  async add(url) {
    await Asset.create(url)
  },
  isLimited: async () => onIphone && (await getPermissionsAsync()).accessPrivileges === 'limited',
  async chooseShared() {
    if (onIphone) await presentPermissionsPicker()
  },
}
