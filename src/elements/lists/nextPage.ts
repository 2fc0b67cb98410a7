import { unattended } from '../../core/operations/operations'

interface ListState {
  rows: readonly unknown[]
  /** What was loaded last. */
  page?: unknown
  refreshing?: boolean
  onEndReached?: () => unknown
}

/**
 * Asks for each page once. A list reports its end when that comes into sight, and again whenever its rows are
 * another array. Then the next page is asked for only if another one has come: after a failure none has, and
 * it takes somebody who leaves the end and comes back.
 */
export const createNextPage = (read: () => ListState) => {
  let asked: Pick<ListState, 'rows' | 'page'> | undefined
  let isLoading = false
  let wasReported = false

  const reportEnd = (): void => {
    const { rows, page, refreshing, onEndReached } = read()
    if (refreshing || !rows.length) {
      asked = undefined
      return
    }
    if (isLoading) {
      wasReported = true
      return
    }
    const last = asked
    asked = { rows, page }
    if (last && last.rows !== rows && last.rows.length === rows.length && last.page === page) return

    const work = onEndReached?.()
    if (!(work instanceof Promise)) return
    isLoading = true
    unattended(
      work.finally(() => {
        isLoading = false
        if (!wasReported) return
        wasReported = false
        reportEnd()
      }),
    )
  }
  return reportEnd
}
