import type { Credentials } from './types'

const entry = (name: string) => `credential:${name}`

const memory = new Map<string, string>()
const inMemory = {
  getItem: (name: string) => memory.get(name) ?? null,
  setItem: (name: string, value: string) => memory.set(name, value),
  removeItem: (name: string) => memory.delete(name),
}

/** Logic tests run without a browser's storage. */
const storage = () => (typeof localStorage === 'undefined' ? inMemory : localStorage)

/** A browser has no keychain. It only ever runs the application in development. */
export const credentials: Credentials = {
  async get(name) {
    return storage().getItem(entry(name)) ?? undefined
  },
  async set(name, value) {
    storage().setItem(entry(name), value)
  },
  async remove(name) {
    storage().removeItem(entry(name))
  },
}
