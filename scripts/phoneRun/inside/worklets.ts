type Answer = (...given: unknown[]) => unknown

const nothing: Answer = () => undefined
const no: Answer = () => false

/** A module that has these answers and, for whatever else it is asked, one that suits the name. */
const resting = (
  answers: Record<string, Answer>,
  otherwise: (name: string) => Answer = () => nothing,
): object => new Proxy(answers, { get: (target, name) => target[String(name)] ?? otherwise(String(name)) })

/** What would run beside the application's own thread rests: a worklet is taken, wrapped and forgotten. */
export const prepareWorklets = (): boolean => {
  const wrap: Answer = value => ({ value })
  const __workletsModuleProxy = resting({ getStaticFeatureFlag: no }, name =>
    name.startsWith('create') ? wrap : nothing,
  )
  Object.assign(globalThis, { __workletsModuleProxy })
  return true
}

export const prepareReanimated = (): boolean => {
  let last = 0
  const register: Answer = () => ++last
  const __reanimatedModuleProxy = resting({
    getStaticFeatureFlag: no,
    registerEventHandler: register,
    subscribeForKeyboardEvents: register,
    getSettledUpdates: () => [],
  })
  Object.assign(globalThis, { __reanimatedModuleProxy })
  return true
}
