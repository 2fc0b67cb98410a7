import { preferredLanguages, setPageLanguage } from '../platform/locale'
import { AVAILABLE_LANGS, type Language } from './tables'

export { AVAILABLE_LANGS, type Language, withTexts } from './tables'

/** The interface language and its direction, settled at start-up: read them when needed, keep no copy. */
export let locale: Language = 'en'
export let isRTL = false

let texts: ReadonlyMap<string, string> | undefined

const isAvailable = (code: string): code is Language => Object.hasOwn(AVAILABLE_LANGS, code)

/** The first of the user's languages that we speak, whatever its region or script, or English. */
export const findBestAvailableLanguage = (languages = preferredLanguages()): Language => {
  const codes = languages.map(tag => tag.toLowerCase().replace(/[-_].*/, ''))
  locale = codes.find(isAvailable) ?? 'en'
  return locale
}

/** Chooses the interface language, once, before anything is translated. */
export const setI18nConfig = (languages = preferredLanguages()): void => {
  const language = findBestAvailableLanguage(languages)
  isRTL = language === 'ar'
  texts = AVAILABLE_LANGS[language]
  setPageLanguage(language, isRTL)
}

/**
 * The text of a key in the interface language; an unknown key shows as itself. Before the language is chosen
 * there is no text, so call it while drawing or acting, never while a module loads.
 */
export const strings = (key: string): string => (texts ? (texts.get(key) ?? key) : '')
