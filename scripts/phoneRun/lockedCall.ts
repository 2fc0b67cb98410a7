import assert from 'node:assert/strict'
import type { BackendForTests } from '../../backend/askForTests.ts'
import type { Phone } from './Phone.ts'
import { signIn } from './signIn.ts'

/** Somebody nearby. */
const FREYA = '24'

/** A call wakes an iPhone whose application is closed, and is answered on the system's screen before there is a window. */
export const lockedCall = async (phone: Phone, backend: BackendForTests): Promise<void> => {
  await phone.start()
  await signIn(phone)
  await phone.until('keep the user', () => [...phone.stores.files.values()].join('').includes('Emma'))
  phone.stop()
  const { call_id: id } = await backend.control<{ call_id: string }>('calls', { user_id: FREYA, call: '1' })
  await phone.wake()
  phone.onCallScreen('displayed', { id, handle: FREYA, name: 'Freya Lund', hasVideo: false })
  phone.onCallScreen('answered', { id })
  phone.onCallScreen('audioReady', { isReady: true })
  await phone.until('talk', () => phone.mediaThatIsOn() === 'microphone')

  phone.open()
  await phone.sees('Freya Lund')
  await phone.tap('End')
  await phone.until('hang up', () => !phone.mediaThatIsOn())
  assert.equal(phone.read().includes('Freya Lund has stopped'), false)
}
