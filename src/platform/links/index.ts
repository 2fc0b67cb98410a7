/*
 * Opens addresses and the settings through the phone's own system.
 */
import { AppState, Linking } from 'react-native'
import type { Links } from './types'

export const links: Links = {
  async open(address) {
    await Linking.openURL(address)
  },
  canOpen: address => Linking.canOpenURL(address).catch(() => false),
  async visitSettings() {
    // Listening begins before the settings open, so that the return is not missed.
    const isBack = new Promise<void>(resolve => {
      const watching = AppState.addEventListener('change', state => {
        if (state !== 'active') return
        watching.remove()
        resolve()
      })
    })
    await Linking.openSettings()
    await isBack
  },
}
