import { action, runInAction } from 'mobx'
import { ApiError } from '../../api/ApiError'
import { ofService } from '../failures'
import { asOf, thisMoment } from '../lateAnswers'

interface Loadable {
  setLoading(loading: boolean): void
  /** For a store that says so when the load that counts has failed, and whether for want of what it is about. */
  setFailed?(failed: boolean, isGone?: boolean): void
}

/** Whose answer counts. A new object for every load. */
interface Load {
  /** Where it shows. */
  readonly shown: Loadable
  end?: Promise<void>
}
const loads = new WeakMap<object, Load>()

/** Whatever is on its way into a store no longer counts, however late it comes. */
export const forgetLoad = action((store: object): void => {
  const load = loads.get(store)
  loads.delete(store)
  load?.shown.setLoading(false)
})

/**
 * Shows a store as loading until the answer is in it; what it held stays visible until then. A newer load of
 * the same store overtakes this one, which then ends with that, and so does emptying the store with `forgetLoad`.
 */
export const loadInto = <Answer>(
  store: Loadable,
  request: Promise<Answer>,
  take: (answer: Answer) => void,
  /** What says that something is loading, where that is not the store itself. */
  shown: Loadable = store,
): Promise<void> => {
  const load: Load = { shown }
  const moment = thisMoment()
  const isLatest = () => loads.get(store) === load
  runInAction(() => {
    forgetLoad(store)
    loads.set(store, load)
    shown.setFailed?.(false)
    shown.setLoading(true)
  })
  const run = async () => {
    try {
      const answer = await request
      if (isLatest()) runInAction(() => asOf(moment, () => take(answer)))
      else await loads.get(store)?.end?.catch(ofService())
    } catch (error) {
      if (isLatest()) shown.setFailed?.(true, ApiError.isGone(error))
      throw error
    } finally {
      if (isLatest()) forgetLoad(store)
    }
  }
  load.end = run()
  return load.end
}
