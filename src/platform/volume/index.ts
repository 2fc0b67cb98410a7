/*
 * Reads, sets and watches the phone's volume through VolumeManager; whoever watches must call the
 * returned function to stop.
 */
import { VolumeManager } from 'react-native-volume-manager'
import type { SystemVolume } from './types'

export const systemVolume: SystemVolume = {
  get: async () => (await VolumeManager.getVolume()).volume,
  set: volume => void VolumeManager.setVolume(volume),
  watch(listener) {
    const subscription = VolumeManager.addVolumeListener(({ volume }) => listener(volume))
    return () => subscription.remove()
  },
}
