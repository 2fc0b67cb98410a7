import { mkdirSync } from 'node:fs'
import { accounts } from './accounts.ts'
import type { Platform } from './native/index.ts'
import { run } from './run.ts'

const FOLDER = 'build/phones'
const compiler = {
  linux: 'linux64-bin/hermesc',
  darwin: 'osx-bin/hermesc',
  win32: 'win64-bin/hermesc.exe',
} as Partial<Record<NodeJS.Platform, string>>

/** Builds what users install, or the same application with another beginning. Its source map lies beside it. */
export const bundle = async (platform: Platform, name: string, entry: string): Promise<string> => {
  mkdirSync(FOLDER, { recursive: true })
  const file = `${FOLDER}/${platform}-${name}.js`
  const output = ['--bundle-output', file, '--sourcemap-output', `${file}.map`]
  const input = ['--platform', platform, '--entry-file', entry, '--dev', 'false']
  await run('expo', ['export:embed', ...input, ...output], { settings: accounts })
  return file
}

/** The phones' own compiler takes less than Node's. */
export const compile = async (file: string): Promise<void> => {
  const command = `node_modules/hermes-compiler/hermesc/${compiler[process.platform]}`
  await run(command, ['-w', '-O0', '-emit-binary', '-out', `${file}.hbc`, file])
}
