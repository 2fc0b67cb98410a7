import { makeAutoObservable } from 'mobx'
import type { Wire } from '../api/ServerTypes'

export const DEFAULT_PAGINATION_LIMIT = 25

/** How far a list has been read that comes in pages. */
export class Pagination {
  readonly initialLimit: number
  /** How much the next request asks for. */
  limit: number
  /** How much the pages have brought since the list was last empty. */
  total = 0
  /** Where the next page begins. */
  cursor = ''
  currentPage = 0
  lastPage = false

  constructor(initialLimit = DEFAULT_PAGINATION_LIMIT) {
    this.initialLimit = initialLimit
    this.limit = initialLimit
    makeAutoObservable(this, { initialLimit: false }, { autoBind: true })
  }

  /**
   * Takes note of a page, which was asked to hold `limit` records. A list that is read with cursors also ends
   * where the answer names none.
   */
  addPage(count: number, limit: number, page?: Wire.Page): void {
    this.total += count
    this.cursor = page?.cursor ?? ''
    this.currentPage++
    this.lastPage = count < limit || (page !== undefined && !page.cursor)
  }

  setLimitToInitial(): void {
    this.limit = this.initialLimit
  }

  /** One request brings everything that has been read so far. */
  setLimitToSyncData(): void {
    this.limit = Math.max(this.total, this.initialLimit)
  }

  clear(): void {
    this.total = 0
    this.cursor = ''
    this.currentPage = 0
    this.lastPage = false
    this.setLimitToInitial()
  }
}
