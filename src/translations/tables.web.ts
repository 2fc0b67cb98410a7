import { loadPiece } from '../platform/loadPiece'
import { en } from './en'
import type { Language } from './tables'

type Table = typeof en

const others: Record<Exclude<Language, 'en'>, () => Promise<Table>> = {
  ar: async () => (await import('./ar')).ar,
  fr: async () => (await import('./fr')).fr,
  ru: async () => (await import('./ru')).ru,
  tr: async () => (await import('./tr')).tr,
  zh: async () => (await import('./zh')).zh,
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
