/*
 * Drives the spaces screen of a started application on a fake clock and checks which requests go
 * out and when, whether a refresh is offered, and how far the list can be pulled. The tests begin
 * with start, which loads the list and then calls asked() to throw that first request away. From
 * then on asked() gives the requests for spaces since its last call, so calling it is itself a
 * step of the test. Requests of other kinds, such as offers and top lists, are looked up in sent,
 * which keeps everything from the beginning.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { failure } from '../../core/applicationForTests'
import { deviceLocation } from '../../platform/location'
import { HERE, later, startInTown, townOf } from './townForTests'

// The clock has to be fake before start runs, or countdowns and debounces created there would run
// in real time.
beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

/**
 * Even with 0 it is worth calling: timers that are already due run, and promises get a chance to
 * settle.
 */
const wait = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds)

const start = async () => {
  const started = startInTown({ getSpaces: townOf(10).answer })
  const { spacesScreenCtrl, spacesList, mapController } = started.model
  spacesList.applyRequestByFilter()
  await wait()
  started.asked()
  return { ...started, ctrl: spacesScreenCtrl, spacesList, mapList: mapController.filteredList }
}

// After 89 seconds 31 are left, one above SOON; a second later 30 are left and the button shows.
// At 120 the countdown is over and the button goes, but the reload passes through a debounce, so
// the request appears only within the next 500 ms. That load starts the countdown again, hence one
// more after another 120.5 seconds.
test('the list is loaded anew every two minutes, and offers it half a minute before', async () => {
  const { ctrl, asked } = await start()
  await wait(89_000)
  expect(ctrl.showRefreshButton).toBe(false)
  await wait(1000)
  expect(ctrl.showRefreshButton).toBe(true)
  await wait(30_000)
  expect([ctrl.showRefreshButton, asked()]).toEqual([false, []])
  await wait(500)
  expect(asked()).toHaveLength(1)
  await wait(120_500)
  expect(asked()).toHaveLength(1)
})

// No time passes here, so the countdown is far from its last 30 seconds and the id alone makes the
// button show. The load has to empty the id at once, as nothing is awaited before the last check.
test('a space that was opened offers it too, until the next load', async () => {
  const { ctrl, spacesList } = await start()
  ctrl.setLastWatchedSpaceId('7')
  expect(ctrl.showRefreshButton).toBe(true)
  spacesList.applyRequestByFilter()
  expect(ctrl.showRefreshButton).toBe(false)
})

test('the map is loaded anew every five minutes, and offers nothing', async () => {
  const { ctrl, asked } = await start()
  ctrl.setViewMode('map')
  await wait()
  expect(asked()).toMatchObject([{ radius: 2500 }])
  // One second is left of 300, which would show the button over the list; remainLessHalfMin rules
  // the map out. The next 1500 ms cover that second and the debounce.
  await wait(299_000)
  expect([ctrl.showRefreshButton, asked()]).toEqual([false, []])
  await wait(1500)
  expect(asked()).toHaveLength(1)
})

test('out of view nothing is loaded, and no clock ticks for ever', async () => {
  const { ctrl, spacesList, asked } = await start()
  ctrl.disableReloadTimers()
  // Another tab was pressed, which shows everything again.
  spacesList.applyRequestByFilter()
  // Long enough for five countdowns of the list. The one request is that of applyRequestByFilter;
  // when a countdown ends, onReloadTime finds reloadByTimer off and does not start another.
  await wait(600_000)
  expect(asked()).toHaveLength(1)
  expect(vi.getTimerCount()).toBe(0)
})

test.each(['list', 'map'] as const)(
  'whoever finds nothing nearby looks for the same everywhere: %s',
  async mode => {
    const { ctrl, model, asked } = await start()
    const { spacesFilters } = model
    ctrl.setViewMode(mode)
    spacesFilters.setSearchString('bread')
    await wait(500)
    asked()
    // The text stays "bread", yet the reaction fires because its key joins the kind of search with
    // the text. It goes to whichever list is shown, so both modes must send the same request,
    // without a position.
    spacesFilters.setSearchType('EVERYWHERE')
    await wait(500)
    expect(asked()).toEqual([{ name: 'searchSpaces', query: 'bread' }])
  },
)

