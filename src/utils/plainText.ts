import { locale } from '../translations'

/** What letters bear above, below or beside them, in Latin, Cyrillic and Arabic. */
const MARKS = /[\u0300-\u036f\u064b-\u065f]/g
const isAscii = (text: string): boolean => !/[^\0-\x7f]/.test(text)

/** A text as it is compared in a search. Whoever types quickly leaves out capitals, accents and dots. */
export const plainText = (text: string): string => {
  const lower = text.toLocaleLowerCase(locale)
  return isAscii(lower) ? lower : lower.normalize('NFD').replace(MARKS, '').replaceAll('ı', 'i')
}
