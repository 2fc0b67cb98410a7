import { readFileSync } from 'node:fs'
import { stripTypeScriptTypes } from 'node:module'
import { join } from 'node:path'
import vm from 'node:vm'
import type { Host } from './inside/host.ts'

export type Inside = typeof import('./inside/index.ts')

const FOLDER = join(import.meta.dirname, 'inside')

/** A world of its own, as bare as a phone's engine, in which the modules of `inside` play the native side. */
export const createRealm = async (host: Host): Promise<{ context: vm.Context; inside: Inside }> => {
  const context = vm.createContext(Object.assign(Object.create(null), { host }))
  const modules = new Map<string, vm.SourceTextModule>()
  const module = (specifier: string): vm.SourceTextModule => {
    const path = join(FOLDER, `${specifier}.ts`)
    const code = () => stripTypeScriptTypes(readFileSync(path, 'utf8'))
    const found = modules.get(path) ?? new vm.SourceTextModule(code(), { context, identifier: path })
    modules.set(path, found)
    return found
  }
  const main = module('./index')
  await main.link(module)
  await main.evaluate()
  return { context, inside: main.namespace as Inside }
}
