/*
 * Plays a sign-out without a network and checks what stays on the phone and at the backend. The
 * backend's registrations are read into one string of joined tokens, which the steps compare with
 * what they expect. The order matters: the registrations outlive the offline sign-out, go after a
 * restart with a network, and come back under a new token at the next sign-in.
 */
import assert from 'node:assert/strict'
import type { BackendForTests } from '../../backend/askForTests.ts'
import type { Phone } from './Phone.ts'
import { signIn, signInAgain } from './signIn.ts'

type Registrations = Partial<Record<'devices' | 'chat_devices', { firebaseToken?: string; id?: string }[]>>

/** Somebody signs out without a network and closes the application, and the next one gets the phone for themselves. */
export const signOut = async (phone: Phone, backend: BackendForTests): Promise<void> => {
  let registered: string | undefined
  const look = async () => {
    const { devices = [], chat_devices = [] } = await backend.control<Registrations>('state')
    registered = [
      ...devices.map(({ firebaseToken }) => firebaseToken),
      ...chat_devices.map(({ id }) => id),
    ].join()
  }
  // The condition answers at once, while the look it starts is still on its way, so a change shows
  // only at a later call.
  const isReachedBy = (tokens: string) => () => {
    // The last look may come when the backend has gone.
    look().catch(() => {})
    return registered === tokens
  }
  await phone.start()
  await signIn(phone)
  // One device and one chat device, both with the same token, join to this text.
  await phone.until('be reached', isReachedBy('push-token-0,push-token-0'))
  phone.stores.settings.set('tray', 'See you at eight')

  await phone.tap('Profile')
  await phone.sees('Your Borvanite profile: what others see, and all your settings')
  await phone.tap('Close')
  await phone.tap('Settings')
  await phone.sees('Sign out')
  phone.setOnline(false)
  await phone.tap('Sign out')
  await phone.sees('Are you sure you want to sign out?')
  await phone.tap('Sign out')
  await phone.sees('Sign up')
  assert.equal(phone.stores.settings.has('tray'), false, 'The next one reads the messages of the last')
  await phone.until('note what is left', () => phone.stores.keychain.size === 1)
  phone.stop()
  // Awaited, so that the assertion compares the present state and not that of an earlier poll.
  await look()
  assert.equal(registered, 'push-token-0,push-token-0')

  phone.setOnline(true)
  await phone.start()
  await phone.until('be forgotten', isReachedBy(''))
  await phone.until('forget', () => !phone.stores.keychain.size)
  await signInAgain(phone)
  await phone.until('be reached anew', isReachedBy('push-token-1,push-token-1'))
}
