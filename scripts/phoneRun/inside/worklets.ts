/**
 * What would run beside the application's own thread rests: a worklet is taken and forgotten. Whatever a library
 * asks of such a module besides is answered by nothing.
 */
const resting = (answers: Record<string, unknown>): object =>
  new Proxy(answers, { get: (target, name) => target[String(name)] ?? (() => undefined) })

const create = (value: unknown) => ({ value })

export const prepareWorklets = (): boolean => {
  const __workletsModuleProxy = new Proxy<Record<string, unknown>>(
    { getStaticFeatureFlag: () => false },
    {
      get: (target, name) =>
        target[String(name)] ?? (String(name).startsWith('create') ? create : () => undefined),
    },
  )
  Object.assign(globalThis, { __workletsModuleProxy })
  return true
}

export const prepareReanimated = (): boolean => {
  let handlers = 0
  const __reanimatedModuleProxy = resting({
    getStaticFeatureFlag: () => false,
    registerEventHandler: () => ++handlers,
    subscribeForKeyboardEvents: () => ++handlers,
    getSettledUpdates: () => [],
  })
  Object.assign(globalThis, { __reanimatedModuleProxy })
  return true
}
