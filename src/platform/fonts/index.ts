import { Inter_400Regular } from '@expo-google-fonts/inter/400Regular'
import { Inter_500Medium } from '@expo-google-fonts/inter/500Medium'
import { Inter_600SemiBold } from '@expo-google-fonts/inter/600SemiBold'
import { Inter_700Bold } from '@expo-google-fonts/inter/700Bold'
import { Ubuntu_400Regular } from '@expo-google-fonts/ubuntu/400Regular'
import { Ubuntu_500Medium } from '@expo-google-fonts/ubuntu/500Medium'
import { Ubuntu_700Bold } from '@expo-google-fonts/ubuntu/700Bold'
import { type FontFaceDefinition, loadAsync } from 'expo-font'
import { useEffect, useState } from 'react'
import { Theme } from '../../utils/theme'

const family = (fontFamily: string, ...fontDefinitions: FontFaceDefinition[]) => ({
  fontFamily,
  fontDefinitions,
})

const inter: FontFaceDefinition[] = [
  { path: Inter_400Regular, weight: 400 },
  { path: Inter_500Medium, weight: 500 },
  { path: Inter_600SemiBold, weight: 600 },
  { path: Inter_700Bold, weight: 700 },
]

/** A style may ask any family for a heavier weight, so each holds the faces that it is asked for. */
const families = [
  family(Theme.fontFamilyInter, ...inter),
  family(Theme.fontFamilyRegular, ...inter),
  family(
    Theme.fontFamilyButton,
    { path: Ubuntu_400Regular, weight: 400 },
    { path: Ubuntu_500Medium, weight: 500 },
    { path: Ubuntu_700Bold, weight: 700 },
  ),
  family(
    Theme.fontFamilyMedium,
    { path: Ubuntu_500Medium, weight: 500 },
    { path: Ubuntu_700Bold, weight: 700 },
  ),
  family(Theme.fontFamilyBold, { path: Ubuntu_700Bold, weight: 700 }),
  family('appicons', { path: require('../../../assets/fonts/appicons.ttf'), weight: 400 }),
]

let loading: Promise<void> | undefined

/** Asked for at start, the fonts come while the rest is built. One that fails must not keep the application closed. */
export const loadFonts = (): Promise<void> => {
  loading ??= loadAsync(families).catch(() => undefined)
  return loading
}

/** Whether text can be drawn. */
export const useFontsReady = (): boolean => {
  const [ready, setReady] = useState(false)
  useEffect(() => void loadFonts().then(() => setReady(true)), [])
  return ready
}
