import { existsSync, readdirSync } from 'node:fs'
import { join } from 'node:path'

const packagesIn = (folder: string): string[] =>
  existsSync(folder)
    ? readdirSync(folder).flatMap(name =>
        name.startsWith('@')
          ? packagesIn(join(folder, name))
          : name.startsWith('.')
            ? []
            : [join(folder, name)],
      )
    : []

const hasNativeCode = (folder: string): boolean =>
  existsSync(join(folder, 'android/build.gradle')) ||
  readdirSync(folder).some(name => name.endsWith('.podspec'))

const nestedIn = (folder: string): string[] =>
  packagesIn(join(folder, 'node_modules')).flatMap(path => [path, ...nestedIn(path)])

/** A phone links one copy of a package, the outermost. The JavaScript of another would speak to a stranger. */
export const nestedNativeCode = (): string[] =>
  packagesIn('node_modules').flatMap(nestedIn).filter(hasNativeCode)
