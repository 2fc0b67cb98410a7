/*
 * Drives the map controller as a user would, by looking around, tapping, searching and filtering,
 * and checks what it asks of the server, draws and tells the map to do. `start` opens the map on a
 * small town, with a fake handle in place of the drawn map, and makes the first look. From then on
 * a test changes `answers`, moves with `look`, and compares `asked` with `drawn`. `asked` hands
 * out the requests since it was last called, so a bare call to it discards what came before the
 * step under test. All waiting is done on a fake clock.
 */
import type { Feature, Point } from 'geojson'
import { runInAction } from 'mobx'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Wire } from '../../api/ServerTypes'
import { failure } from '../../core/applicationForTests'
import { pictures } from '../../platform/pictures'
import { HERE, later, startInTown } from '../spaces/townForTests'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

/**
 * Even a wait of zero lets settled promises and timers that are already due run.
 */
const wait = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds)

const bakery = { id: '1', name: 'Bakery', type: 'community', lat: 60, lng: 24 } as const
const emma = { id: '2', name: 'Emma', type: 'self_employed', lat: 60.001, lng: 24.001 } as const
const answerWith = (...data: Wire.SpaceShort[]) => ({ data, page: {} })

/** The user looks at the map, which has told where it looks. */
const start = async (answers: Parameters<typeof startInTown>[0] = {}) => {
  // The answers of a test come last and so replace the usual two spaces.
  const started = startInTown({ getSpaces: answerWith(bakery, emma), ...answers })
  const { mapController: map, spacesScreenCtrl, spacesFilters } = started.model
  const handle = {
    fitBounds: vi.fn(),
    moveTo: vi.fn(),
    getZoom: vi.fn(async () => map.zoom),
    getPoints: vi.fn(async (): Promise<Feature<Point>[]> => []),
    getClusterExpansionZoom: vi.fn(async () => 18),
    getClusterLeaves: vi.fn(async () => [point('1'), point('2')]),
  }
  // The handle has only the methods these tests need, hence the cast.
  map.mapViewRef.current = handle as never
  /** So many degrees in each direction. */
  const look = async (latitude: number, longitude: number, reach = 0.1, zoom = 12) => {
    // The map puts longitude first, `look` takes latitude first. `reach` is half the width: 0.1
    // around 60 gives 59.9 to 60.1.
    map.onRegionChange({
      center: [longitude, latitude],
      northEast: [longitude + reach, latitude + reach],
      southWest: [longitude - reach, latitude - reach],
      zoom,
    })
    // Every look takes half a second of the fake clock, which has to be counted in when a test
    // times its answers.
    await wait(500)
  }
  spacesScreenCtrl.setViewMode('map')
  await wait()
  await look(60, 24)
  const drawn = () => map.spacesList4MapBox.features.map(({ id }) => id)
  return { ...started, map, filters: spacesFilters, handle, look, drawn }
}

const point = (spaceId: string): Feature<Point> => ({
  type: 'Feature',
  geometry: { type: 'Point', coordinates: [24, 60] },
  properties: { spaceId },
})
const cluster: Feature<Point> = { ...point(''), properties: { cluster: true, cluster_id: 7, point_count: 2 } }

test('each area is loaded once, as wide as it is seen', async () => {
  const { look, asked, drawn } = await start()
  const [first, second] = asked()
  expect(first).toMatchObject({ lat: HERE.latitude, lng: HERE.longitude, radius: 2500 })
  // From the middle to a corner it is 12.5 km, and a little more is loaded.
  expect(second?.radius).toBeGreaterThan(12_400)
  expect(second?.radius).toBeLessThan(20_000)
  expect(drawn()).toEqual(['1', '2'])

  // This view spans 60 to 60.1 and 24 to 24.1, which the first look has covered, so a nearer zoom
  // is no reason to ask.
  await look(60.05, 24.05, 0.05, 13)
  expect(asked()).toEqual([])
  await look(60.5, 24)
  expect(asked()).toMatchObject([{ lat: 60.5, lng: 24 }])
  await look(60, 24)
  expect(asked()).toEqual([])
})

