/**
 * Bundles the application for browsers, and makes sure that `window.device` and the samples stay out of it, and that the
 * first screen does not wait for the others.
 */
import assert from 'node:assert/strict'
import { readdirSync, readFileSync } from 'node:fs'
import { buildForWeb } from './lib/webBuild.ts'

const FOLDER = 'build/production'

buildForWeb(FOLDER, { production: true })
const scripts = `${FOLDER}/_expo/static/js/web`
const files = readdirSync(scripts).map(name => ({ name, code: readFileSync(`${scripts}/${name}`, 'utf8') }))
const code = files.map(file => file.code).join('')
assert.ok(code.includes('appData.json'), 'The bundle does not hold the application')
for (const name of ['sampleNames', '+12025550101'])
  assert.ok(!code.includes(name), `The bundle holds "${name}", which only development has`)
for (const name of ['useAnimatedStyle', 'NewsListItem']) {
  const holders = files.filter(file => file.code.includes(name)).map(file => file.name.replace(/-.*/, ''))
  assert.deepEqual(holders, ['rest'], `The first screen waits for "${name}"`)
}
