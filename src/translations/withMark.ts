import { type Language, locale } from '.'

type Mark = ':' | '?'

/** How some languages write what others put right behind a word. */
const marks: Partial<Record<Language, Partial<Record<Mark, string>>>> = {
  ar: { '?': '؟' },
  fr: { ':': '\u00a0:', '?': '\u00a0?' },
  zh: { ':': '：', '?': '？' },
}

/** A translated text that becomes a question, or stands before what it names. */
export const withMark = (text: string, mark: Mark): string => `${text}${marks[locale]?.[mark] ?? mark}`
