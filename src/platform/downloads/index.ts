import { uuid } from 'expo'
import { Directory, File, Paths } from 'expo-file-system'
import { Platform } from 'react-native'
import type { DownloadFile } from './types'

/** On Android the share sheet closes before the application that the user chose has read the file. */
const GRACE = Platform.OS === 'android' ? 60_000 : 0

export const downloadFile: DownloadFile = async (address, name) => {
  const folder = new Directory(Paths.cache, 'downloads', uuid.v4())
  folder.create({ intermediates: true })
  try {
    const { uri } = await File.downloadFileAsync(address, new File(folder, name))
    return { url: uri, remove: () => void setTimeout(() => folder.delete(), GRACE) }
  } catch (error) {
    folder.delete()
    throw error
  }
}
