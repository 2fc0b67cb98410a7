/*
 * Runs the real linter with the `lateMoves.grit` plugin over small samples and checks which lines
 * it reports. The samples in `late` must be found and those in `inTime` must not. Both go into one
 * temporary file, a sample to a line, so a line number tells which sample was meant.
 */
import { spawnSync } from 'node:child_process'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { expect, test } from 'vitest'

const late = [
  'async () => { await work(); navigateBack() }',
  '({ async run(): Promise<void> { if (await work()) this.navigateBack(2) } })',
  'async () => { try { await work() } finally { app.modal.hide() } }',
  '() => work().then(() => navigateBack())',
  '() => work().then(app.navigateBack)',
  'async () => { await work(); showConfirmModal({}) }',
]
const inTime = [
  'async () => { const leave = leaverOfCurrent(); await work(); leave() }',
  'async () => { const isHere = watcherOfCurrent(); await work(); if (isHere()) showConfirmModal({}) }',
  'async () => { await work(); return [{ onPress: () => navigateBack() }] }',
  '() => { navigateBack(); void work() }',
]

test('the linter finds whatever moves the user after a wait', () => {
  const folder = mkdtempSync(join(tmpdir(), 'lint-'))
  // Absolute, because the linter runs in the temporary folder.
  const plugins = [resolve('scripts/lint/lateMoves.grit')]
  const rules = { preset: 'none' }
  writeFileSync(join(folder, 'biome.json'), JSON.stringify({ plugins, linter: { rules } }))
  writeFileSync(join(folder, 'samples.ts'), [...late, ...inTime].map(code => `run(${code})\n`).join(''))
  const { stderr, stdout } = spawnSync(resolve('node_modules/.bin/biome'), ['lint', '.'], {
    cwd: folder,
    encoding: 'utf8',
  })
  rmSync(folder, { recursive: true })
  const lines = [...`${stdout}${stderr}`.matchAll(/samples\.ts:(\d+):\d+ plugin/g)].map(([, line]) =>
    Number(line),
  )
  expect(lines).toEqual(late.map((_, at) => at + 1))
})
