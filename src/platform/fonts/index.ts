/*
 * Registers the application's font families on a phone, each with its faces and their weights, and
 * the icon font beside them.
 */
import { Inter_400Regular } from '@expo-google-fonts/inter/400Regular'
import { Inter_500Medium } from '@expo-google-fonts/inter/500Medium'
import { Inter_600SemiBold } from '@expo-google-fonts/inter/600SemiBold'
import { Inter_700Bold } from '@expo-google-fonts/inter/700Bold'
import { Ubuntu_400Regular } from '@expo-google-fonts/ubuntu/400Regular'
import { Ubuntu_500Medium } from '@expo-google-fonts/ubuntu/500Medium'
import { Ubuntu_700Bold } from '@expo-google-fonts/ubuntu/700Bold'
import { loadAsync } from 'expo-font'
import { appicons, type Face, families, weightOf } from './families'

/**
 * The type demands a file for each face, so a face added to Face does not compile until it has one
 * here.
 */
const files: Record<Face, number> = {
  inter400: Inter_400Regular,
  inter500: Inter_500Medium,
  inter600: Inter_600SemiBold,
  inter700: Inter_700Bold,
  ubuntu400: Ubuntu_400Regular,
  ubuntu500: Ubuntu_500Medium,
  ubuntu700: Ubuntu_700Bold,
}

let loading: Promise<void> | undefined

/** Asked for at start, the fonts come while the rest is built. One that fails must not keep the application closed. */
export const loadFonts = (): Promise<void> => {
  // Under a family, 'inter500' becomes its file with weight 500, taken from the end of the name.
  const definitions = Object.entries(families).map(([fontFamily, faces]) => ({
    fontFamily,
    fontDefinitions: faces.map(face => ({ path: files[face], weight: weightOf(face) })),
  }))
  // Later calls share the first promise. As a failure resolves it too, a failed load is not tried
  // again.
  loading ??= loadAsync([
    ...definitions,
    { fontFamily: 'appicons', fontDefinitions: [{ path: appicons, weight: 400 }] },
  ]).catch(() => undefined)
  return loading
}
