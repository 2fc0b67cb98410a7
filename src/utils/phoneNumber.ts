import { AsYouType, parseDigits } from 'libphonenumber-js'
import { strings } from '../translations'

/** What every phone number begins with; alone it stands for no number. */
export const PHONE_DEFAULT_VALUE = '+'

/**
 * An international number, its digits grouped as in the country that they lead to. A blank that the user has
 * erased would only come back, so the digit before it goes in its place.
 */
export const formatPhoneAsTyped = (text: string, before = ''): string => {
  const at = [...before].findIndex((character, place) => character !== text[place])
  const erasedBlank = before[at] === ' ' && text === before.slice(0, at) + before.slice(at + 1)
  const typed = erasedBlank ? text.slice(0, at - 1) + text.slice(at) : text
  return new AsYouType().input(PHONE_DEFAULT_VALUE + parseDigits(typed))
}

export const validatePhone = (phone: string): string | undefined =>
  phone === '' || phone === PHONE_DEFAULT_VALUE ? strings('verification.require.error') : undefined

/** As the server knows it. */
export const unmaskedPhone = (phone: string): string => phone.replace(/\s/g, '')
