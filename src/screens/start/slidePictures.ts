/*
 * Builds, once at load, the onboarding pictures of each language: an animated drawing for the
 * first slide and four bitmaps for the rest. The drawings share one street animation and differ in
 * the lettering layer laid over it; Arabic also gets the street mirrored. The slider picks a set
 * by the current locale.
 */
import type { ImageRequireSource } from 'react-native'
import lettering from '../../../assets/animations/onboarding_lettering.json'
import street from '../../../assets/animations/onboarding_street.json'
import type { VectorDrawing } from '../../platform/vectorAnimation/types'
import type { Language } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'

interface SlidePictures {
  first: VectorDrawing
  /**
   * In slide order from the second slide on. The slider reads index `at - 1`, so a swapped or
   * missing entry puts the wrong picture under a text.
   */
  others: readonly ImageRequireSource[]
}

/** The street of the first slide under the words of its shops. It turns with the direction of reading, they don't. */
const streetWith = (words: object, mirrored = false): VectorDrawing => {
  const layers = street.layers.map(layer => {
    // These layers are the imported objects themselves, shared between the languages, so they must
    // not be changed in place.
    if (!mirrored) return layer
    const [width = 0, height = 0] = layer.ks.s.k
    // A negative horizontal scale flips the layer about its origin, and the shift by `street.w`
    // brings it back into view. With a street 400 wide, a scale of 100 and an anchor at 0, a point
    // at x = 100 lands at 400 - 100 = 300. The layer's own position is replaced, and `a: 0` marks
    // both values as not animated.
    return { ...layer, ks: { ...layer.ks, p: { a: 0, k: [street.w, 0] }, s: { a: 0, k: [-width, height] } } }
  })
  // Lottie draws earlier layers over later ones, so the words have to come first. Assigning into a
  // new object leaves the imported `street` as it was.
  return Object.assign({}, street, { layers: [words, ...layers] })
}

const en: SlidePictures = {
  first: streetWith(lettering.en),
  others: [
    ImageAssets.onboarding_en_slide2,
    ImageAssets.onboarding_en_slide3,
    ImageAssets.onboarding_en_slide4,
    ImageAssets.onboarding_en_slide5,
  ],
}
const ru: SlidePictures = {
  first: streetWith(lettering.ru),
  others: [
    ImageAssets.onboarding_ru_slide2,
    ImageAssets.onboarding_ru_slide3,
    ImageAssets.onboarding_ru_slide4,
    ImageAssets.onboarding_ru_slide5,
  ],
}
const ar: SlidePictures = {
  first: streetWith(lettering.ar, true),
  others: [
    ImageAssets.onboarding_ar_slide2,
    ImageAssets.onboarding_ar_slide3,
    ImageAssets.onboarding_ar_slide4,
    ImageAssets.onboarding_ar_slide5,
  ],
}
const fr: SlidePictures = {
  first: streetWith(lettering.fr),
  others: [
    ImageAssets.onboarding_fr_slide2,
    ImageAssets.onboarding_fr_slide3,
    ImageAssets.onboarding_fr_slide4,
    ImageAssets.onboarding_fr_slide5,
  ],
}
const tr: SlidePictures = {
  first: streetWith(lettering.tr),
  others: [
    ImageAssets.onboarding_tr_slide2,
    ImageAssets.onboarding_tr_slide3,
    ImageAssets.onboarding_tr_slide4,
    ImageAssets.onboarding_tr_slide5,
  ],
}
const zh: SlidePictures = {
  first: streetWith(lettering.zh),
  others: [
    ImageAssets.onboarding_zh_slide2,
    ImageAssets.onboarding_zh_slide3,
    ImageAssets.onboarding_zh_slide4,
    ImageAssets.onboarding_zh_slide5,
  ],
}

/** They hold words, so each language has its own. */
export const slidePictures: Record<Language, SlidePictures> = { en, ru, ar, fr, tr, zh }
