/*
 * Checks `Pluralize` twice: against the platform's `Intl.PluralRules` in every interface language,
 * then through `strings` with the real Arabic and Russian nouns. Each test sets the language
 * first, because both functions read it from shared module state.
 */
import { afterAll, expect, test } from 'vitest'
import { AVAILABLE_LANGS, type Language, setI18nConfig, strings } from '.'
import './everyLanguageForTests'
import { Pluralize } from './pluralize'

afterAll(() => setI18nConfig(['en']))

/**
 * The run from 0 to 1200 meets all endings of two digits, also behind hundreds and a thousand. The
 * larger numbers repeat the tricky ones: 10,011 ends in 1 but takes "many" in Russian.
 */
const NUMBERS = [...Array(1201).keys(), 10_000, 10_011, 20_002, 1_000_001]

test.each(Object.keys(AVAILABLE_LANGS) as Language[])('in "%s" every number takes its form', language => {
  setI18nConfig([language])
  const rules = new Intl.PluralRules(language)
  // Folds the categories of `Intl` into three forms. In Arabic, 0, 2 and 100 are "zero", "two" and
  // "other" there, and all become "one" here.
  const expected = (count: number): string => {
    const category = rules.select(count)
    if (category === 'one' || category === 'few') return category
    // Beside a number Arabic has no fourth form.
    return language === 'ar' && category !== 'many' ? 'one' : 'many'
  }
  const wrong = NUMBERS.filter(count => Pluralize(count, 'one', 'few', 'many') !== expected(count))
  expect(wrong).toEqual([])
})

// Russian tells all three forms apart: 1.7 is cut to 1, not rounded to 2. NaN and infinity leave
// no remainder to compare, so they fall through to "many".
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

type Forms = readonly [one: string, few: string, many: string]
const member: Forms = ['common.member.one', 'common.member.few', 'common.member.other']
const subscriber: Forms = ['common.subscriber.one', 'common.subscriber.few', 'common.subscriber.other']
/**
 * These nouns keep their "few" form under ".many" and their "many" form under ".other".
 */
const family = (noun: string): Forms => [`${noun}.one`, `${noun}.many`, `${noun}.other`]
const [favorite, point] = [family('common.favorite'), family('advertising.point')]
const [profile, business] = [family('advertising.profile'), family('advertising.business')]

/** Which of the three forms below each number takes. */
const COUNTS = {
  ar: [
    [0, 1, 2, 100, 101, 102, 1000],
    [3, 10, 103],
    [11, 21, 28, 111],
  ],
  ru: [
    [1, 21, 101],
    [2, 3, 102, 103],
    [0, 10, 11, 28, 100, 111, 1000],
  ],
}

test.each<[keyof typeof COUNTS, keys: Forms, nouns: Forms]>([
  ['ar', member, ['عضو', 'أعضاء', 'عضوًا']],
  ['ar', subscriber, ['مشترك', 'مشتركين', 'مشتركًا']],
  ['ar', favorite, ['اشتراك', 'اشتراكات', 'اشتراكًا']],
  ['ar', point, ['نقطة', 'نقاط', 'نقطة']],
  ['ar', profile, ['ملف شخصي', 'ملفات شخصية', 'ملفًا شخصيًا']],
  ['ar', business, ['نشاط تجاري', 'أنشطة تجارية', 'نشاطًا تجاريًا']],
  ['ru', member, ['Участник', 'участника', 'участников']],
  ['ru', subscriber, ['подписчик', 'подписчика', 'подписчиков']],
  ['ru', favorite, ['подписка', 'подписки', 'подписок']],
  ['ru', point, ['балл', 'балла', 'баллов']],
  ['ru', profile, ['профиль', 'профиля', 'профилей']],
  ['ru', business, ['бизнес', 'бизнеса', 'бизнесов']],
])('in "%s" the noun of %j follows its number', (language, keys, nouns) => {
  setI18nConfig([language])
  const read = COUNTS[language].map(
    counts => new Set(counts.map(count => strings(Pluralize(count, ...keys)))),
  )
  // A set of one noun proves that all numbers of a row share it.
  expect(read).toEqual(nouns.map(noun => new Set([noun])))
})
