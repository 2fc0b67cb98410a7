/** One phone: `node --experimental-vm-modules scripts/phoneRun/play.ts android samples BUNDLE`. */
import { readFileSync } from 'node:fs'
import vm from 'node:vm'
import { startForTests } from '../../backend/askForTests.ts'
import { directions } from './directions.ts'
import { journey } from './journey.ts'
import { nativeSide, type Platform } from './native/index.ts'
import { Phone } from './Phone.ts'
import { refusals } from './refusals.ts'
import { samples } from './samples.ts'

const plays = { journey, directions, refusals, samples }

const [platform, play, file = ''] = process.argv.slice(2) as [Platform, keyof typeof plays, string]
const backend = await startForTests()
const script = new vm.Script(readFileSync(file, 'utf8'), { filename: file })
const phone = new Phone({ native: nativeSide(platform), script, backendPort: backend.port })

// On a phone either of them ends the process, or a promise of the application's stays unkept.
for (const event of ['uncaughtException', 'unhandledRejection'])
  process.on(event, (error: Error) => phone.complaints.push(error?.stack ?? String(error)))

try {
  await plays[play](phone, backend)
  if (phone.complaints.length) throw new Error(phone.complaints.join('\n'))
} catch (failure) {
  console.error((failure as Error).stack)
  process.exitCode = 1
}
process.exit()
