import { makeAutoObservable } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { forgetLoad } from '../../core/operations/loadInto'
import { pointsText } from './pointsText'

/** The user's points. */
export class UserCash {
  id = 0
  balance = 0
  currency = ''
  /** The service has answered, be it that there is no account yet. */
  isTold = false
  loading = false

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  get defined(): boolean {
    return this.id !== 0 && this.currency !== ''
  }

  /** Nothing is said of a balance that nobody knows. */
  get balanceText(): string {
    return this.isTold ? pointsText(this.balance) : '…'
  }

  setFromApi({ id = 0, balance = 0, currency = '' }: Wire.UserCash): void {
    this.id = id
    this.balance = Math.trunc(balance / 100)
    this.currency = currency
    this.isTold = true
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  clear(): void {
    forgetLoad(this)
    this.setFromApi({})
    this.isTold = false
  }
}
