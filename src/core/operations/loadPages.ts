import type { Wire } from '../../api/ServerTypes'
import type { PageRange, Pagination, Reading } from '../../models/Pagination'
import { loadInto } from './loadInto'

/** A store that is read page by page. */
interface Paged<R> {
  readonly pagination: Pagination
  setLoading(loading: boolean): void
  setFailed(failed: boolean): void
  /** Adds one at the end, or brings it up to date where it stands. */
  addFromApi(record: R): unknown
  /** The store becomes exactly these. */
  syncFromApi(records: readonly R[]): void
}

/** With the place where the next page begins, unless the service counts its pages. */
type Answer<R> = readonly R[] | { data: readonly R[]; page: Wire.Page }

/**
 * Reads a part of a list, and resolves with the records that came into it: none when there is nothing more to
 * read, or when something newer has overtaken the answer. The list itself says that it is loading or has
 * failed; of a further page its `pagination` does.
 */
export const loadPages = async <R>(
  list: Paged<R>,
  reading: Reading,
  ask: (range: PageRange) => Promise<Answer<R>>,
): Promise<readonly R[]> => {
  const { pagination } = list
  const isNext = reading === 'next'
  if (isNext && !pagination.canReadOn) return []
  let taken: readonly R[] = []
  const take = (answer: Answer<R>) => {
    const { data, page } = 'data' in answer ? answer : { data: answer, page: undefined }
    if (isNext) for (const record of data) list.addFromApi(record)
    else list.syncFromApi(data)
    pagination.addPage(reading, data.length, page)
    taken = data
  }
  await loadInto(list, ask(pagination.range(reading)), take, {
    setLoading(loading) {
      pagination.setAwaited(loading ? reading : undefined)
      if (!isNext) list.setLoading(loading)
    },
    setFailed: isNext ? pagination.setFailed : list.setFailed,
  })
  return taken
}
