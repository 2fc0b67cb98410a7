import {
  AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
  deleteItemAsync,
  getItemAsync,
  setItemAsync,
} from 'expo-secure-store'
import type { Credentials } from './types'

/**
 * A push message may start the application while the phone is locked; it must find its user signed in. A copy
 * of the phone must not.
 */
const options = { keychainAccessible: AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY }

let last: Promise<unknown> = Promise.resolve()
const inOrder = <T>(work: () => Promise<T>): Promise<T> => {
  const next = last.then(work, work)
  last = next
  return next
}

export const credentials: Credentials = {
  get: name => inOrder(async () => (await getItemAsync(name, options)) ?? undefined),
  set: (name, value) => inOrder(() => setItemAsync(name, value, options)),
  remove: name => inOrder(() => deleteItemAsync(name, options)),
}