test('an area counts as loaded when its own spaces have come, whatever the user did meanwhile', async () => {
  const { answers, look, asked } = await start()
  answers.getSpaces = failure(500)
  await look(61, 24)
  answers.getSpaces = () => later(answerWith(), 2000)
  asked()
  // The answer for the one area comes while the map shows the other, whose own never comes.
  await look(62, 24)
  await wait(1900)
  answers.getSpaces = failure()
  await look(63, 24)
  asked()
  // With half the reach the view lies well within the one before, so it is answered from memory if
  // that one was kept. The same step for 63 has to ask, because its request failed.
  await look(62, 24, 0.05)
  expect(asked()).toEqual([])
  await look(63, 24, 0.05)
  expect(asked()).toHaveLength(1)
})

test('a map that is moved while answers are slow fills up, until the filters change', async () => {
  const { answers, map, look, asked, drawn } = await start({ getSpaces: answerWith() })
  // Each space takes its id and place from the area that was asked for, so the drawn ids tell
  // which answers have arrived.
  answers.getSpaces = ({ lat = 0 }: Wire.SpacesRequestParams) =>
    later(answerWith({ ...bakery, id: `${lat}`, lat }), 3000)
  // Three looks take 1.5 s and each answer 3 s, so all three requests are open at once and none
  // may push out another.
  for (const latitude of [61, 62, 63]) await look(latitude, 24)
  expect(drawn()).toEqual([])
  await wait(3000)
  expect(drawn()).toEqual(['61', '62', '63'])
  expect(map.filteredList.loading).toBe(false)
  asked()
  for (const latitude of [61, 62, 63]) await look(latitude, 24, 0.05)
  expect(asked()).toEqual([])

  await look(64, 24)
  await look(65, 24)
  map.filteredList.setFilter('community', true)
  // By now 3.9 s have passed since the look at 64 began, so its answer was due, but it belongs to
  // the old filters and is dropped. The answer for the new filter takes 3 s and is still on its
  // way.
  await wait(2900)
  expect(drawn()).toEqual(['61', '62', '63'])
})

test('whoever has hidden since leaves the map with the next answer, and what lies beyond it stays', async () => {
  const far = { ...bakery, id: '3', lat: 60.01 }
  const farther = { ...bakery, id: '4', lat: 60.02 }
  const { answers, map, drawn } = await start({ getSpaces: answerWith(bakery, emma, far, farther) })
  // The answer reaches as far as 60.01. Emma at 60.001 lies within that and is missing, so she
  // goes; the space at 60.02 lies beyond, and the answer says nothing about it.
  answers.getSpaces = answerWith(bakery, far)
  await map.filteredList.syncSpaces(true)
  expect(drawn()).toEqual(['1', '3', '4'])
})

test('what failed is asked for again while the user looks, and only then', async () => {
  const { answers, model, look, asked, drawn } = await start({ getSpaces: failure(500) })
  asked()
  // Long enough for one repeat and too short for a second.
  await wait(5500)
  expect(asked()).toHaveLength(1)
  answers.getSpaces = answerWith(bakery)
  await wait(5500)
  expect([asked().length, drawn()]).toEqual([1, ['1']])
  await wait(20_000)
  expect(asked()).toEqual([])

  answers.getSpaces = failure(500)
  await look(61, 24)
  asked()
  // The last request has failed and a repeat would be due, but the user no longer looks. The 20 s
  // that follow leave room for several.
  model.spacesScreenCtrl.disableReloadTimers()
  await wait(20_000)
  expect(asked()).toEqual([])
})

test('what came once the network was back is not asked for again, which would take the map from under the finger', async () => {
  const { app, answers, filters, handle, asked } = await start()
  answers.getSpaces = failure()
  filters.searchField.setValue('bakery')
  await wait(500)
  answers.getSpaces = answerWith(bakery)
  asked()
  // Stands for the return of the network. It repeats the failed search, which moves the map once;
  // the repeat by the clock must then not come on top.
  app.missedReads.repeat()
  await wait()
  expect([asked().length, handle.fitBounds.mock.calls.length]).toEqual([1, 1])
  await wait(20_000)
  expect([asked().length, handle.fitBounds.mock.calls.length]).toEqual([0, 1])
})

