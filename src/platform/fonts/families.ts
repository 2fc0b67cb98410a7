import { Inter_400Regular } from '@expo-google-fonts/inter/400Regular'
import { Inter_500Medium } from '@expo-google-fonts/inter/500Medium'
import { Inter_600SemiBold } from '@expo-google-fonts/inter/600SemiBold'
import { Inter_700Bold } from '@expo-google-fonts/inter/700Bold'
import { Ubuntu_400Regular } from '@expo-google-fonts/ubuntu/400Regular'
import { Ubuntu_500Medium } from '@expo-google-fonts/ubuntu/500Medium'
import { Ubuntu_700Bold } from '@expo-google-fonts/ubuntu/700Bold'
import { Theme } from '../../utils/theme'

const inter = [
  { path: Inter_400Regular, weight: 400 },
  { path: Inter_500Medium, weight: 500 },
  { path: Inter_600SemiBold, weight: 600 },
  { path: Inter_700Bold, weight: 700 },
]

/** A style may ask any family for a heavier weight, so each holds the faces that it is asked for. */
export const families: { fontFamily: string; fontDefinitions: { path: string; weight: number }[] }[] = [
  { fontFamily: Theme.fontFamilyInter, fontDefinitions: inter },
  { fontFamily: Theme.fontFamilyRegular, fontDefinitions: inter },
  {
    fontFamily: Theme.fontFamilyButton,
    fontDefinitions: [
      { path: Ubuntu_400Regular, weight: 400 },
      { path: Ubuntu_500Medium, weight: 500 },
      { path: Ubuntu_700Bold, weight: 700 },
    ],
  },
  {
    fontFamily: Theme.fontFamilyMedium,
    fontDefinitions: [
      { path: Ubuntu_500Medium, weight: 500 },
      { path: Ubuntu_700Bold, weight: 700 },
    ],
  },
  { fontFamily: Theme.fontFamilyBold, fontDefinitions: [{ path: Ubuntu_700Bold, weight: 700 }] },
  {
    fontFamily: 'appicons',
    fontDefinitions: [{ path: require('../../../assets/fonts/appicons.ttf'), weight: 400 }],
  },
]
