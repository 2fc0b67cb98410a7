/** One phone: `node --experimental-vm-modules scripts/phoneRun/play.ts android BUNDLE journey refusals`. */
import { readFileSync } from 'node:fs'
import vm from 'node:vm'
import { startForTests } from '../../backend/askForTests.ts'
import { calls } from './calls.ts'
import { directions } from './directions.ts'
import { journey } from './journey.ts'
import { lockedCall } from './lockedCall.ts'
import { nativeSide, type Platform } from './native/index.ts'
import { Phone } from './Phone.ts'
import { refusals } from './refusals.ts'
import { samples } from './samples.ts'
import { signOut } from './signOut.ts'

const plays = { journey, signOut, calls, lockedCall, directions, refusals, samples }

/**
 * The platform comes first, then the path of the bundle; the rest are names of plays, run in the
 * order given.
 */
const [platform, file = '', ...chosen] = process.argv.slice(2) as [
  Platform,
  string,
  ...(keyof typeof plays)[],
]
const native = nativeSide(platform)
/**
 * Compiled once, and handed to the phone of each play.
 */
const script = new vm.Script(readFileSync(file, 'utf8'), { filename: file })

// On a phone either of them ends the process, or something that the application has promised never happens.
let phone: Phone | undefined
// Registered once for all plays: the handler looks up `phone` when the error comes, so the
// complaint goes to the phone started last.
for (const event of ['uncaughtException', 'unhandledRejection'])
  process.on(event, (error: Error) => phone?.complaints.push(error?.stack ?? String(error)))

for (const name of chosen) {
  const backend = await startForTests()
  phone = new Phone({ native, script, backendPort: backend.port })
  try {
    await plays[name](phone, backend)
    // A play that reaches its end still fails if its phone has collected complaints.
    if (phone.complaints.length) throw new Error(phone.complaints.join('\n'))
  } catch (failure) {
    console.error(`${name}: ${(failure as Error).stack}`)
    // Only notes the failure, so that the remaining plays still run; the exit at the end uses this
    // code.
    process.exitCode = 1
  }
  phone.stop()
  await backend.stop()
}
process.exit()
