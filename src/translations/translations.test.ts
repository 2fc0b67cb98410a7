/*
 * Checks how the interface language is chosen, how keys are looked up and how each language
 * punctuates composed texts. The language is module state that outlives a test, so English is put
 * back after each one.
 */
import { afterEach, expect, test, vi } from 'vitest'
import './everyLanguageForTests'
import { findBestAvailableLanguage, isRTL, locale, setI18nConfig, strings } from '.'
import { quoted } from './quoted'
import { followedBy, listed, withAnd, withMark, withUnit, withValue } from './withMark'

afterEach(() => setI18nConfig(['en']))

// Region and script are dropped, with a hyphen or an underscore, and the user's order decides.
// "constructor" is a property that every object inherits, so it must not pass for a language.
test.each([
  [['de', 'ru'], 'ru', false],
  [['en-GB', 'ru'], 'en', false],
  [['ar-EG', 'fr'], 'ar', true],
  [['zh-Hant-TW'], 'zh', false],
  [['tr_TR'], 'tr', false],
  [['de', 'constructor'], 'en', false],
  [[], 'en', false],
])('for a user who prefers %j the interface speaks %s', (preferred, language, rightToLeft) => {
  setI18nConfig(preferred)
  expect([locale, isRTL]).toEqual([language, rightToLeft])
  expect(findBestAvailableLanguage(preferred)).toBe(language)
})

test('keys match letter for letter, and an unknown one shows as itself', () => {
  expect(strings('common.cancel')).toBe('Cancel')
  // A blank at the end makes another key; lookups do not trim.
  expect(strings('people.top')).not.toBe(strings('people.top '))
  expect(strings('invitation.share')).toBe('invitation.share')
  expect(strings('constructor')).toBe('constructor')
})

// The blanks differ too: French puts no-break ones before its marks and inside its quotes, Chinese
// drops the one before “.
test.each([
  ['en', 'Total: 7', 'Delete post?', 'Total “Oak”', 'and 7', 'Total, h', 'A, B'],
  [
    'fr',
    'Total\u00a0: 7',
    'Supprimer la publication\u00a0?',
    'Total «\u00a0Oak\u00a0»',
    'et 7',
    'Total, h',
    'A, B',
  ],
  ['ar', 'المجموع: 7', 'حذف المنشور؟', 'المجموع «Oak»', 'و7', 'المجموع، h', 'A، B'],
  ['zh', '总计：7', '删除帖子？', '总计“Oak”', '和 7', '总计（h）', 'A、B'],
])('"%s" has marks of its own: %s %s %s %s %s %s', (language, total, question, name, and, unit, list) => {
  setI18nConfig([language])
  expect(withValue(strings('common.total'), 7)).toBe(total)
  expect(withMark(strings('post.delete'), '?')).toBe(question)
  expect(followedBy(strings('common.total'), quoted('Oak'))).toBe(name)
  expect(withAnd('7')).toBe(and)
  expect(withUnit(strings('common.total'), 'h')).toBe(unit)
  expect(listed('A', 'B')).toBe(list)
})

test('before the language is chosen there is no text, so that nobody keeps one in the wrong language', async () => {
  // The module imported above already has a language; only a fresh copy is still without one.
  vi.resetModules()
  const early = await import('.')
  expect(early.strings('common.cancel')).toBe('')
})
