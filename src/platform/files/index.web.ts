import type { Files } from './types'

export const files: Files = {
  dataDirectory: '/data',
  async read(path) {
    return localStorage.getItem(path) ?? undefined
  },
  async write(path, content) {
    localStorage.setItem(path, content)
  },
  async move(path, to) {
    localStorage.setItem(to, localStorage.getItem(path) ?? '')
    localStorage.removeItem(path)
  },
}
