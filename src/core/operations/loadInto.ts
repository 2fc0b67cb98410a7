import { runInAction } from 'mobx'

interface Loadable {
  setLoading(loading: boolean): void
}

const latestLoads = new WeakMap<Loadable, symbol>()

/**
 * Shows a store as loading until the answer is in it; what it held stays visible until then. A newer load of
 * the same store overtakes this one, whose answer is then dropped, however late it comes.
 */
export const loadInto = async <Answer>(
  store: Loadable,
  request: Promise<Answer>,
  take: (answer: Answer) => void,
): Promise<void> => {
  const load = Symbol()
  latestLoads.set(store, load)
  const isLatest = () => latestLoads.get(store) === load
  store.setLoading(true)
  try {
    const answer = await request
    if (isLatest()) runInAction(() => take(answer))
  } finally {
    if (isLatest()) store.setLoading(false)
  }
}
