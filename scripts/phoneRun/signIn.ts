/*
 * Walks a phone through signing in by number and SMS code.
 */
import type { Phone } from './Phone.ts'

/** On a phone whose tours have been seen. */
export const signInAgain = async (phone: Phone): Promise<void> => {
  await phone.tap('Sign in')
  await phone.tap('Sign in with phone number')
  await phone.tap('Accept')
  await phone.type('+', '+12025550101')
  await phone.tap('Sign in')
  await phone.type('SMS code', '1234')
}

/**
 * The first sign-in also brings up the “Location” screen of the tours, which is closed before the
 * caller goes on.
 */
export const signIn = async (phone: Phone): Promise<void> => {
  await signInAgain(phone)
  await phone.sees('Screen “Location”')
  await phone.tap('Close')
}
