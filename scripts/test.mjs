/**
 * `npm test`: everything that has to hold before a change lands. Names of steps run only these:
 * `npm test -- types logic`.
 */
import { spawn } from 'node:child_process'
import { environment, installBrowser, installPackages } from './lib/prepare.mjs'

const steps = {
  types: 'tsc -p .',
  lint: 'biome check --diagnostic-level=warn .',
  logic: 'vitest run',
  browser: 'playwright test',
  web: 'node scripts/webBundle.ts',
  phones: 'node scripts/phoneRun/index.ts',
}

const chosen = process.argv.slice(2)
const unknown = chosen.filter(name => !(name in steps))
if (unknown.length) {
  console.error(`There is no step ${unknown.join(', ')}. There are: ${Object.keys(steps).join(', ')}.`)
  process.exit(1)
}
const names = Object.keys(steps).filter(name => !chosen.length || chosen.includes(name))

installPackages()
if (names.includes('browser')) installBrowser()

/** All bundles are made for the local backend, whatever this machine builds otherwise. */
const settings = { EXPO_PUBLIC_APP_ENVIRONMENT: 'development', CI: '1', FORCE_COLOR: '0' }

const run = name =>
  new Promise(done => {
    const started = Date.now()
    const child = spawn(steps[name], { shell: true, env: { ...environment(), ...settings } })
    let output = ''
    const keep = text => {
      output += text
    }
    child.stdout.on('data', keep)
    child.stderr.on('data', keep)
    child.on('exit', code => {
      const seconds = Math.round((Date.now() - started) / 1000)
      console.log(`${code === 0 ? 'passed' : 'FAILED'}  ${name}  ${seconds} s`)
      if (code !== 0 || ['logic', 'browser', 'phones'].includes(name))
        console.log(
          output
            .trimEnd()
            .split('\n')
            .slice(code === 0 ? -6 : -200)
            .join('\n'),
        )
      done(code === 0)
    })
  })

// The quick steps together, then the ones that need the whole machine, one after the other.
const quick = names.filter(name => ['types', 'lint', 'logic'].includes(name))
const results = await Promise.all(quick.map(run))
for (const name of names) if (!quick.includes(name)) results.push(await run(name))

const passed = results.filter(Boolean).length
console.log(`steps: ${passed} passed, ${results.length - passed} failed`)
process.exit(passed === results.length ? 0 : 1)
