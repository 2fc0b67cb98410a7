import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store'
import type { Credentials } from './types'

export const credentials: Credentials = {
  get: async name => (await getItemAsync(name)) ?? undefined,
  set: setItemAsync,
  remove: deleteItemAsync,
}
