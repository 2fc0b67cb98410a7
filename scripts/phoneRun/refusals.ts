import { setTimeout as wait } from 'node:timers/promises'
import type { Phone } from './Phone.ts'
import { signIn } from './signIn.ts'

/** Time in which a promise that nobody watches would be broken. */
const MOMENT = 1000

/** The application works, with what is left, on a system that refuses everything. */
export const refusals = async (phone: Phone): Promise<void> => {
  phone.refuses = true
  await phone.start()
  await signIn(phone)
  await phone.tap('News')
  await phone.tap('Close')
  await phone.tap('Location')
  phone.leaveAndReturn()
  await wait(MOMENT)
}
