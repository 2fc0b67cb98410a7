import { expect, test, vi } from 'vitest'
import { ApiError } from '../../api/ApiError'
import { createNextPage } from './nextPage'

const settled = () => new Promise(done => setTimeout(done))

/** A list whose end is always in sight: it reports that whenever its rows are another array. */
const shortList = (load: () => unknown) => {
  // One object is changed in place, so that `createNextPage` reads the latest state at each
  // report.
  const state = { rows: [] as number[], page: 1, refreshing: false, onEndReached: vi.fn(load) }
  const reportEnd = createNextPage(() => state)
  // Makes a new array even for the same count, as a render without new rows may do.
  const show = (count: number, rest: Partial<typeof state> = {}) => {
    Object.assign(state, { rows: Array.from({ length: count }, (_, at) => at), ...rest })
    reportEnd()
  }
  return { state, reportEnd, show, asked: state.onEndReached }
}

test('pages follow until there are no more, one at a time', async () => {
  const list = shortList(async () => {
    const held = list.state.rows.length
    // The same 10 rows in a new array, while the page is being asked for, must not count as
    // another page.
    list.show(held)
    await settled()
    if (held < 30) list.show(held + 10)
  })
  list.show(0)
  expect(list.asked).not.toHaveBeenCalled()
  list.show(10)
  expect(list.asked).toHaveBeenCalledTimes(1)
  await vi.waitFor(() => expect(list.state.rows).toHaveLength(30))
  await settled()
  await settled()
  // Asked at 10, 20 and 30 rows; the third call adds none, so no fourth follows.
  expect(list.asked).toHaveBeenCalledTimes(3)
})

test('a page that failed is asked for again only by somebody who comes back to the end', async () => {
  const list = shortList(() => Promise.reject(new ApiError('offline')))
  list.show(10)
  list.show(10)
  await settled()
  list.show(10)
  expect(list.asked).toHaveBeenCalledTimes(1)
  // The array is the same as at the last report, which stands for coming back to the end.
  list.reportEnd()
  expect(list.asked).toHaveBeenCalledTimes(2)
})

test('a page of which nothing is shown is followed by the next one', () => {
  const list = shortList(() => {})
  list.show(10)
  // The count is still 10, so the other `page` alone tells that something was loaded.
  list.show(10, { page: 2 })
  expect(list.asked).toHaveBeenCalledTimes(2)
})

test('a refreshed list asks anew, but not before it is there', () => {
  const list = shortList(() => {})
  list.show(10)
  list.show(10, { refreshing: true })
  expect(list.asked).toHaveBeenCalledTimes(1)
  list.show(10, { refreshing: false })
  expect(list.asked).toHaveBeenCalledTimes(2)
})
