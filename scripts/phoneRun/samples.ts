import { setTimeout as wait } from 'node:timers/promises'
import type { Phone } from './Phone.ts'

/** Time for what a sample does after it is there. */
const MOMENT = 60
const LONG_ENOUGH = 1000

/** Opens each sample of `npm run look`, in a process of its own. */
export const samples = async (phone: Phone): Promise<void> => {
  await phone.start('nothing')
  await wait(LONG_ENOUGH)
  const stage = phone.count()
  const names = phone.views().filter(name => name.includes('/'))
  if (!stage || !names.length) throw new Error('There is no stage, or no samples')
  const faults: string[] = []
  for (const name of names)
    try {
      await phone.start(name)
      await phone.until(`see anything of ${name}`, () => phone.count() > stage)
      await wait(MOMENT)
      if (phone.complaints.length) throw new Error(phone.complaints.join('\n'))
    } catch (failure) {
      faults.push(`${name}: ${(failure as Error).message}`)
      phone.complaints.length = 0
    }
  console.log(`${names.length} samples`)
  if (faults.length) throw new Error(faults.join('\n\n'))
}
