/*
 * Checks how a phone number is regrouped while it is typed, and when its groups are left alone.
 */
import { expect, test } from 'vitest'
import { formatPhoneAsTyped } from './phoneNumber'

// `before` is what the field showed until now. One character more or less inside it keeps the
// blanks as typed, though an Arabic digit still becomes a Latin one. A change at the very end, or
// a missing plus, groups the number anew.
test.each([
  { typed: '', shown: '+', what: 'nothing' },
  { typed: '12025550101', shown: '+1 202 555 0101', what: 'digits alone' },
  { typed: '++1 (202) 555-0101', shown: '+1 202 555 0101', what: 'a number pasted after the plus' },
  { typed: '+٩٧١٥٠١٢٣٤٥٦٧', shown: '+971 50 123 4567', what: 'the digits of an Arabic keyboard' },
  { typed: '+1 202555 01', before: '+1 202 555 01', shown: '+1 202555 01', what: 'a blank erased inside' },
  { typed: '+1 2025٤55 01', before: '+1 202555 01', shown: '+1 2025455 01', what: 'a digit added inside' },
  { typed: '1 202 555', before: '+1 202 555', shown: '+1 202 555', what: 'an erased plus' },
  { typed: '+1 202 55', before: '+1 202 555', shown: '+1 202 55', what: 'the last digit erased' },
])('$what: "$typed" reads $shown', ({ typed, before, shown }) => {
  expect(formatPhoneAsTyped(typed, before)).toBe(shown)
})
