/*
 * Follows the paginated list of spaces through reading on, refreshing by timer, searching and
 * failing, all on a fake clock. `start` loads the first page from a made-up town, `readOn` asks
 * for the next one, and `asked` hands over the requests made since it was last called, which is
 * why some tests call it merely to discard the earlier ones. A refresh by timer takes 120,500
 * milliseconds: 120,000 for the timer and 500 for the debounce after it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Wire } from '../../api/ServerTypes'
import { failure } from '../../core/applicationForTests'
import { SearchType } from '../enumerations'
import { later, startInTown, townOf } from './townForTests'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/**
 * Without an argument the clock stands still, but answers that are already due get through.
 */
const wait = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds)
const upTo = (count: number) => Array.from({ length: count }, (_, at) => `${at + 1}`)

/** The user looks at the first page. */
const start = async (count: number, answers: Parameters<typeof startInTown>[0] = {}) => {
  const town = townOf(count)
  const started = startInTown({ getSpaces: town.answer, ...answers })
  const { spacesList, spacesFilters } = started.model
  spacesList.applyRequestByFilter()
  await wait()
  const readOn = async () => {
    // The rejection is swallowed because one test lets a further page fail, and an unhandled one
    // would fail the run.
    spacesList.loadMore().catch(() => {})
    await wait()
  }
  return { ...started, town, spacesList, spacesFilters, readOn, ids: () => spacesList.list.ids }
}

// A page holds 25. With 24 the first page is short and ends the list, while 25 fill it, so one
// more request after '25' is needed to learn that nothing follows. Six attempts are more than any
// row needs.
test.each([
  [0, [undefined]],
  [24, [undefined]],
  [25, [undefined, '25']],
  [60, [undefined, '25', '50']],
])('%i spaces are read to the last one, and then nothing more is asked for', async (count, cursors) => {
  const { readOn, ids, asked } = await start(count)
  for (const _page of upTo(6)) await readOn()
  expect(ids()).toEqual(upTo(count))
  expect(asked().map(({ after, limit }) => [after, limit])).toEqual(cursors.map(after => [after, 25]))
})

test('a refresh keeps all that was read, in its new order, and reading goes on from there', async () => {
  const { readOn, ids, asked, town, spacesList } = await start(60)
  await readOn()
  const first = spacesList.spacesList[0]
  asked()
  await wait(120_000)
  // The timer has just run out and the debounce is still waiting, so nothing is being loaded yet.
  expect(spacesList.loading).toBe(false)
  await wait(500)
  // Two pages were read, so the refresh asks for 2 × 25 at once instead of falling back to the
  // first page.
  expect(asked()).toMatchObject([{ limit: 50 }])
  expect(ids()).toEqual(upTo(50))
  // The refresh reuses the object for a space that was already listed.
  expect(spacesList.spacesList[0]).toBe(first)
  town.count = 51
  await readOn()
  expect(ids()).toEqual(upTo(51))
})

test('whoever stands at the end stays there, however often the list is refreshed', async () => {
  const { readOn, ids } = await start(60)
  for (const _page of upTo(3)) await readOn()
  for (const _refresh of upTo(3)) {
    await wait(120_500)
    expect(ids()).toEqual(upTo(60))
  }
})

test('whoever walks on misses nobody: pages follow around the place where the list was begun', async () => {
  const { readOn, asked, model } = await start(100)
  model.geoPosition.setPosition({ latitude: 60.1, longitude: 24 })
  await readOn()
  await wait(120_500)
  await readOn()
  // After the move the second page still asks around latitude 60, since its cursor belongs to the
  // order seen from there. The refresh begins anew at 60.1, and the page after '50' follows it.
  expect(asked().map(({ lat, after }) => [lat, after])).toEqual([
    [60, undefined],
    [60, '25'],
    [60.1, undefined],
    [60.1, '50'],
  ])
})

test('a list that had ended goes on when a refresh finds more', async () => {
  const { readOn, ids, town } = await start(10)
  town.count = 40
  await wait(120_500)
  // Only ten were shown, yet the refresh asks for a whole page. That page comes back full, so the
  // list is open again.
  expect(ids()).toEqual(upTo(25))
  await readOn()
  expect(ids()).toEqual(upTo(40))
})

test('neither a refresh nor a further page costs the user what the other brings', async () => {
  const { answers, town, spacesList, ids, asked } = await start(100)
  answers.getSpaces = (params: Wire.SpacesRequestParams) => later(town.answer(params), 3000)
  // The further page is asked for at 119,000 and answered at 122,000, so the refresh falls due at
  // 120,500 while it is still under way.
  await wait(119_000)
  void spacesList.loadMore()
  await wait(5000)
  expect([ids(), spacesList.loadingMore]).toEqual([upTo(50), false])

  asked()
  // 119,000 + 5,000 + 117,000 is 241,000, twice 120,500: the second refresh has just gone out and
  // needs 3,000 more. The page asked for now overlaps with it, and the list must end up with 50 +
  // 25.
  await wait(117_000)
  expect(asked()).toMatchObject([{ limit: 50 }])
  expect(spacesList.loading).toBe(true)
  void spacesList.loadMore()
  await wait(3000)
  expect([ids(), spacesList.loading, spacesList.loadingMore]).toEqual([upTo(75), false, false])
})

test('letters typed in a row are one question, and the list is empty until it has its answer', async () => {
  const { spacesList, spacesFilters, asked, ids } = await start(60)
  asked()
  for (const text of ['c', 'ca', 'caf']) {
    spacesFilters.searchField.setValue(text)
    // One millisecond short of the debounce, so each letter puts the question off again and none
    // is sent inside the loop.
    await wait(499)
  }
  expect([asked(), ids(), spacesFilters.isTypingProcess]).toEqual([[], [], true])
  await wait(1)
  expect(asked()).toMatchObject([{ name: 'getSpaces', query: 'caf', limit: 25 }])
  expect([ids().length, spacesFilters.isTypingProcess, spacesList.loading]).toEqual([25, false, false])
})

