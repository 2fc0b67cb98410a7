/*
 * Opens the share sheet with the file if there is one; its text is then left out.
 */
import { shareAsync } from 'expo-sharing'
import { Share } from 'react-native'
import type { OpenShareSheet } from './types'

export const openShareSheet: OpenShareSheet = async ({ text, file }) => {
  if (file) await shareAsync(file.uri, { mimeType: file.type })
  else await Share.share({ message: text ?? '' })
}
