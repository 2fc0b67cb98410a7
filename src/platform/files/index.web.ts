/*
 * Keeps files as entries of the browser's storage, with the path as key.
 */
import { browserStorage } from '../browserStorage'
import type { Files } from './types'

export const files: Files = {
  dataDirectory: '/data',
  // Blob addresses are never looked up: the browser holds them outside this storage, so they count
  // as existing.
  exists: async path => path.startsWith('blob:') || browserStorage.getItem(path) !== null,
  async read(path) {
    return browserStorage.getItem(path) ?? undefined
  },
  async write(path, content) {
    browserStorage.setItem(path, content)
  },
  async move(path, to) {
    browserStorage.setItem(to, browserStorage.getItem(path) ?? '')
    browserStorage.removeItem(path)
  },
  async remove(path) {
    browserStorage.removeItem(path)
  },
}
