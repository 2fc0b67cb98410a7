/*
 * Asks Expo's autolinking which packages belong to a platform and reads their sources from the
 * disk. The folders are first reduced to those that lie in no other, then searched once for
 * JavaScript specifications and once for native code in the platform's languages. All of it is
 * synchronous, and a failing command or a folder that cannot be read throws.
 */
import { execFileSync } from 'node:child_process'
import { readdirSync, readFileSync } from 'node:fs'
import { dirname, extname, join } from 'node:path'

export type Platform = 'android' | 'ios'

interface Linked {
  dependencies: Record<string, { root: string }>
  modules: { projects?: { sourceDir: string }[]; pods?: { podspecDir: string }[] }[]
}

const linker = (command: string, platform: Platform): Linked =>
  JSON.parse(
    execFileSync('expo-modules-autolinking', [command, '--platform', platform, '--json'], {
      encoding: 'utf8',
    }),
  )

/** The folders of everything whose native code becomes part of the application. */
const linkedFolders = (platform: Platform): string[] => {
  const packages = Object.values(linker('react-native-config', platform).dependencies)
  // A module brings `projects` or `pods`; whichever is absent counts as empty.
  const expo = linker('resolve', platform).modules.flatMap(({ projects = [], pods = [] }) => [
    ...projects.map(({ sourceDir }) => sourceDir),
    ...pods.map(({ podspecDir }) => podspecDir),
  ])
  // These two are read whatever the linker names. The set drops a repeated folder only if both
  // paths are spelled alike.
  const always = ['react-native', 'expo-modules-core'].map(name => join('node_modules', name))
  const all = [
    ...new Set([
      ...always.map(folder => join(process.cwd(), folder)),
      ...packages.map(({ root }) => root),
      ...expo,
    ]),
  ]
  // Keeps a file from being read twice: `/a/x/ios` goes when `/a/x` is there. The slashes make
  // whole names count, so `/a/xy` stays beside `/a/x`.
  return all.filter(
    folder => !all.some(other => other !== folder && `${dirname(folder)}/`.startsWith(`${other}/`)),
  )
}

const languages = { android: ['.kt', '.java', '.cpp'], ios: ['.swift', '.m', '.mm', '.h', '.cpp'] }
/**
 * Folders with other names, such as `cpp`, are read for both platforms.
 */
const otherPlatform = { android: /^(ios|apple|React|ReactApple)$/, ios: /^(android|ReactAndroid)$/ }
const neverBuilt =
  /^(node_modules|test|tests|Tests|androidTest|__tests__|Benchmarks|build|lib|prebuilds|types_generated|windows|macos|example)$/

const read = (folder: string, platform: Platform, extensions: string[]): string[] =>
  readdirSync(folder, { withFileTypes: true }).flatMap(entry => {
    const path = join(folder, entry.name)
    // Only names below the starting folder are tested, so a linked folder that is itself called
    // `lib` is still read.
    if (entry.isDirectory())
      return neverBuilt.test(entry.name) || otherPlatform[platform].test(entry.name)
        ? []
        : read(path, platform, extensions)
    return extensions.includes(extname(entry.name)) ? [readFileSync(path, 'utf8')] : []
  })

export interface Sources {
  /** Each file of native code. */
  native: string[]
  /** Each JavaScript file that describes a native module. */
  specifications: Map<string, string>
}

const specificationsIn = (folder: string, found: Map<string, string>): void => {
  for (const entry of readdirSync(folder, { withFileTypes: true })) {
    const path = join(folder, entry.name)
    if (entry.isDirectory()) {
      // The other platform's folders are not left out here, unlike in `read`.
      if (!neverBuilt.test(entry.name)) specificationsIn(path, found)
    } else if (/^Native\w+\.(js|ts|tsx)$/.test(entry.name)) found.set(path, readFileSync(path, 'utf8'))
  }
}

export const linkedSources = (platform: Platform): Sources => {
  const folders = linkedFolders(platform)
  const specifications = new Map<string, string>()
  for (const folder of folders) specificationsIn(folder, specifications)
  return { native: folders.flatMap(folder => read(folder, platform, languages[platform])), specifications }
}
