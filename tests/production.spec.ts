/*
 * Builds the web bundle for production and searches its joined scripts for traces of the simulated
 * phone; finding 'appData.json' first proves that application code was really read.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { buildForWeb } from '../scripts/lib/webBuild.ts'
import { expect, test } from './application'

test('a production build holds nothing that plays a phone', () => {
  test.setTimeout(180_000)
  buildForWeb('build/production', { production: true })
  const folder = 'build/production/_expo/static/js/web'
  const code = readdirSync(folder)
    .map(name => readFileSync(`${folder}/${name}`, 'utf8'))
    .join('')
  expect(code).toContain('appData.json')
  expect(code).not.toMatch(/sampleNames|\+12025550101/)
})
