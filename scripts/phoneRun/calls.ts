/*
 * Plays two video calls in one process: the first comes in and the other side hangs up, the second
 * goes out and the user ends it. The backend's control requests act for the other person, while
 * the screen's text, the pictures and the open microphones and cameras show how the application
 * answers. The second call begins only once the first has let go of its media and its background
 * task.
 */
import assert from 'node:assert/strict'
import type { BackendForTests } from '../../backend/askForTests.ts'
import type { Phone } from './Phone.ts'
import { signIn } from './signIn.ts'

/** Somebody nearby. */
const FREYA = '24'

/** Two people see each other until the caller hangs up, and then the other one calls back. */
export const calls = async (phone: Phone, backend: BackendForTests): Promise<void> => {
  await phone.start()
  await signIn(phone)
  await phone.sees('Interesting people nearby')
  // A module counts as loaded from its first lookup until the process ends, so this can only be
  // checked before the first call.
  assert.equal(phone.hasLoaded('WebRTCModule'), false, 'The start pays for calls that nobody makes')

  await backend.control('calls', { user_id: FREYA, call: '1', video: true })
  await phone.sees('incoming call')
  await phone.tap('Accept')
  await phone.until('see both', () => phone.pictures() === 2)
  assert.equal(phone.mediaThatIsOn(), 'microphone,front camera')
  phone.leaveAndReturn()
  assert.equal(phone.mediaThatIsOn(), 'microphone,front camera', 'The call stops in the background')
  await phone.tap('Switch camera')
  await phone.until('show the room', () => phone.mediaThatIsOn() === 'microphone,back camera')
  await backend.control('calls', { user_id: FREYA, hang_up: true })
  await phone.sees('Freya Lund has stopped the call')
  assert.equal(phone.mediaThatIsOn(), '', 'Somebody still listens after the call')
  // The task may end a little after the text appears, so this is waited for, while the media have
  // to be off at once.
  await phone.until('let the phone rest', () => !phone.hasTask())

  await backend.control('calls', { user_id: FREYA, habit: 'accept' })
  await phone.tap('Freya Lund')
  await phone.tap('Call')
  await phone.sees('Video call')
  await phone.tap('Call')
  await phone.sees('Freya Lund took the call')
  phone.leaveAndReturn()
  assert.equal(phone.mediaThatIsOn(), 'microphone')
  await phone.tap('End')
  await phone.until('end the call', () => !phone.mediaThatIsOn() && !phone.hasTask())
}
