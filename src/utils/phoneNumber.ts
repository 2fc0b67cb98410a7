import { AsYouType, parseDigits } from 'libphonenumber-js'
import { strings } from '../translations'

/** What every phone number begins with; alone it stands for no number. */
export const PHONE_DEFAULT_VALUE = '+'

/** Whether a single character has come or gone before the end. */
const isEditedInside = (text: string, before: string): boolean => {
  const [shorter, longer] = text.length < before.length ? [text, before] : [before, text]
  const at = [...longer].findIndex((character, place) => character !== shorter[place])
  return at < shorter.length && longer.slice(0, at) + longer.slice(at + 1) === shorter
}

/**
 * An international number, its digits grouped as in the country that they lead to. While the user mends it
 * from inside the groups stay as they are: new ones would carry the caret away.
 */
export const formatPhoneAsTyped = (text: string, before = ''): string =>
  text.startsWith(PHONE_DEFAULT_VALUE) && isEditedInside(text, before)
    ? text.replace(/(?!^)[^ ]/g, character => parseDigits(character))
    : new AsYouType().input(PHONE_DEFAULT_VALUE + parseDigits(text))

export const validatePhone = (phone: string): string | undefined =>
  phone === '' || phone === PHONE_DEFAULT_VALUE ? strings('verification.require.error') : undefined

/** As the server knows it. */
export const unmaskedPhone = (phone: string): string => phone.replace(/\s/g, '')
