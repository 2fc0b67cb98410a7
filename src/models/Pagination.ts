import { makeAutoObservable } from 'mobx'
import type { Wire } from '../api/ServerTypes'

export const DEFAULT_PAGINATION_LIMIT = 25

/** How far a list has been read that comes in pages. */
export class Pagination {
  /** How much a page brings. */
  readonly limit: number
  /** How much has been read. */
  total = 0
  /** Where the next page begins. */
  cursor = ''
  currentPage = 0
  lastPage = false

  constructor(limit = DEFAULT_PAGINATION_LIMIT) {
    this.limit = limit
    makeAutoObservable(this, { limit: false }, { autoBind: true })
  }

  /** With so much a refresh brings everything anew that has been read. */
  get refreshLimit(): number {
    return Math.max(this.total, this.limit)
  }

  /** Takes note of a page. A list that is read with cursors also ends where the answer names none. */
  addPage(count: number, page?: Wire.Page): void {
    this.total += count
    this.cursor = page?.cursor ?? ''
    this.currentPage++
    this.lastPage = count < this.limit || (page !== undefined && !page.cursor)
  }

  clear(): void {
    this.total = 0
    this.cursor = ''
    this.currentPage = 0
    this.lastPage = false
  }
}
