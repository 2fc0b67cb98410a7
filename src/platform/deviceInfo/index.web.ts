import { browserStorage } from '../browserStorage'
import type { DeviceInfo } from './types'

const ENTRY = 'deviceId'

const newId = (): string => {
  const id = crypto.randomUUID()
  browserStorage.setItem(ENTRY, id)
  return id
}

/** Stands for an Android phone with the first version of the application: the services know no browsers. */
export const deviceInfo: DeviceInfo = {
  platform: 'android',
  version: '1.0.0',
  buildNumber: '1',
  country: 'AE',
  uniqueId: async () => browserStorage.getItem(ENTRY) ?? newId(),
}
