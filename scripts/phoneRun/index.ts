/**
 * Runs the code of the phones. The bundles that users install start in Node, over a native side that is only played,
 * and go through a whole journey against the local backend; then every sample is drawn once.
 *
 *   npx node scripts/phoneRun/index.ts            both phones; `android` or `ios` for one
 */
import assert from 'node:assert/strict'
import { execFileSync } from 'node:child_process'
import { bundle, compile } from './bundle.ts'
import type { Platform } from './native/index.ts'
import { nativeProjects } from './nativeProjects.ts'
import { nestedNativeCode } from './nestedNativeCode.ts'
import { run } from './run.ts'

const chosen = process.argv.slice(2)
const platforms = (['android', 'ios'] as const).filter(name => !chosen.length || chosen.includes(name))

let failed = false
const step = async (name: string, work: () => Promise<unknown>, file?: string): Promise<void> => {
  const started = performance.now()
  const time = () => `${Math.round((performance.now() - started) / 1000)} s`
  try {
    await work()
    console.log(`${name}: ${time()}`)
  } catch (failure) {
    failed = true
    const { message } = failure as Error
    const readable = file
      ? execFileSync('metro-symbolicate', [`${file}.map`], { input: message, encoding: 'utf8' })
      : message
    console.error(`${name} FAILED: ${time()}\n${readable}`)
  }
}

const play = (platform: Platform, file: string, ...what: string[]): Promise<void> => {
  const player = ['--no-warnings', '--experimental-vm-modules', 'scripts/phoneRun/play.ts']
  return step(`${platform} ${what.join(', ')}`, () => run('node', [...player, platform, file, ...what]), file)
}

const runOn = async (platform: Platform): Promise<void> => {
  const application = await bundle(platform, 'application', 'index.ts')
  const withSamples = bundle(platform, 'samples', 'src/dev/eachSample.ts')
  await Promise.all([
    step(`${platform} compiles`, () => compile(application)),
    play(platform, application, 'journey', 'calls', 'directions', 'refusals'),
    // Only iPhones are woken by a call.
    play(platform, application, 'signOut', ...(platform === 'ios' ? ['lockedCall'] : [])),
    withSamples.then(file => play(platform, file, 'samples')),
  ])
}

await Promise.all([
  step('native projects', nativeProjects),
  step('one copy of native code', async () => assert.deepEqual(nestedNativeCode(), [])),
  ...platforms.map(platform => step(`${platform} altogether`, () => runOn(platform))),
])
process.exit(failed ? 1 : 0)
