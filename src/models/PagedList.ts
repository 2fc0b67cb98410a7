import { makeObservable, override } from 'mobx'
import type { Entity } from './EntityList'
import { LoadedList } from './LoadedList'
import { Pagination } from './Pagination'

/**
 * Entities that are read page by page. `loadPages` fills it: what was read stays until a new beginning or a
 * refresh takes its place. Another question starts with `clear`.
 */
export class PagedList<E extends Entity<R>, R extends { id: string }> extends LoadedList<E, R> {
  readonly pagination: Pagination<R>

  constructor(create: (record: R) => E, limit?: number) {
    super(create)
    this.pagination = new Pagination(limit)
    makeObservable(this, { clear: override })
  }

  holds({ id }: R): boolean {
    return this.has(id)
  }

  clear(): void {
    super.clear()
    this.pagination.clear()
  }
}
