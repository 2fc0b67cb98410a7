import { browserStorage } from '../browserStorage'
import type { Credentials } from './types'

const entry = (name: string) => `credential:${name}`

/** A browser has no keychain. It only ever runs the application in development. */
export const credentials: Credentials = {
  async get(name) {
    return browserStorage.getItem(entry(name)) ?? undefined
  },
  async set(name, value) {
    browserStorage.setItem(entry(name), value)
  },
  async remove(name) {
    browserStorage.removeItem(entry(name))
  },
}
