import type { PhotoLibrary } from './types'

/** A browser keeps pictures among its downloads. */
export const photoLibrary: PhotoLibrary = {
  requestAdding: async () => true,
  async add(url, name) {
    Object.assign(document.createElement('a'), { href: url, download: name }).click()
  },
  isLimited: async () => false,
  chooseShared: async () => {},
}
