/*
 * Keeps text files on the phone so that a write cut short does not cost the old content: the new
 * text goes into a side file first, which then takes the target's place.
 */
import { Directory, File, Paths } from 'expo-file-system'
import { Platform } from 'react-native'
import type { Files } from './types'

const data =
  Platform.OS === 'ios'
    ? new Directory(Paths.document.parentDirectory, 'Library', 'Application Support')
    : new Directory(Paths.document, 'AppData')

/**
 * The side file of "a.json" is "a.json.new", in the same directory.
 */
const sideFile = (path: string): File => new File(`${path}.new`)

export const files: Files = {
  dataDirectory: data.uri.replace(/\/$/, ''),
  exists: async path => new File(path).exists,
  async read(path) {
    // A move first removes its target, so a complete side file without a target is the latest state.
    const file = [new File(path), sideFile(path)].find(({ exists }) => exists)
    return file?.text()
  },
  async write(path, content) {
    const side = sideFile(path)
    side.parentDirectory.create({ intermediates: true, idempotent: true })
    await side.write(content)
    // The old content is untouched until here, when the new one is complete.
    await side.move(new File(path), { overwrite: true })
  },
  async move(path, to) {
    await new File(path).move(new File(to), { overwrite: true })
  },
  async remove(path) {
    const file = new File(path)
    if (file.exists) file.delete()
  },
}
