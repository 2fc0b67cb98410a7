/*
 * Leads one phone through a first start with sign-in and a tour of the tabs, a second start that
 * must still know the user, and a third on which the backend turns the user away. Each part relies
 * on what the one before left in the phone's stores, so their order matters.
 */
import assert from 'node:assert/strict'
import type { BackendForTests } from '../../backend/askForTests.ts'
import type { Phone } from './Phone.ts'
import { signIn } from './signIn.ts'

/** What every user does, from the first start to the last. */
export const journey = async (phone: Phone, backend: BackendForTests): Promise<void> => {
  await phone.start()
  await signIn(phone)
  await phone.sees('Interesting people nearby')
  for (const tab of ['News', 'Chats', 'Business']) {
    await phone.tap(tab)
    await phone.tap('Close')
  }
  await phone.tap('Profile')
  await phone.tap('Next')
  await phone.sees('Settings, ads, invitations and support')
  await phone.tap('Next')
  await phone.tap('Back')
  await phone.tap('Location')
  await phone.tap('Map')
  await phone.tap('List')
  const saved = () => [...phone.stores.files.values()].join('')
  // The next start reads what was saved. Going on before the user is in the files could lose the
  // sign-in.
  await phone.until('find the user in the saved state', () => saved().includes('Emma'))
  const knownDevices = async () => {
    phone.leaveAndReturn()
    await phone.until('be known to the analytics', () => phone.devices.size)
    // A copy, so that devices added later cannot slip into the list that is compared after the
    // restart.
    return [...phone.devices]
  }
  const devices = await knownDevices()

  await phone.start()
  await phone.sees('Interesting people nearby')
  assert.deepEqual(await knownDevices(), devices, 'The analytics take the phone for another')

  // With 401 for the core's paths the saved sign-in is worth nothing: the next start has to end at
  // the sign-up, with the name gone from the files and the keychain empty.
  await backend.control('rules', { path: '/core/*', status: 401, times: 0 })
  await phone.start()
  await phone.sees('Sign up')
  await phone.until('forget the user', () => !saved().includes('Emma'))
  await phone.until('leave no secret', () => !phone.stores.keychain.size)
}
