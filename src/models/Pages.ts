import type { Pagination } from './Pagination'

/** A list that comes in pages, as it is known to what shows it: `elements/lists/List` reads it on by itself. */
export interface Pages {
  readonly pagination: Pick<
    Pagination,
    'currentPage' | 'canReadOn' | 'hasEnded' | 'lastPage' | 'loadingMore' | 'failed'
  >
  /** What was last read from its beginning never came. */
  readonly failed: boolean
  /** Reads the next page, if there is one. */
  loadMore(): Promise<unknown>
}