test('a failure that was overtaken is not made up for', async () => {
  const { answers, look, asked } = await start()
  // The area at 61 fails after a second, when the map has already gone on to 62, whose answer
  // takes 3 s and succeeds.
  answers.getSpaces = ({ lat }: Wire.SpacesRequestParams) =>
    lat === 61 ? later(null, 1000).then(() => Promise.reject(failure(500))) : later(answerWith(), 3000)
  await look(61, 24)
  await look(62, 24)
  asked()
  await wait(20_000)
  expect(asked()).toEqual([])
})

test('far out, where everything would be in view, nothing is loaded, and later no area is missing', async () => {
  const { look, asked } = await start()
  asked()
  await look(60, 24, 60, 1)
  expect(asked()).toEqual([])
  // This lies inside the view from far out. Had that one been remembered as loaded, nothing would
  // be asked here.
  await look(62, 24)
  expect(asked()).toHaveLength(1)
})

test('a list that was emptied has no area left that counts as loaded', async () => {
  const { app, map, look, asked, drawn } = await start()
  await look(61, 24)
  // Loading the list from the start empties it. The areas have to be forgotten with it, or the
  // next look at 60 would ask for nothing and leave the map without spaces.
  await app.loadInitialSpaces(map.filteredList)
  await wait()
  asked()
  await look(60, 24, 0.05)
  expect([asked().length, drawn()]).toEqual([1, ['1', '2']])
})

/** Where the width of the screen is the 5 km around the user. */
const NEIGHBOURHOOD = expect.closeTo(11.52, 1)

test('a map that was opened before the first position goes there, and one that was moved stays', async () => {
  const { model, handle, look } = await start()
  // Clearing the position makes the next one count as the first. `splice` returns the moves so far
  // and empties the record for the next call.
  const locate = async () => {
    model.geoPosition.lastPosition.clear()
    model.geoPosition.setPosition(HERE)
    await wait()
    return handle.moveTo.mock.calls.splice(0)
  }
  expect(await locate()).toEqual([])
  // From zoom 4 the map goes to the user, while at zoom 12, where `start` left it, it stayed.
  await look(0, 0, 60, 4)
  expect(await locate()).toEqual([[[24, 60], NEIGHBOURHOOD, 1000]])
})

test('the first look from afar goes to the neighbourhood and loads nothing on the way', async () => {
  const { model, map, handle, look, asked } = await start()
  // Going through the list opens the map anew, so the next look counts as its first.
  model.spacesScreenCtrl.setViewMode('list')
  model.spacesScreenCtrl.setViewMode('map')
  expect(map.start).toEqual({ center: [24, 60], zoom: 4 })
  await wait()
  asked()
  await look(60, 24, 20, 4)
  expect(handle.moveTo.mock.calls).toEqual([[[24, 60], NEIGHBOURHOOD, 1000]])
  expect(asked()).toEqual([])
  // The same view again is the user's own choice: now it is loaded, and the map is not moved a
  // second time.
  await look(60, 24, 20, 4)
  expect(handle.moveTo).toHaveBeenCalledOnce()
  expect(asked()).toHaveLength(1)
  expect(map.start).toEqual({ center: [24, 60], zoom: 4 })
})

test('a map that has nothing to show of a search goes to the neighbourhood, where the search ends', async () => {
  // With no spaces at all the search has nothing the map could go to, so the neighbourhood is what
  // remains.
  const { model, filters, handle, look } = await start({ getSpaces: answerWith() })
  model.spacesScreenCtrl.setViewMode('list')
  filters.setSearchString('bak')
  model.spacesScreenCtrl.setViewMode('map')
  await look(60, 24, 20, 4)
  expect(handle.moveTo.mock.calls).toEqual([[[24, 60], NEIGHBOURHOOD, 1000]])
})

