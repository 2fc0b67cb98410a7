import { expect, test } from 'vitest'
import { AVAILABLE_LANGS } from '.'
import absentTexts from './absentTexts.json'
import { en } from './en'
import type { Texts } from './Texts'

/** The texts that a language leaves to English. One that is not named here has them all. */
const absent: Record<string, string[]> = absentTexts

const placeholders = (text = ''): string => (text.match(/{{.*?}}/g) ?? []).sort().join()

const { en: _, ...translations } = AVAILABLE_LANGS

for (const [language, texts] of Object.entries<Texts>(translations)) {
  const keys = new Set(Object.keys(texts))

  test(`"${language}" has the texts that it should, and no others`, () => {
    const expected = new Set(Object.keys(en)).difference(new Set(absent[language]))
    expect([...keys.symmetricDifference(expected)]).toEqual([])
  })

  test(`"${language}" has no empty text, and the placeholders of the English ones`, () => {
    const spoilt = Object.entries(texts).filter(
      ([key, text]) => !text.trim() || placeholders(text) !== placeholders(en[key]),
    )
    expect(spoilt).toEqual([])
  })
}
