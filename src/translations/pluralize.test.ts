import { afterAll, expect, test } from 'vitest'
import { AVAILABLE_LANGS, type Language, setI18nConfig } from '.'
import { Pluralize } from './pluralize'

afterAll(() => setI18nConfig(['en']))

const NUMBERS = [...Array(1201).keys(), 10_000, 10_011, 20_002, 1_000_001]

test.each(Object.keys(AVAILABLE_LANGS) as Language[])('in "%s" every number takes its form', language => {
  setI18nConfig([language])
  const rules = new Intl.PluralRules(language)
  const expected = (count: number): string => {
    const category = rules.select(count)
    if (category === 'one' || category === 'few') return category
    // Beside a number Arabic has no fourth form.
    return language === 'ar' && category !== 'many' ? 'one' : 'many'
  }
  const wrong = NUMBERS.filter(count => Pluralize(count, 'one', 'few', 'many') !== expected(count))
  expect(wrong).toEqual([])
})

test.each([
  [1.7, 'one'],
  [-2, 'few'],
  [-11, 'many'],
  [Number.NaN, 'many'],
  [Number.POSITIVE_INFINITY, 'many'],
])('%d counts as the whole number before its fraction, without its sign: %s', (count, form) => {
  setI18nConfig(['ru'])
  expect(Pluralize(count, 'one', 'few', 'many')).toBe(form)
})