test('a search that began in the list while the map still loaded is made on the map, too', async () => {
  const { answers, model, filters, look, drawn } = await start()
  // Only an answer to a query holds the id `found`. The plain request takes 4 s, so it is still
  // open when the search begins.
  answers.getSpaces = ({ query }: Wire.SpacesRequestParams) =>
    query ? answerWith({ ...emma, id: 'found', name: 'Bak' }) : later(answerWith(), 4000)
  await look(61, 25)
  model.spacesScreenCtrl.setViewMode('list')
  filters.setSearchString('bak')
  await wait(1000)
  model.spacesScreenCtrl.setViewMode('map')
  await wait(4000)
  expect(drawn()).toContain('found')
})

test('whoever comes back to the map after their search has ended finds everybody there', async () => {
  const { answers, model, filters, look, drawn } = await start({ getSpaces: answerWith() })
  const { spacesScreenCtrl } = model
  filters.setSearchString('bak')
  answers.getSpaces = ({ query }: Wire.SpacesRequestParams) =>
    query ? answerWith(bakery) : answerWith(bakery, emma)
  await look(61, 25)
  await wait(500)
  // From here on the user is not looking, so the end of the search asks for nothing and the map
  // keeps the one space that was found.
  spacesScreenCtrl.disableReloadTimers()
  filters.setSearchString('')
  await wait(1000)
  expect(drawn()).toEqual(['1'])
  // Coming back makes up for the request that was left out, and Emma appears.
  spacesScreenCtrl.activateReloadTimerInPaginatedList()
  await wait(1000)
  expect(drawn()).toEqual(['1', '2'])
})

test('a search that is given up while the map goes to what it found leads to the neighbourhood', async () => {
  const { model, filters, look, asked } = await start()
  model.spacesScreenCtrl.setViewMode('list')
  filters.setSearchString('bak')
  model.spacesScreenCtrl.setViewMode('map')
  await look(60, 24, 20, 4)
  asked()
  filters.setSearchString('')
  await wait(500)
  // The 2.5 km around the user, as in the first request of a fresh start, and not the wide view
  // that the map was leaving.
  expect(asked()).toMatchObject([{ radius: 2500 }])
  await look(60, 24, 1, 9)
  expect(asked()).toHaveLength(1)
})

// The larger of the two zooms wins: 3 is raised to the neighbourhood, 16 is nearer already and is
// kept.
test.each([
  [3, NEIGHBOURHOOD],
  [16, 16],
])('"where am I" asked at zoom %d never leads farther away', async (zoom, reached) => {
  const { map, handle, look } = await start()
  await look(61, 25, 0.1, zoom)
  await map.toUserLocation()
  expect(handle.moveTo.mock.calls).toEqual([[[24, 60], reached, 1000]])
})

test('the buttons keep to the map that is drawn, whichever of two closes first', async () => {
  const { map, handle } = await start()
  const next = { ...handle, zoomTo: vi.fn() }
  const closeOld = map.setMap(handle as never)
  const closeNext = map.setMap(next as never)
  // The old map closes after the new one has taken its place, so its closing must leave the new
  // handle alone. The button then goes from zoom 12 to 13 on the new map.
  closeOld?.()
  await map.onZoomIn()
  expect(next.zoomTo).toHaveBeenCalledWith(13, expect.anything())
  closeNext?.()
  expect(map.mapViewRef.current).toBeNull()
})

test('a search shows at once what the device knows, then what the server finds, and goes there', async () => {
  const { answers, filters, handle, look, asked, drawn } = await start()
  const mill = { id: '3', name: 'Mill', type: 'community', lat: 61, lng: 25 } as const
  answers.getSpaces = answerWith(mill)
  asked()
  // The device ignores the space and the capitals and finds the bakery before any time has passed,
  // while the server gets the text as it was typed.
  filters.setSearchString(' BAK')
  expect(drawn()).toEqual(['1'])
  await wait(500)
  expect(asked()).toMatchObject([{ query: ' BAK', limit: 3000 }])
  expect(asked()).not.toHaveProperty('radius')
  // The mill does not have the text in its name. What the server finds is shown all the same.
  expect(drawn()).toEqual(['1', '3'])
  const insets = { top: 200, right: 50, bottom: 150, left: 50 }
  // The north-east corner comes first, then the south-west, drawn around the bakery at 24, 60 and
  // the mill at 25, 61.
  expect(handle.fitBounds.mock.calls).toEqual([[[25, 61], [24, 60], insets]])

  // A search is not bound to the view, so moving the map during one asks for nothing.
  await look(70, 24)
  expect(asked()).toEqual([])
  filters.setSearchString('')
  expect(drawn()).toEqual(['1', '2', '3'])
})

