import type { Pagination, Question, Reading } from '../../models/Pagination'
import { loadInto } from './loadInto'

/** A store that is read page by page. */
interface Paged<R> {
  readonly pagination: Pagination<R>
  /** For a list whose pages are counted. */
  holds?(record: R): boolean
  setLoading(loading: boolean): void
  setFailed(failed: boolean): void
  /** Adds one at the end, or brings it up to date where it stands. */
  addFromApi(record: R): unknown
  /** The store becomes exactly these. */
  syncFromApi(records: readonly R[]): void
}

/**
 * Reads the first page of a list, or all that was read once more, and resolves with the records that came into it:
 * none when something newer has overtaken the answer. The list itself says that it is loading or has failed.
 */
export const loadPages = <R>(
  list: Paged<R>,
  reading: 'first' | 'again',
  question: Question<R>,
): Promise<readonly R[]> => load(list, reading, question)

/** Reads the next page, if there is one, of what was asked when the list was begun. Its `pagination` says how that goes. */
export const loadNextPage = async <R>(list: Paged<R>): Promise<readonly R[]> => {
  const { canReadOn, question } = list.pagination
  return canReadOn && question ? load(list, 'next', question) : []
}

/** All up to the last one that was there before: nobody loses what they are reading because something new has come. */
const asFarAsRead = <R>(list: Paged<R>, records: readonly R[]): readonly R[] => {
  const last = records.findLastIndex(record => list.holds?.(record))
  return records.slice(0, Math.max(last + 1, list.pagination.readCount))
}

const load = async <R>(list: Paged<R>, reading: Reading, question: Question<R>): Promise<readonly R[]> => {
  const { pagination } = list
  const isNext = reading === 'next'
  let taken: readonly R[] = []
  await loadInto(
    list,
    question(pagination.range(reading)),
    answer => {
      const { data: records, page } = 'data' in answer ? answer : { data: answer, page: undefined }
      const data = reading === 'again' && !page ? asFarAsRead(list, records) : records
      if (isNext) for (const record of data) list.addFromApi(record)
      else list.syncFromApi(data)
      pagination.addPage(reading, data.length, page)
      pagination.question = question
      taken = data
    },
    {
      setLoading(loading) {
        pagination.setAwaited(loading ? reading : undefined)
        if (!isNext) list.setLoading(loading)
      },
      setFailed: isNext ? pagination.setFailed : list.setFailed,
    },
  )
  return taken
}