test('a late answer never shows once the user asks for something else', async () => {
  // 'a' is asked at 500 and would answer at 4,500. 'ab' is asked at 1,000 and answers at 1,100, so
  // the last wait runs well past the outdated answer.
  const delays: Record<string, number> = { a: 4000, ab: 100 }
  const { spacesFilters, ids } = await start(60, {
    getSpaces: ({ query = '' }: Wire.SpacesRequestParams) =>
      later({ data: [{ id: `found by ${query}` }], page: {} }, delays[query] ?? 0),
  })
  spacesFilters.setSearchString('a')
  await wait(500)
  spacesFilters.setSearchString('ab')
  await wait(600)
  expect(ids()).toEqual(['found by ab'])
  await wait(5000)
  expect(ids()).toEqual(['found by ab'])
})

test('a further page of brands that are not chosen any more is dropped', async () => {
  const { answers, spacesList, spacesFilters, town, ids } = await start(60)
  // First pages answer at once and further ones after 2,000, so the page asked for before the tick
  // arrives when the new list already stands.
  answers.getSpaces = (params: Wire.SpacesRequestParams) =>
    params.after ? later(town.answer(params), 2000) : { data: [{ id: 'bakery' }], page: {} }
  spacesFilters.brandsList.syncFromApi([{ id: 'b' }])
  void spacesList.loadMore()
  spacesFilters.brandsList.list[0]?.setChecked(true)
  spacesList.applyRequestByFilter()
  await wait(3000)
  expect([ids(), spacesList.loadingMore]).toEqual([['bakery'], false])
})

test('a search of the whole world is repeated by further pages and refreshes', async () => {
  const found = townOf(60)
  const { spacesFilters, asked, readOn, ids } = await start(0, {
    // The first search sends no limit, so 25 fills in for it. The spread comes second to let the
    // 50 of a refresh win.
    searchSpaces: (params: Wire.SpacesRequestParams) => found.answer({ limit: 25, ...params }),
  })
  spacesFilters.setSearchType(SearchType.Everywhere)
  spacesFilters.setSearchString('bread')
  asked()
  await wait(500)
  await readOn()
  await wait(120_500)
  // Compared in full, because a search everywhere must send neither a place nor kinds.
  expect(asked()).toEqual([
    { name: 'searchSpaces', query: 'bread' },
    { name: 'searchSpaces', query: 'bread', after: '25' },
    { name: 'searchSpaces', query: 'bread', limit: 50 },
  ])
  expect(ids()).toEqual(upTo(50))

  // Without a text there is only what is near.
  spacesFilters.setSearchString(' ')
  await wait(500)
  expect(asked()).toMatchObject([{ name: 'getSpaces' }])
})

test('a search of the whole world knows names alone, and yet shows only what was chosen, also on the map', async () => {
  const [brands, categories] = [[{ id: 'b' }], [{ id: 'c' }]]
  // Each record after the first fails one check: the brand, the category, then the kind.
  const data = [
    { id: 'all', type: 'community', brands, categories },
    { id: 'of another brand', type: 'community', brands: [{ id: 'x' }], categories },
    { id: 'of no category', type: 'community', brands },
    { id: 'person', type: 'self_employed', brands, categories },
  ]
  const { model, spacesList, spacesFilters, ids } = await start(0, { searchSpaces: { data, page: {} } })
  const map = model.mapController.filteredList
  spacesFilters.setSearchType(SearchType.Everywhere)
  spacesFilters.setSearchString('bread')
  spacesFilters.brandsList.syncFromApi(brands)
  spacesFilters.categoriesList.syncFromApi(categories)
  for (const { list } of [spacesFilters.brandsList, spacesFilters.categoriesList]) list[0]?.setChecked(true)
  spacesFilters.setFilter('community')
  for (const list of [spacesList, map]) list.loadSpaces()
  await wait(500)
  expect([ids(), map.spacesList4Map.map(({ id }) => id)]).toEqual([['all'], ['all']])
})

test('starting afresh after a search asks once for everything', async () => {
  const { app, spacesList, spacesFilters, asked, ids } = await start(60)
  spacesFilters.setSearchString('bread')
  await wait(500)
  asked()
  spacesFilters.setSearchString('')
  spacesFilters.clear()
  void app.loadInitialSpaces(spacesList)
  await wait(2000)
  // The array has to match in length too, so the debounced question left by emptying the text must
  // not add a second request.
  expect(asked()).toMatchObject([{ query: '' }])
  expect(ids()).toHaveLength(25)
})

test('what fails leaves what is there, and a first page is tried again when the user comes back', async () => {
  const { answers, model, spacesList, readOn, ids, town } = await start(60)
  answers.getSpaces = failure(500)
  await readOn()
  expect([ids().length, spacesList.loadingMore]).toEqual([25, false])
  spacesList.applyRequestByFilter()
  await wait()
  // The failed first page leaves the 25 old spaces in place and is known by `failed` alone.
  expect([ids().length, spacesList.failed]).toEqual([25, true])

  town.count = 10
  answers.getSpaces = town.answer
  // Leaving the list and coming back. The new request needs just the 500 of the debounce, not a
  // full round of the timer.
  model.spacesScreenCtrl.disableReloadTimers()
  model.spacesScreenCtrl.activateReloadTimerInPaginatedList()
  await wait(500)
  expect(ids()).toHaveLength(10)
})
