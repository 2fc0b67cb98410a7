import { browserStorage } from '../browserStorage'
import type { DeviceInfo } from './types'

const ENTRY = 'deviceId'

const newId = (): string => {
  const id = crypto.randomUUID()
  browserStorage.setItem(ENTRY, id)
  return id
}

/** Stands for a phone with the first version of the application. */
export const deviceInfo: DeviceInfo = {
  platform: 'web',
  version: '1.0.0',
  buildNumber: '1',
  country: 'AE',
  uniqueId: async () => browserStorage.getItem(ENTRY) ?? newId(),
}
