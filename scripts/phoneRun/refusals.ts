import { setTimeout as wait } from 'node:timers/promises'
import type { Phone } from './Phone.ts'

/** Time in which a promise that nobody watches would be broken. */
const MOMENT = 1000

/** The application works, with what is left, on a system that refuses everything. */
export const refusals = async (phone: Phone): Promise<void> => {
  phone.refuses = true
  await phone.start()
  await phone.sees('Sign up')
  await wait(MOMENT)
}
