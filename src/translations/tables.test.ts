import { expect, test } from 'vitest'
import { AVAILABLE_LANGS } from '.'
import { en } from './en'
import type { Texts } from './Texts'

const placeholders = (text = ''): string => (text.match(/{{.*?}}/g) ?? []).sort().join()

for (const [language, texts] of Object.entries<Texts>(AVAILABLE_LANGS)) {
  test(`"${language}" has the keys of English, and no others`, () => {
    const keys = new Set(Object.keys(texts))
    expect([...keys.symmetricDifference(new Set(Object.keys(en)))]).toEqual([])
  })

  test(`"${language}" has no empty text, no blanks at the end of a line, and the placeholders of the English ones`, () => {
    const spoilt = Object.entries(texts).filter(
      ([key, text]) => !text || /^\s|\s$| \n/.test(text) || placeholders(text) !== placeholders(en[key]),
    )
    expect(spoilt).toEqual([])
  })
}
