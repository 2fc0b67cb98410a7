import { makeAutoObservable, observableRef } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { strings } from '../../translations'
import { dateToString } from '../../utils/dates'
import { decodeDate } from '../decodeDate'
import type { News } from '../feed/News'

/** Points that the user has received or spent. */
export class Transaction {
  id = ''
  date = 0
  /** In points; less than nothing when they were spent. */
  amount = 0
  /** The advertisement that they paid for was blocked. */
  isBanned = false
  /** That advertisement, as a post. */
  post?: News = undefined

  constructor() {
    makeAutoObservable(this, { post: observableRef }, { autoBind: true })
  }

  get isIncomingPoints(): boolean {
    return this.amount > 0
  }

  get isExpensesPoints(): boolean {
    return this.amount < 0
  }

  get dateFormattedString(): string {
    return dateToString(this.date)
  }

  get description(): string {
    return this.post?.description || (this.isIncomingPoints ? strings('transaction.points.credit') : '')
  }

  get cover(): string {
    return this.post?.interestingPostCover ?? ''
  }

  setFromApi({ id, inserted_at, amount = 0, advertising }: Wire.Transaction): void {
    this.id = id
    this.date = decodeDate(inserted_at)
    this.amount = amount
    this.isBanned = advertising?.is_banned ?? false
    this.post = advertising?.post && appProvider.application.model.posts.addFromApi(advertising.post)
  }
}
