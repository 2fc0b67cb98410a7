/*
 * Fills a scratch folder with copies and links, lets Expo's prebuild generate the Android and iOS
 * projects there, then reads the results to assert that the configuration has left its marks in
 * them.
 */
import assert from 'node:assert/strict'
import { cpSync, mkdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs'
import { resolve } from 'node:path'
import { accounts } from './accounts.ts'
import { run } from './run.ts'

const FOLDER = 'build/nativeProjects'

/** Lets the configuration write both native projects, in a copy that shares all it only reads. */
export const nativeProjects = async (): Promise<void> => {
  // Takes away the links of an earlier run, not the folders they point to, so the checks below
  // read only what this prebuild wrote.
  rmSync(FOLDER, { recursive: true, force: true })
  mkdirSync(FOLDER, { recursive: true })
  for (const file of ['app.config.ts', 'package.json']) cpSync(file, `${FOLDER}/${file}`)
  for (const folder of ['assets', 'modules', 'node_modules', 'src'])
    symlinkSync(resolve(folder), `${FOLDER}/${folder}`)
  // Has to be absolute, since the command runs inside the scratch folder.
  const template = resolve('node_modules/expo/template.tgz')
  await run('expo', ['prebuild', '--no-install', '--template', template], { cwd: FOLDER, settings: accounts })

  assert.ok(
    readFileSync(`${FOLDER}/ios/Borvanite/AppDelegate.swift`, 'utf8').includes('"CallPushArrived"'),
    'No call starts the application',
  )
  for (const file of ['android/app/src/main/AndroidManifest.xml', 'ios/Borvanite/Info.plist'])
    assert.ok(
      readFileSync(`${FOLDER}/${file}`, 'utf8').includes(accounts.EXPO_PUBLIC_BRANCH_KEY),
      `${file} lacks the key of the invitation links`,
    )
}
