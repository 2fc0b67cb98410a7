import { type Language, locale } from '.'

/** How some languages quote what others put between “ and ”. */
const quotes: Partial<Record<Language, readonly [string, string]>> = {
  ar: ['«', '»'],
  fr: ['«\u00a0', '\u00a0»'],
  ru: ['«', '»'],
}

/** A name within a translated text. */
export const quoted = (name: string): string => {
  const [before, after] = quotes[locale] ?? ['“', '”']
  return `${before}${name}${after}`
}
