import { type Language, locale, strings } from '.'

type Mark = ':' | '?'

/** How some languages write what others put right behind a word. */
const marks: Partial<Record<Language, Partial<Record<Mark, string>>>> = {
  ar: { '?': '؟' },
  fr: { ':': '\u00a0:', '?': '\u00a0?' },
  zh: { ':': '：', '?': '？' },
}

/** A translated text that becomes a question, or stands before what it names. */
export const withMark = (text: string, mark: Mark): string => `${text}${marks[locale]?.[mark] ?? mark}`

/** A text and what it leads to. Chinese colons and quotes bring their own blank. */
export const followedBy = (text: string, rest: number | string): string => {
  const isWide = locale === 'zh' && (text.endsWith('：') || String(rest).startsWith('“'))
  return `${text}${isWide ? '' : ' '}${rest}`
}

/** A label and what it names: "Total: 7". */
export const withValue = (label: string, value: number | string): string =>
  followedBy(withMark(label, ':'), value)

const commas: Partial<Record<Language, string>> = { ar: '، ', zh: '、' }

/** Several things one after the other: "name, address". */
export const listed = (...texts: string[]): string => texts.join(commas[locale] ?? ', ')

/** What a figure counts and in which unit: "lasted, h". */
export const withUnit = (text: string, unit: string): string =>
  locale === 'zh' ? `${text}（${unit}）` : listed(text, unit)

/** One more of what was named before: "and Anna". The Arabic word touches what follows it. */
export const withAnd = (text: string): string =>
  `${strings('common.and')}${locale === 'ar' ? '' : ' '}${text}`
