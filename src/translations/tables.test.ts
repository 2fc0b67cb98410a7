/*
 * Holds every language against the English table, with tests made per language, so that a failure
 * names the one at fault.
 */
import { expect, test } from 'vitest'
import './everyLanguageForTests'
import { AVAILABLE_LANGS } from '.'
import { en } from './en/en'

/**
 * Sorted, because a translation may order its words differently: "{{b}} {{a}}" equals "{{a}}
 * {{b}}".
 */
const placeholders = (text = ''): string => (text.match(/{{.*?}}/g) ?? []).sort().join()

for (const [language, texts] of Object.entries(AVAILABLE_LANGS)) {
  test(`"${language}" has the keys of English, and no others`, () => {
    const keys = new Set(texts.keys())
    // The symmetric difference lists missing and surplus keys alike.
    expect([...keys.symmetricDifference(new Set(en.keys()))]).toEqual([])
  })

  test(`"${language}" has no empty text, no blanks at the end of a line, and the placeholders of the English ones`, () => {
    const spoilt = [...texts].filter(
      ([key, text]) => !text || /^\s|\s$| \n/.test(text) || placeholders(text) !== placeholders(en.get(key)),
    )
    expect(spoilt).toEqual([])
  })
}
