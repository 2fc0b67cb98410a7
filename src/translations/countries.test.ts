/*
 * Pins down how a phone is shown for a country and how a country is looked up. Both go by the
 * exact code, so a lower-case code finds no country and leaves the phone unformatted.
 */
import { expect, test } from 'vitest'
import { getCountry, getFormattedPhone } from './countries'

// Places without a digit show as `_`, so '+7123' becomes '+7 (123) ___-__-__'. The dial code is
// taken out wherever it stands ('123+7456' leaves 123456), while a space in the input fills a
// place like a digit.
test.each([
  ['RU', '+71234567890', '+7 (123) 456-78-90'],
  ['US', '+11234567890', '+1 (123) 456-7890'],
  ['TR', '+901234567890', '+90 (123) 456 7890'],
  ['RU', '+7123', '+7 (123) ___-__-__'],
  ['KZ', '+71234567890', '+7 1 (234) 567 890_'],
  ['AS', '+16841234567', '+1684 (123) 456-7___'],
  ['NL', '+31123456789', '+31 123456789'],
  ['NC', '+687123456', '+687 12.34.56'],
  ['RU', '+7 123 456', '+7 ( 12) 3 4-56-__'],
  ['RU', '123+7456', '+7 (123) 456-__-__'],
  ['ru', '+71234567890', '+71234567890'],
  ['RU', '', ''],
])('in %s the phone %j reads %j', (code, phone, shown) => {
  expect(getFormattedPhone(code, phone)).toBe(shown)
})

test('a country is found by its exact code', () => {
  expect(getCountry('GB')).toMatchObject({ code: 'GB', dialCode: '+44', flag: '🇬🇧', en: 'United Kingdom' })
  // 'DO' is in the right case but has no entry, and gives null just like a wrong or empty code.
  expect([getCountry('gb'), getCountry('DO'), getCountry('')]).toEqual([null, null, null])
})
