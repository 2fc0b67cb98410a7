import { makeAutoObservable } from 'mobx'
import type { Root } from '../../core/Root'

/** The way of a new account to its first page. */
export class VerificationController {
  readonly model: Root
  /** A sign-in through another service is under way. */
  loading = false

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(this, { model: false }, { autoBind: true })
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  clear(): void {
    this.loading = false
  }
}
