import { makeAutoObservable } from 'mobx'
import type { Wire } from '../api/ServerTypes'

const DEFAULT_PAGINATION_LIMIT = 25
/** The size of the only page of a list that the server sends whole. */
export const WHOLE = Number.POSITIVE_INFINITY

/** What to read of a list: its first page, the next one, or all that was read once more. */
export type Reading = 'first' | 'next' | 'again'

/** A part of a list, for services that count pages as well as for those that give cursors. */
export interface PageRange {
  limit: number
  page?: number
  after?: string
}

/** What a service gives of a list, with the place where the next page begins unless it counts its pages. */
type Answer<R> = readonly R[] | { data: readonly R[]; page: Wire.Page }

/**
 * Asks one question for any part of its answer. What the question depends on, such as the place where the user is,
 * is settled when it is made.
 */
export type Question<R> = (range: PageRange) => Promise<Answer<R>>

/** How far a list has been read that comes in pages. */
export class Pagination<R = unknown> {
  /** How much a page brings. */
  readonly limit: number
  /** What the pages answer that have come. The next one belongs to the same question. */
  question?: Question<R> = undefined
  /** Where the next page begins. */
  cursor = ''
  currentPage = 0
  lastPage = false
  /** What is on its way. */
  awaited?: Reading = undefined
  /** The next page was asked for and never came. It can be asked for again. */
  failed = false

  constructor(limit = DEFAULT_PAGINATION_LIMIT) {
    this.limit = limit
    makeAutoObservable(this, { limit: false, question: false }, { autoBind: true })
  }

  get loadingMore(): boolean {
    return this.awaited === 'next'
  }

  /** Whoever reads on need not wait while what they have read is read again, but a new beginning comes first. */
  get canReadOn(): boolean {
    return this.currentPage > 0 && !this.lastPage && this.awaited !== 'first' && !this.loadingMore
  }

  /** There is no more, as far as anybody knows. */
  get hasEnded(): boolean {
    return this.lastPage && this.awaited !== 'first'
  }

  /** How many there are on the pages that were read. */
  get readCount(): number {
    return this.limit * Math.max(1, this.currentPage)
  }

  range(reading: Reading): PageRange {
    const { limit, currentPage, cursor, canReadOn } = this
    if (reading === 'first') return { limit }
    // Where pages are counted, what is new on top pushes others onto the next one.
    if (reading === 'again') return { limit: this.readCount + (canReadOn && !cursor ? limit : 0) }
    return { limit, page: currentPage + 1, after: cursor }
  }

  /**
   * Takes note of an answer. A list that is read with cursors also ends where the answer names none, or the same
   * one again. When a server gives less than all that was read, reading goes on from there. A part of a page counts
   * only where a cursor leads on: the next refresh has to bring it, too, but a counted page would be passed over.
   */
  addPage(reading: Reading, count: number, page?: Wire.Page): void {
    const isNext = reading === 'next'
    const cursor = page?.cursor ?? ''
    this.lastPage =
      count < this.limit || (page !== undefined && (!cursor || (isNext && cursor === this.cursor)))
    if (isNext) this.currentPage++
    else {
      const pages = count / this.limit
      this.currentPage = reading === 'first' ? 1 : Math.max(1, page ? Math.ceil(pages) : Math.floor(pages))
    }
    this.cursor = cursor
    this.failed = false
  }

  setAwaited(reading?: Reading): void {
    this.awaited = reading
  }

  setFailed(failed: boolean): void {
    this.failed = failed
  }

  clear(): void {
    this.question = undefined
    this.cursor = ''
    this.currentPage = 0
    this.lastPage = false
    this.awaited = undefined
    this.failed = false
  }
}
