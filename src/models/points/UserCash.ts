import { makeAutoObservable } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { forgetLoad } from '../../core/operations/loadInto'

/** The user's points. */
export class UserCash {
  id = 0
  balance = 0
  currency = ''
  loading = false

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  get defined(): boolean {
    return this.id !== 0 && this.currency !== ''
  }

  setFromApi({ id = 0, balance = 0, currency = '' }: Wire.UserCash): void {
    this.id = id
    this.balance = Math.trunc(balance / 100)
    this.currency = currency
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  clear(): void {
    forgetLoad(this)
    this.setFromApi({})
  }
}
