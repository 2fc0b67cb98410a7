/**
 * Brings a fresh clone to the point where everything else can run. Plain JavaScript without
 * dependencies, because it runs first, on whatever Node the machine has.
 */
import { spawnSync } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'

const run = (command, parameters, options = {}) =>
  spawnSync(command, parameters, { stdio: 'inherit', ...options }).status === 0

const time = file => (existsSync(file) ? statSync(file).mtimeMs : 0)

/** Installs the packages when there are none, or when the lock file has changed since. */
export const installPackages = () => {
  if (time('node_modules/.package-lock.json') >= time('package-lock.json')) return
  console.log('Installing packages. This takes a minute or two.')
  const npm = process.env.npm_execpath
  const installed = npm
    ? run('npx', ['--yes', 'node@24', npm, 'install', '--no-audit', '--no-fund'])
    : run('npm', ['install', '--no-audit', '--no-fund'])
  if (!installed) {
    console.error('The packages could not be installed. The lines above say why.')
    process.exit(1)
  }
}

const has = command => spawnSync('which', [command]).status === 0

/** The browser tests need a Chromium. Debian's is installed where that is allowed. */
export const installBrowser = () => {
  if (process.env.CHROMIUM || ['chromium', 'chromium-browser', 'google-chrome'].some(has)) return
  if (process.getuid?.() === 0 && has('apt-get')) {
    console.log('Installing Chromium.')
    run('apt-get', ['update', '-qq'], { stdio: 'ignore' })
    if (run('apt-get', ['install', '-y', '-qq', 'chromium'], { stdio: 'ignore' })) return
  }
  console.error('The browser tests need Chromium. Install it, or name it in CHROMIUM.')
  process.exit(1)
}

/** Packages' commands, a current Node among them, come first; Expo stays off the network. */
export const environment = () => ({
  ...process.env,
  PATH: `${process.cwd()}/node_modules/.bin:${process.env.PATH}`,
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
})
