import assert from 'node:assert/strict'
import type { Phone } from './Phone.ts'

/** The layout follows the language that the application speaks, whatever the phone's own is. */
export const directions = async (phone: Phone): Promise<void> => {
  phone.language = 'he-IL'
  await phone.start()
  await phone.tap('Sign in')
  await phone.tap('Sign in with phone number')
  await phone.sees('Accept')
  assert.equal(phone.directions(), 'ltr', 'English on a phone in Hebrew')

  phone.language = 'ar-EG'
  await phone.start()
  await phone.until('read anything', () => phone.read())
  assert.equal(phone.directions(), 'rtl', 'Arabic')
}