test('nobody hears that nothing was found before the server has looked', async () => {
  const { map, answers, filters } = await start()
  const { filteredList } = map
  answers.getSpaces = () => later(answerWith(), 4000)
  filters.setSearchString('zebra')
  // The list is empty at once, as nothing on the device matches, but only `isAnswered` tells
  // whether the server agrees. Another text makes that open again.
  expect([filteredList.emptyList4Map, filteredList.isAnswered]).toEqual([true, false])
  await wait(4500)
  expect([filteredList.emptyList4Map, filteredList.isAnswered]).toEqual([true, true])
  filters.setSearchString('zebras')
  expect(filteredList.isAnswered).toBe(false)
})

test('a space that others have deleted takes its marker along when it is tapped', async () => {
  const { map, drawn } = await start({ getSpace: { ...bakery, is_public: true, deleted: true } })
  await map.onPressMapboxPoint([point('1')])
  await wait()
  expect([map.selectedSpaceId, drawn()]).toEqual(['', ['2']])
})

test('what the server failed to tell of a selected space comes by itself, and is awaited until then', async () => {
  const { map, answers, model } = await start({ getSpace: failure(503) })
  const told = () => [map.directionCtrl.isTold, model.spaces.get('1')?.website]
  await map.onPressMapboxPoint([point('1')])
  // At 9 s the space is still awaited and at 11 s it has been told, so the repeat falls between
  // the two.
  await wait(9000)
  answers.getSpace = { ...bakery, website: 'bakery.example' }
  expect(told()).toEqual([false, ''])
  await wait(2000)
  expect(told()).toEqual([true, 'bakery.example'])
  // A refusal is final: there is nothing left to wait for, and the space counts as told without
  // its details.
  answers.getSpace = failure(403)
  await map.onPressMapboxPoint([point('2')])
  await wait()
  expect(map.directionCtrl.isTold).toBe(true)
})

test('an answer that comes while the user types on does not move the map', async () => {
  const { answers, filters, handle } = await start()
  answers.getSpaces = () => later(answerWith(bakery), 300)
  filters.setSearchString('b')
  await wait(600)
  // The request for the first letter is still open here. Its answer comes during the next 300 ms,
  // when the text has changed, and so may not move the map.
  filters.setSearchString('ba')
  await wait(300)
  expect(handle.fitBounds).not.toHaveBeenCalled()
  await wait(1000)
  expect(handle.fitBounds).toHaveBeenCalledOnce()
})

test('every change of the ticked brands and categories asks anew, and both count on the device', async () => {
  const both = { ...bakery, brands: [{ id: 'b' }], categories: [{ id: 'c' }] }
  const brand = { ...emma, brands: [{ id: 'b' }], categories: [{ id: 'd' }] }
  const { answers, filters, asked, drawn } = await start({ getSpaces: answerWith(both, brand) })
  // The server finds nothing from here on, so what is drawn follows from the brands and categories
  // known on the device.
  answers.getSpaces = answerWith()
  filters.brandsList.syncFromApi([{ id: 'a' }, { id: 'b' }])
  filters.categoriesList.syncFromApi([{ id: 'c' }])
  asked()
  const tick = async (item: { setChecked(checked: boolean): void } | undefined, checked = true) => {
    item?.setChecked(checked)
    await wait(500)
    return { asked: asked().map(({ brand_ids, category_ids }) => [brand_ids, category_ids]), drawn: drawn() }
  }
  const [a, b] = filters.brandsList.list
  const [c] = filters.categoriesList.list
  expect(await tick(b)).toEqual({ asked: [['b', '']], drawn: ['1', '2'] })
  expect(await tick(c)).toEqual({ asked: [['b', 'c']], drawn: ['1'] })
  // Brands widen each other and categories narrow the result: the bakery has `b` and `c` and
  // stays, Emma has `b` but not `c`. Without `b` nobody is left, as no space has brand `a`.
  expect(await tick(a)).toEqual({ asked: [['a,b', 'c']], drawn: ['1'] })
  expect(await tick(b, false)).toEqual({ asked: [['a', 'c']], drawn: [] })
  await tick(a, false)
  expect((await tick(c, false)).drawn).toEqual(['1', '2'])
})

