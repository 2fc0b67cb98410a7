/*
 * Asks for the camera, then the microphone, one dialog at a time; a refusal rejects nothing, since
 * the answers are dropped.
 */
import { PermissionsAndroid } from 'react-native'
import type { Rationales } from './types'

const { PERMISSIONS } = PermissionsAndroid

export const askForCamera = async ({ camera, microphone }: Rationales): Promise<void> => {
  await PermissionsAndroid.request(PERMISSIONS.CAMERA, camera)
  await PermissionsAndroid.request(PERMISSIONS.RECORD_AUDIO, microphone)
}
