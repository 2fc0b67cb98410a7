/*
 * Plays React Native's native modules for the application. A global proxy builds each module at
 * its first lookup, out of the function list that the host gives for it: silent functions first,
 * written answers over them. The map of built modules also tells which ones have been asked for.
 */
import type { BridgeModule } from '../native/bridgeModules'
import { bridgeAnswers } from './bridgeAnswers'
import { host } from './host'
import { silence } from './silence'

const moduleOf = (name: string): Record<string, unknown> | undefined => {
  const found = host.bridgeModule(name)
  if (!found) return undefined
  const functions: BridgeModule = JSON.parse(found)
  const silent = {
    getConstants: () => ({}),
    ...Object.fromEntries(
      Object.entries(functions).map(([title, isLater]) => [title, isLater ? silence.later : silence.now]),
    ),
  }
  const answers = bridgeAnswers[name] ?? {}
  for (const [title, answer] of Object.entries(answers))
    if (typeof answer === 'function' && !(title in silent))
      host.complain(`${name} has no "${title}" on this phone`)
  // The order matters: a written answer, `getConstants` included, replaces the silent function of
  // the same name.
  return { ...silent, ...answers }
}

const modules = new Map<string, Record<string, unknown> | undefined>()

/** Whether the application has asked for this module yet. */
export const isLoaded = (name: string): boolean => modules.has(name)

/** React Native's own way to modules: only those of linked packages are there. */
export const prepareBridge = (): void => {
  const nativeModuleProxy = new Proxy(
    {},
    {
      get(_, name) {
        if (typeof name !== 'string') return undefined
        // Asks `has` and not the value, so a module that this phone lacks is also looked up only
        // once, and counts as asked for.
        if (!modules.has(name)) modules.set(name, moduleOf(name))
        return modules.get(name)
      },
    },
  )
  Object.assign(globalThis, { nativeModuleProxy })
}
