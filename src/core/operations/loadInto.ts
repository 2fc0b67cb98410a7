import { action, runInAction } from 'mobx'

interface Loadable {
  setLoading(loading: boolean): void
  /** For a store that says so when the load that counts has failed. */
  setFailed?(failed: boolean): void
}

interface Load {
  show(loading: boolean): void
}

/** The load of each store whose answer counts. */
const loads = new WeakMap<object, Load>()

/** Whatever is on its way into a store no longer counts, however late it comes. */
export const forgetLoad = action((store: object): void => {
  const load = loads.get(store)
  loads.delete(store)
  load?.show(false)
})

/**
 * Shows a store as loading until the answer is in it; what it held stays visible until then. A newer load of
 * the same store overtakes this one, and so does emptying the store with `forgetLoad`: a first page, a further
 * one and a refresh never mix.
 */
export const loadInto = async <Answer>(
  store: Loadable,
  request: Promise<Answer>,
  take: (answer: Answer) => void,
  show: Load['show'] = loading => store.setLoading(loading),
): Promise<void> => {
  const load = { show }
  const isLatest = () => loads.get(store) === load
  runInAction(() => {
    forgetLoad(store)
    loads.set(store, load)
    store.setFailed?.(false)
    show(true)
  })
  try {
    const answer = await request
    if (isLatest()) runInAction(() => take(answer))
  } catch (error) {
    if (isLatest()) store.setFailed?.(true)
    throw error
  } finally {
    if (isLatest()) forgetLoad(store)
  }
}
