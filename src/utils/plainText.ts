/** What letters bear above, below or beside them, in Latin, Cyrillic and Arabic. */
const MARKS = /[\u0300-\u036f\u064b-\u065f]/g
const isAscii = (text: string): boolean => !/[^\0-\x7f]/.test(text)

/**
 * A text as it is compared in a search. Whoever types quickly leaves out capitals, accents and dots, so no language
 * needs small letters of its own. Phones take long to find those, and a search asks for thousands.
 */
export const plainText = (text: string): string => {
  const lower = text.toLowerCase()
  return isAscii(lower) ? lower : lower.normalize('NFD').replace(MARKS, '').replaceAll('ı', 'i')
}
