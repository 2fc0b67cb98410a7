import { locale } from '../translations'

/** In the letters of the interface language: a Turkish "i" keeps its dot. */
export const capitalizeFirstLetter = (text: string): string =>
  text.charAt(0).toLocaleUpperCase(locale) + text.slice(1)