const steps = {
  come: (ctrl: Ctrl) => ctrl.activateReloadTimerInPaginatedList(),
  leave: (ctrl: Ctrl) => ctrl.disableReloadTimers(),
  map: (ctrl: Ctrl) => ctrl.setViewMode('map'),
  list: (ctrl: Ctrl) => ctrl.setViewMode('list'),
}
type Ctrl = Awaited<ReturnType<typeof start>>['ctrl']

test.each<[(keyof typeof steps)[], { list: boolean; map: boolean }]>([
  [['map'], { list: false, map: true }],
  [['map', 'list'], { list: true, map: false }],
  [['leave'], { list: false, map: false }],
  [['map', 'leave'], { list: false, map: false }],
  [['map', 'leave', 'come'], { list: false, map: true }],
  [['map', 'leave', 'list', 'come'], { list: true, map: false }],
  [['leave', 'come', 'come', 'leave'], { list: false, map: false }],
])('after %j only what is shown stays fresh', async (way, kept) => {
  const { ctrl, spacesList, mapList } = await start()
  // No waiting is needed between steps, since MobX runs the reaction to viewMode as soon as
  // setViewMode returns. Leaving does not change the mode: after map, leave, come it is still the
  // map whose flag is turned on again.
  for (const step of way) steps[step](ctrl)
  expect({ list: spacesList.reloadByTimer, map: mapList.reloadByTimer }).toEqual(kept)
})

test('a list stays as it is while the user walks, and the map does not move', async () => {
  const { ctrl, model, asked, mapList } = await start()
  const walk = async (latitude: number) => {
    model.geoPosition.setPosition({ ...HERE, latitude })
    await wait(1000)
    return asked()
  }
  // This step stays within the 1000 metres of FAR, so onMove asks for nothing. On the map each
  // move asks, however short.
  expect(await walk(60.005)).toEqual([])
  ctrl.setViewMode('map')
  await wait()
  mapList.filters.setSearchString('bread')
  await wait(500)
  asked()
  // Put in place after the search has been answered, so that it counts only what the walk causes.
  const fitBounds = vi.fn()
  model.mapController.mapViewRef.current = { fitBounds, getPoints: async () => [] } as never
  expect(await walk(60.2)).toHaveLength(1)
  expect(fitBounds).not.toHaveBeenCalled()
})

test('whoever has travelled sees at once what is around them', async () => {
  const { ctrl, model, asked } = await start()
  const travel = (latitude: number) => model.geoPosition.setPosition({ ...HERE, latitude })
  travel(61)
  await wait(1000)
  expect(asked()).toMatchObject([{ lat: 61 }])
  ctrl.disableReloadTimers()
  travel(62)
  await wait(1000)
  expect(asked()).toEqual([])
  // Nothing was loaded out of view, so the list's place is still at latitude 61. Coming back runs
  // onMove, which finds the user at 62, far beyond FAR, and loads.
  ctrl.activateReloadTimerInPaginatedList()
  await wait(1000)
  expect(asked()).toMatchObject([{ lat: 62 }])
})

test('the first position loads everything that waits for it, once', async () => {
  const { model, asked, sent, app } = await start()
  model.geoPosition.lastPosition.clear()
  model.spacesList.applyRequestByFilter()
  app.navigateToSpaces()
  app.navigateToSpaces()
  await wait(200_000)
  expect(asked()).toEqual([])
  model.geoPosition.setPosition(HERE)
  await wait(500)
  const names = sent.map(([name]) => name)
  expect(names.filter(name => name === 'getInterestingSpaces')).toHaveLength(2)
  expect(names).toContain('getAdvertisingStories')
  expect(asked()).toHaveLength(1)
})

