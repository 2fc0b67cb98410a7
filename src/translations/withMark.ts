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

/** A label and what it names: "Total: 7". The Chinese colon brings its own blank. */
export const withValue = (label: string, value: number | string): string =>
  `${withMark(label, ':')}${locale === 'zh' ? '' : ' '}${value}`

/** What a figure counts and in which unit: "lasted, h". */
export const withUnit = (text: string, unit: string): string => {
  if (locale === 'zh') return `${text}（${unit}）`
  return `${text}${locale === 'ar' ? '،' : ','} ${unit}`
}

/** One more of what was named before: "and Anna". The Arabic word touches what follows it. */
export const withAnd = (text: string): string =>
  `${strings('common.and')}${locale === 'ar' ? '' : ' '}${text}`
