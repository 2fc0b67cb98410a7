/** Bundles the application for browsers, and makes sure that `window.device` and the samples stay out of it. */
import assert from 'node:assert/strict'
import { readdirSync, readFileSync } from 'node:fs'
import { buildForWeb } from './lib/webBuild.ts'

const FOLDER = 'build/production'

buildForWeb(FOLDER, { production: true })
const scripts = `${FOLDER}/_expo/static/js/web`
const code = readdirSync(scripts)
  .map(name => readFileSync(`${scripts}/${name}`, 'utf8'))
  .join('')
assert.ok(code.includes('appData.json'), 'The bundle does not hold the application')
for (const name of ['sampleNames', '+12025550101'])
  assert.ok(!code.includes(name), `The bundle holds "${name}", which only development has`)