test('a map that waits for the first position is loaded once when that comes', async () => {
  const { ctrl, model, asked } = await start()
  vi.spyOn(deviceLocation, 'requestPermission').mockResolvedValue(true)
  vi.spyOn(deviceLocation, 'currentPosition').mockImplementation(() => later(HERE, 1000))
  model.geoPosition.lastPosition.clear()
  ctrl.setViewMode('map')
  // The position arrives at 1000 ms. Both the waiting map and onMove may react to it, and together
  // they must send a single request.
  await wait(999)
  expect(asked()).toEqual([])
  await wait(1000)
  expect(asked()).toHaveLength(1)
})

test('the offers around a position that came on the map stand over the list', async () => {
  const { ctrl, model, sent } = await start()
  model.geoPosition.lastPosition.clear()
  ctrl.setViewMode('map')
  await wait()
  model.geoPosition.setPosition(HERE)
  await wait(1000)
  const offers = () => sent.filter(([name]) => name === 'getAdvertisingStories')
  expect(offers()).toEqual([])
  // The reaction to viewMode calls the list's toggleSpacesListTimers, which is where the offers
  // are asked for.
  ctrl.setViewMode('list')
  await wait()
  expect(offers()).toHaveLength(1)
})

test.each<[string, string[], string[]]>([
  ['nothing', [], ['86%']],
  ['one block', ['topSpacesList'], ['40%', '86%']],
  ['two blocks', ['topSpacesList', 'topProfilesList'], ['10%', '86%']],
])('over %s the list can be pulled to the right heights', async (_what, full, points) => {
  // With 500 and 100 the offset is (500 - 100) / 10 = 40, used when exactly one block is shown.
  // With 1200 it would be 110 and is cut to 80. A top list that is loading for the first time
  // counts as expected, which gives 10% whatever is shown.
  const { ctrl, model } = await start()
  ctrl.setTopListContainerHeight(500)
  ctrl.setTopListBlockHeight(100)
  for (const name of full) model[name as 'topSpacesList'].addFromApi({ id: 's' })
  expect(ctrl.snapPoints).toEqual(points)
  // A tall screen must not leave the list without a way up.
  ctrl.setTopListContainerHeight(1200)
  expect(Number.parseInt(ctrl.snapPoints[0] ?? '', 10)).toBeLessThanOrEqual(86)
  model.topSpacesList.setLoading(true)
  expect(ctrl.snapPoints).toEqual(['10%', '86%'])
})

test('a list that stands over nothing stays up while that is asked for again in vain', async () => {
  const { app, ctrl, model, answers } = await start()
  const ask = () => app.getInterestingSpaces().catch(() => {})
  answers.getInterestingSpaces = () => later(null, 1000).then(() => Promise.reject(failure(503)))
  void ask()
  await wait()
  expect(ctrl.snapPoints).toEqual(['10%', '86%'])
  await wait(1000)
  expect(ctrl.snapPoints).toEqual(['86%'])
  // The list is loading again by now, but isMissing has been set since the first failure and falls
  // only when records come or the list is cleared, so no room is kept.
  await wait(10_500)
  expect([model.topSpacesList.loading, ctrl.snapPoints]).toEqual([true, ['86%']])
})

test('what belonged to one user does not react for the next', async () => {
  const { app, model, asked } = await start()
  model.spacesScreenCtrl.setViewMode('map')
  await wait()
  app.epoch.end()
  model.clear()
  model.recreateModels()
  model.session.setTokens({ access_token: 'next', refresh_token: '' })
  model.spacesScreenCtrl.activateReloadTimerInPaginatedList()
  asked()
  model.spacesFilters.setSearchString('bread')
  await wait(600)
  // Exactly one request may come. A reaction left over from the former controller would add
  // another, and the limit shows that it was the paginated list that asked, not the map.
  expect(asked()).toMatchObject([{ query: 'bread', limit: 25 }])
  expect(model.spacesScreenCtrl.isMapView).toBe(false)
})
