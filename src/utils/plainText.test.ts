/*
 * Checks that a name and what somebody types for it become the same text in each interface
 * language.
 */
import { afterEach, expect, test } from 'vitest'
import { setI18nConfig } from '../translations'
import { plainText } from './plainText'

// The language is shared by the whole module, so each test hands it back as English.
afterEach(() => setI18nConfig(['en']))

// The Turkish name is tried in two languages because the result must not depend on the one that is
// set.
test.each([
  ['fr', 'Élodie', 'elodie'],
  ['tr', 'İpek Işık', 'IPEK ISIK'],
  ['en', 'İpek Işık', 'ipek isik'],
  ['ru', 'Алёна', 'алена'],
  ['ar', 'مُحَمَّد', 'محمد'],
  ['zh', '李娜', '李娜'],
])('in "%s" somebody finds %s who types %s', (language, name, typed) => {
  setI18nConfig([language])
  expect(plainText(name)).toBe(plainText(typed))
})
