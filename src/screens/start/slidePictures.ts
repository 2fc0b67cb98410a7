import type { ImageRequireSource } from 'react-native'
import arabic from '../../../assets/animations/onboarding_ar.json'
import english from '../../../assets/animations/onboarding_en.json'
import russian from '../../../assets/animations/onboarding_ru.json'
import type { VectorDrawing } from '../../platform/vectorAnimation/types'
import type { Language } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'

interface SlidePictures {
  first: VectorDrawing
  others: readonly ImageRequireSource[]
}

const en: SlidePictures = {
  first: english,
  others: [
    ImageAssets.onboarding_en_slide2,
    ImageAssets.onboarding_en_slide3,
    ImageAssets.onboarding_en_slide4,
    ImageAssets.onboarding_en_slide5,
  ],
}
const ru: SlidePictures = {
  first: russian,
  others: [
    ImageAssets.onboarding_ru_slide2,
    ImageAssets.onboarding_ru_slide3,
    ImageAssets.onboarding_ru_slide4,
    ImageAssets.onboarding_ru_slide5,
  ],
}
const ar: SlidePictures = {
  first: arabic,
  others: [
    ImageAssets.onboarding_ar_slide2,
    ImageAssets.onboarding_ar_slide3,
    ImageAssets.onboarding_ar_slide4,
    ImageAssets.onboarding_ar_slide5,
  ],
}

/** They hold words, so each language has its own. */
export const slidePictures: Record<Language, SlidePictures> = { en, ru, ar, zh: en, fr: en, tr: en }
