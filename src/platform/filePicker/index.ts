/*
 * Lets the user pick one file and describes it, with a general type where the system knows none.
 */
import { File } from 'expo-file-system'
import type { PickFile } from './types'

export const pickFile: PickFile = async () => {
  const { result: file } = await File.pickFileAsync()
  return file
    ? {
        url: file.uri,
        filename: file.name,
        mime: file.type || 'application/octet-stream',
        size: file.size,
      }
    : undefined
}
