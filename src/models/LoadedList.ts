import { actionBound, makeObservable, observable, override } from 'mobx'
import { forgetLoad } from '../core/operations/loadInto'
import { type Entity, EntityList } from './EntityList'

/** Entities that the server sends in one answer. `loadInto` fills it. */
export class LoadedList<E extends Entity<R>, R extends { id: string }> extends EntityList<E, R> {
  loading = false
  /** What was last asked for never came. */
  failed = false
  /** What it belongs to is no more. */
  isGone = false

  constructor(create: (record: R) => E) {
    super(create)
    makeObservable(this, {
      loading: observable,
      failed: observable,
      isGone: observable,
      setLoading: actionBound,
      setFailed: actionBound,
      clear: override,
    })
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  setFailed(failed: boolean, isGone = false): void {
    this.failed = failed
    this.isGone = isGone
  }

  /** What is still on its way into the list is dropped. */
  clear(): void {
    super.clear()
    forgetLoad(this)
    this.loading = false
    this.setFailed(false)
  }
}