test('the map shows one kind at once, and nothing that is hidden or nowhere', async () => {
  const own = { ...emma, id: '5' }
  const lost = { id: '6', name: 'Nowhere', type: 'community' } as const
  const { model, map, asked, drawn } = await start({ getSpaces: answerWith(bakery, emma, own, lost) })
  model.profile.setFromApi({ id: 'u', profile_space_id: '5' })
  // The user's own space, 5, is hidden, and 6 has no coordinates to be drawn at.
  expect(drawn()).toEqual(['1', '2'])
  asked()
  map.filteredList.setFilter('community', true)
  expect(drawn()).toEqual(['1'])
  await wait(600)
  expect(asked()).toMatchObject([{ type: 'community' }])
  // A complaint by the user hides the space at once, without another answer from the server.
  model.complaints.addFromApi({ id: 'c', is_author: true, space: bakery })
  expect(drawn()).toEqual([])
})

test('a marker wears a placeholder until the picture is made, which it is when it stands alone', async () => {
  const shown = [
    { ...bakery, avatar: 'https://a/1.jpg' },
    { ...emma, avatar: 'https://a/2.jpg' },
  ]
  const { map, handle, look } = await start({ getSpaces: answerWith(...shown) })
  const cut = vi.spyOn(pictures, 'cut')
  cut.mockImplementation(async url => ({ url: url.replace('https:/', ''), width: 52, height: 52, size: 9 }))
  const looks = () => map.spacesList4MapBox.features.map(({ properties }) => properties)
  const dummy = expect.stringMatching(/^avatar_dummy\d+$/)
  expect(looks()).toEqual([
    { spaceId: '1', name: 'Bakery', spaceType: 'community', avatarDummy: dummy },
    { spaceId: '2', name: 'Emma', spaceType: 'self_employed', profileAvatarDummy: dummy },
  ])
  // A map that cannot name its points yet must not break the look; the next look tries again.
  handle.getPoints.mockRejectedValueOnce(new Error('not drawn yet'))
  await look(60, 24)
  // Only Emma stands alone. The bakery is not among the points, and `gone` belongs to no known
  // space, so one picture is made.
  handle.getPoints.mockResolvedValue([point('2'), point('gone')])
  await look(60, 24)
  expect(cut).toHaveBeenCalledOnce()
  expect(looks()).toMatchObject([{ avatarDummy: dummy }, { avatarThumbnail: '/a/2.jpg' }])
  expect(looks()[1]).not.toHaveProperty('profileAvatarDummy')
})

test.each([
  [17, 17, []],
  [18, 18, ['1', '2']],
  [19, 18, ['1', '2']],
])('a cluster that parts at zoom %i is shown at %i, and lists %j', async (parts, zoom, listed) => {
  const { map, handle } = await start()
  handle.getClusterExpansionZoom.mockResolvedValue(parts)
  await map.onPressMapboxPoint([cluster])
  // Zoom 18 is the limit: a cluster that would part only beyond it is shown there and listed
  // instead. The latitude is compared loosely because an open list shifts the map a little.
  expect(handle.moveTo).toHaveBeenCalledWith([24, expect.closeTo(60, 2)], zoom)
  expect(map.clusterSpaces.map(({ id }) => id)).toEqual(listed)
})

