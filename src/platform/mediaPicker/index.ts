import { launchImageLibraryAsync } from 'expo-image-picker'

/** The address of the picture that the user chose, or nothing. */
export const pickPicture = async (): Promise<string | undefined> => {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: ['images'] })
  return assets?.[0]?.uri
}
