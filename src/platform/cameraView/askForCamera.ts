import { Camera } from 'expo-camera'
import type { Rationales } from './types'

/** The texts of an iPhone's questions stand in the application's own description. */
export const askForCamera = async (_rationales: Rationales): Promise<void> => {
  await Camera.requestCameraPermissionsAsync()
  await Camera.requestMicrophonePermissionsAsync()
}
