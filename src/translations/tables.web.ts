import { loadPiece } from '../platform/loadPiece'
import { en } from './en/en'
import type { Language } from './tables'

type Table = typeof en

// Development builds tell their pieces apart by the names of the files alone: several called `index` become one.
const others: Record<Exclude<Language, 'en'>, () => Promise<Table>> = {
  ar: async () => (await import('./ar/ar')).ar,
  fr: async () => (await import('./fr/fr')).fr,
  ru: async () => (await import('./ru/ru')).ru,
  tr: async () => (await import('./tr/tr')).tr,
  zh: async () => (await import('./zh/zh')).zh,
}

const none: Table = new Map()

/** A browser loads the one language that is read. */
export const AVAILABLE_LANGS: Record<Language, Table> = {
  get en() {
    return en
  },
  ar: none,
  fr: none,
  ru: none,
  tr: none,
  zh: none,
}

export const withTexts = (language: Language, run: () => void): void => {
  if (language === 'en') run()
  else
    void loadPiece(others[language]).then(texts => {
      AVAILABLE_LANGS[language] = texts
      run()
    })
}
