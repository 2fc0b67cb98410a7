/** `npm run check -- src/models`: types, lint and logic tests of one folder, in seconds. */
import { spawnSync } from 'node:child_process'
import { environment, installPackages } from './lib/prepare.mjs'

installPackages()
const [folder = '.'] = process.argv.slice(2)
const run = (command, parameters) =>
  spawnSync(command, parameters, { stdio: 'inherit', env: environment() }).status === 0

const results = [
  run('tsc', ['-p', '.']),
  run('biome', ['check', '--diagnostic-level=warn', folder]),
  run('vitest', ['run', '--passWithNoTests', ...(folder === '.' ? [] : [folder])]),
]
process.exit(results.every(Boolean) ? 0 : 1)
