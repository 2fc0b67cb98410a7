import { makeAutoObservable, observableRef } from 'mobx'
import { anything, record, text } from '../../api/records/shape'

const SavedWork = record({ userId: text, stores: anything })

/** What a user had begun when their access ended. They go on with it after the next sign-in, and nobody else does. */
export class InterruptedWork {
  userId = ''
  /** As each store would save itself. */
  private stores: Record<string, unknown> = {}

  constructor() {
    makeAutoObservable<this, 'stores'>(this, { stores: observableRef }, { autoBind: true })
  }

  keep(userId: string, stores: Record<string, unknown>): void {
    this.userId = userId
    this.stores = stores
  }

  /** What they turn to before they have signed in again. */
  add(name: string, stored: unknown): void {
    if (this.userId) this.stores = { ...this.stores, [name]: stored }
  }

  /** Whoever has signed in now. */
  takeFor(userId: string): Record<string, unknown> {
    const stores = userId === this.userId ? this.stores : {}
    this.keep('', {})
    return stores
  }

  serialize(): { userId: string; stores: Record<string, unknown> } | undefined {
    return this.userId ? { userId: this.userId, stores: this.stores } : undefined
  }

  load(stored: unknown): void {
    const { userId, stores } = SavedWork(stored) ?? {}
    if (userId) this.keep(userId, { ...Object(stores) })
  }
}