test('a cluster leads to its spaces, which stand over their list, though from afar it is drawn elsewhere', async () => {
  const { map, handle } = await start()
  const at = (longitude: number, latitude: number): Feature<Point> => ({
    ...point('1'),
    geometry: { type: 'Point', coordinates: [longitude, latitude] },
  })
  // The middle is that of the outer edges: 24.125 and 24.375 give 24.25, 60.25 and 60.75 give
  // 60.5. The leaf that stands twice would pull an average to one side, and the cluster's own
  // point at 24, 60 is not used.
  handle.getClusterLeaves.mockResolvedValue([at(24.125, 60.25), at(24.375, 60.75), at(24.125, 60.25)])
  handle.getClusterExpansionZoom.mockResolvedValueOnce(9)
  await map.onPressMapboxPoint([cluster])
  expect(handle.moveTo).toHaveBeenLastCalledWith([24.25, 60.5], 9)
  await map.onPressMapboxPoint([cluster])
  // 271 points of the screen, each of them 0.15 m.
  expect(handle.moveTo).toHaveBeenLastCalledWith([24.25, expect.closeTo(60.5 - 0.00036, 5)], 18)
})

test('the way to a space comes into view as a whole', async () => {
  const { map, handle } = await start()
  runInAction(() => {
    map.directionCtrl.points = [
      [24, 60],
      [24.5, 60.25],
      [24.25, 61],
    ]
  })
  // The corner is put together from two points, the longitude of the second and the latitude of
  // the third.
  expect(handle.fitBounds.mock.calls).toEqual([[[24.5, 61], [24, 60], expect.anything()]])
  // Giving up the way empties its points, and an empty way must not move the map.
  map.directionCtrl.resetSelectedSpace()
  expect(handle.fitBounds).toHaveBeenCalledOnce()
})

test('a cluster that opens late does not cover what the user has turned to meanwhile', async () => {
  const { map, handle } = await start()
  handle.getClusterLeaves.mockImplementation(() => later([point('1')], 500))
  // Not awaited, as the leaves take 500 ms and the user taps a single space after 100.
  void map.onPressMapboxPoint([cluster])
  await wait(100)
  await map.onPressMapboxPoint([point('2')])
  await wait(1000)
  expect([map.selectedSpaceId, map.hasClusterSpaces]).toEqual(['2', false])
  map.onPressMapbox()
  expect(map.selectedSpaceId).toBe('')
})

test('neither an opened cluster nor the way there covers what the user looks for next', async () => {
  const { map, filters } = await start()
  filters.brandsList.syncFromApi([{ id: 'a' }])
  const changes = [
    () => filters.setSearchString('coffee'),
    () => filters.brandsList.list[0]?.setChecked(true),
    () => filters.setFilter('community'),
  ]
  for (const change of changes) {
    // Each change has closed the cluster and the way, so every round opens both again before the
    // next one is tried.
    await map.onPressMapboxPoint([cluster])
    runInAction(() => {
      map.directionCtrl.routeTime = '2 min'
    })
    expect([map.hasClusterSpaces, map.directionCtrl.isNavigated]).toEqual([true, true])
    change()
    expect([map.hasClusterSpaces, map.directionCtrl.isNavigated]).toEqual([false, false])
  }
})

test('the address of one cluster is never shown for another', async () => {
  const { map, model } = await start()
  const answer = { status: 'OK', results: [{ formatted_address: 'Mill Lane 1' }] }
  // The address takes a second, which leaves time to open another cluster or close it in between.
  const fetched = vi.fn(() => later({ json: async () => answer }, 1000))
  vi.stubGlobal('fetch', fetched)
  map.setSpacesFromCluster(['1'])
  await wait(1000)
  expect(map.decodedAddress).toBe('Mill Lane 1')
  map.setSpacesFromCluster(['2'])
  // The old address goes at once, before the new one is known.
  expect(map.decodedAddress).toBe('')
  map.clearSpacesInCluster()
  // The answer for the second cluster comes after it was closed and has to be ignored.
  await wait(1000)
  expect(map.decodedAddress).toBe('')

  fetched.mockRejectedValueOnce(new Error('offline'))
  map.setSpacesFromCluster(['2'])
  await wait()
  expect(model.snacksCtrl.visible).toBe(true)
})
