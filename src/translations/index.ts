import { en } from './en'

export const locale = 'en'
export const isRTL = false

export const setI18nConfig = (): void => {}

/** The text of a key in the interface language. */
export const strings = (key: string): string => en[key] ?? key
