/*
 * Drives a `PagedList` through `loadPages` and `loadNextPage` against a small server made of
 * functions. `start` ties a list to one of three kinds of service and returns `read`, which
 * resolves with the number of records that a reading brought. The tests change the server's count,
 * delay and failures between readings, and move fake time on to decide which answer comes first.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Wire } from '../api/ServerTypes'
import { failure } from '../core/applicationForTests'
import { loadNextPage, loadPages } from '../core/operations/loadPages'
import { PagedList } from './PagedList'
import { type PageRange, type Reading, WHOLE } from './Pagination'

class Post {
  id = ''
  setFromApi({ id }: { id: string }): void {
    this.id = id
  }
}

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const wait = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds)
/**
 * Ids count from 1: `numbers(10, 20)` gives '11' to '20'. A page beyond the end, such as
 * `numbers(50, 35)`, is empty.
 */
const numbers = (from: number, to: number) =>
  Array.from({ length: Math.max(0, to - from) }, (_, at) => `${from + at + 1}`)

/** Services that hold so many posts, and give them in their three ways. */
const services = {
  pages: (count: number, { limit, page = 1 }: PageRange) =>
    numbers((page - 1) * limit, Math.min(page * limit, count)).map(id => ({ id })),
  // The cursor is the number of posts given so far. The page that reaches the end names none.
  cursors: (count: number, { limit, after }: PageRange) => {
    const end = Math.min(Number(after || 0) + limit, count)
    const page: Wire.Page = end < count ? { cursor: `${end}` } : {}
    return { data: numbers(Number(after || 0), end).map(id => ({ id })), page }
  },
  whole: (count: number, _range: PageRange) => numbers(0, count).map(id => ({ id })),
}
type Service = keyof typeof services

const start = (kind: Service, count: number) => {
  // `asked` keeps the range of each request, so that a test can count them.
  const server = { count, delay: 0, fails: false, asked: [] as PageRange[] }
  const list = new PagedList(() => new Post(), kind === 'whole' ? WHOLE : 10)
  const read = async (reading: Reading) => {
    const ask = async (range: PageRange) => {
      server.asked.push(range)
      // Whether it fails and what it answers are settled when the request is made. What a test
      // changes during the delay counts only for later requests.
      const { fails } = server
      const answer = services[kind](server.count, range)
      if (server.delay) await new Promise(resolve => setTimeout(resolve, server.delay))
      if (fails) throw failure(500)
      return answer
    }
    // `loadNextPage` gets no question: it has to go on with the one that the first page was read
    // with.
    const records = await (reading === 'next' ? loadNextPage(list) : loadPages(list, reading, ask))
    return records.length
  }
  return { server, list, read }
}

// Twenty posts fill two pages of ten. A service that counts pages needs a third, empty one to show
// the end, while one with cursors shows it by naming none on the second.
test.each<[Service, number, number]>([
  ['pages', 0, 1],
  ['pages', 9, 1],
  ['pages', 20, 3],
  ['pages', 35, 4],
  ['cursors', 0, 1],
  ['cursors', 20, 2],
  ['cursors', 35, 4],
  ['whole', 35, 1],
])(
  '%s: all of %i posts come with %i requests, and then nothing more is asked for',
  async (kind, count, requests) => {
    const { server, list, read } = start(kind, count)
    await read('next')
    // Before the first page there is nothing to read on from, so nothing is sent.
    expect(server.asked).toEqual([])
    await read('first')
    // Six further readings are more than any row needs; the surplus must not reach the server.
    for (let more = 0; more < 6; more++) await read('next')
    expect(list.ids).toEqual(numbers(0, count))
    expect(server.asked).toHaveLength(requests)
  },
)

test.each<Service>(['pages', 'cursors'])(
  '%s: a refresh brings all that was read, and reading goes on from there',
  async kind => {
    const { server, list, read } = start(kind, 25)
    await read('first')
    await read('next')
    await read('next')
    expect(list.pagination.lastPage).toBe(true)
    const kept = list.get('1')
    server.count = 42
    server.delay = 1000
    const refresh = read('again')
    expect([list.loading, list.ids.length]).toEqual([true, 25])
    await wait(1000)
    // Three pages were read, so the refresh asks for 30 although only 25 had come. With 42 posts
    // there now, two more pages are left: 31 to 40, then 41 and 42.
    expect(await refresh).toBe(30)
    // An entity that stays is brought up to date in place, so whoever holds it need not fetch it
    // anew.
    expect(list.get('1')).toBe(kept)
    server.delay = 0
    await read('next')
    await read('next')
    expect(list.ids).toEqual(numbers(0, 42))
  },
)

test('a new beginning takes the place of what was read when it comes, and holds back further pages', async () => {
  const { server, list, read } = start('cursors', 40)
  await read('first')
  await read('next')
  server.delay = 1000
  const restart = read('first')
  // While a first page is awaited `canReadOn` is false, so this resolves with nothing at once and
  // the 20 old posts stay.
  expect(await read('next')).toBe(0)
  expect(list.ids).toHaveLength(20)
  await wait(1000)
  expect([await restart, list.ids.length, list.loading]).toEqual([10, 10, false])
  // Reading goes on from the cursor of the new first page, not from the 20 posts that were there
  // before.
  void read('next')
  await wait(1000)
  expect(list.ids).toEqual(numbers(0, 20))
})

test('a further page is asked for once, and overtakes a refresh', async () => {
  const { server, list, read } = start('pages', 40)
  await read('first')
  server.delay = 1000
  const refresh = read('again')
  const [more, twice] = [read('next'), read('next')]
  expect([list.loading, list.pagination.loadingMore]).toEqual([false, true])
  await wait(1000)
  // The refresh gives way and brings nothing, the further page brings ten, and the second request
  // for it is turned down because one is on its way.
  expect(await Promise.all([refresh, more, twice])).toEqual([0, 10, 0])
  expect([list.ids.length, list.pagination.loadingMore]).toEqual([20, false])
})

test('an answer to what was asked before the list was emptied is dropped', async () => {
  const { server, list, read } = start('pages', 40)
  await read('first')
  server.delay = 1000
  const late = read('next')
  list.clear()
  expect(list.pagination.loadingMore).toBe(false)
  // The new first page arrives after 100 ms and the old answer after 1000, so the old one would
  // show if it were taken.
  server.delay = 100
  void read('first')
  await wait(1000)
  expect([await late, list.ids.length, list.pagination.currentPage]).toEqual([0, 10, 1])
})

test('a failure leaves what was read, says where it happened, and can be mended', async () => {
  const { server, list, read } = start('pages', 30)
  // The list's flag tells of a first page that failed, the pagination's of a further one.
  const failures = () => [list.failed, list.pagination.failed]
  server.fails = true
  await expect(read('first')).rejects.toMatchObject({ httpStatus: 500 })
  expect([failures(), list.loading]).toEqual([[true, false], false])
  server.fails = false
  await read('first')
  expect(failures()).toEqual([false, false])

  server.fails = true
  await expect(read('next')).rejects.toMatchObject({ httpStatus: 500 })
  expect([failures(), list.ids.length]).toEqual([[false, true], 10])
  await expect(read('first')).rejects.toMatchObject({ httpStatus: 500 })
  expect([failures(), list.ids.length]).toEqual([[true, true], 10])
  server.fails = false
  // The page that comes mends only the pagination's flag. The failed new beginning stays noted on
  // the list.
  await read('next')
  expect([failures(), list.ids.length]).toEqual([[true, false], 20])
})
