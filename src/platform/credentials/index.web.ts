import type { Credentials } from './types'

const entry = (name: string) => `credential:${name}`

/** A browser has no keychain. It only ever runs the application in development. */
export const credentials: Credentials = {
  async get(name) {
    return localStorage.getItem(entry(name)) ?? undefined
  },
  async set(name, value) {
    localStorage.setItem(entry(name), value)
  },
  async remove(name) {
    localStorage.removeItem(entry(name))
  },
}
