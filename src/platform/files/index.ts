import { Directory, File, Paths } from 'expo-file-system'
import type { Files } from './types'

export const files: Files = {
  dataDirectory: `${Paths.document.uri.replace(/\/$/, '')}/AppData`,
  async read(path) {
    const file = new File(path)
    return file.exists ? file.text() : undefined
  },
  async write(path, content) {
    const target = new File(path)
    new Directory(target.parentDirectory).create({ intermediates: true, idempotent: true })
    target.write(content)
  },
}
