import { ar } from './ar/ar'
import { en } from './en/en'
import { fr } from './fr/fr'
import { ru } from './ru/ru'
import { tr } from './tr/tr'
import { zh } from './zh/zh'

/** The interface languages, each loaded when it is read. */
export const AVAILABLE_LANGS = {
  get ar() {
    return ar
  },
  get en() {
    return en
  },
  get ru() {
    return ru
  },
  get zh() {
    return zh
  },
  get fr() {
    return fr
  },
  get tr() {
    return tr
  },
}
export type Language = keyof typeof AVAILABLE_LANGS

/** Runs what reads the texts of a language, as soon as they are there. A phone has them all. */
export const withTexts = (_language: Language, run: () => void): void => run()
