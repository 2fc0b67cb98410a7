/*
 * Checks the address search and the map pin against a local server that records requests and can
 * delay, drop or replace its answers. `start` gives a fresh controller in a signed-in application,
 * and `atQuay` adds a map and a chosen place. Time is real here, so the tests wait for a state, or
 * sleep long enough for a late answer to do its harm if it could.
 */
import { observable, runInAction } from 'mobx'
import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import { startClient } from '../../api/clientForTests'
import { deviceLocation } from '../../platform/location'
import type { GeoAutocompleteController } from './GeoAutocompleteController'

const client = await startClient()
// What reads the backend's address waits until there is one.
const { bootstrapApplication, SIGNED_IN } = await import('../../core/bootstrappedForTests')
/**
 * The class is loaded here, after the server has started. The import of the same name at the top
 * is a type only and vanishes at run time, so it does not load the module too early.
 */
const { GeoAutocompleteController: Controller } = await import('./GeoAutocompleteController')

// Each test counts requests with `asked`, so those of the test before must be gone.
beforeEach(() => client.reset())
afterAll(() => client.stop())

const maps = '/google/maps/api'
const QUAY = { address: 'Quay Street, Lindhaven', latitude: 55.68, longitude: 12.57 }

const start = async () => {
  const { model } = await bootstrapApplication(SIGNED_IN)
  return { ctrl: new Controller(), model }
}

/**
 * Returns at once when nothing is under way, so it belongs after a step that has already made the
 * controller busy.
 */
const idle = (ctrl: GeoAutocompleteController) => vi.waitFor(() => expect(ctrl.isBusy).toBe(false), 5000)
/**
 * Takes the first query parameter of each maps request, which is the text or the point looked for,
 * in the order received.
 */
const asked = async () =>
  (await client.requests())
    .filter(({ path }) => path.startsWith(maps))
    .map(({ query }) => Object.values(query)[0])
/**
 * Longitude comes first, as in the map's own `center`, whereas `QUAY` and `serialize` name
 * latitude first.
 */
const region = (longitude: number, latitude: number, zoom = 15) => ({
  center: [longitude, latitude] as [number, number],
  northEast: [0, 0] as [number, number],
  southWest: [0, 0] as [number, number],
  zoom,
})

/** At a place, with a map under the pin. */
const atQuay = async () => {
  const started = await start()
  const moveTo = vi.fn()
  // The tests need only `moveTo` of the map, and the cast lets such a partial object through.
  started.ctrl.setMap({ moveTo } as never)
  started.ctrl.setZoomLevel(15)
  started.ctrl.setPlace(QUAY)
  // While the map is locked its region changes are ignored, so it has to be unlocked before a test
  // can move it.
  started.ctrl.setMapLock(false)
  return { ...started, moveTo }
}

test('a burst of keys asks once, and a late answer never stands under newer text', async () => {
  const { ctrl } = await start()
  for (const text of ['H', 'Ha', 'Har']) ctrl.setAddress(text)
  await client.answerWith({ path: `${maps}/place/*`, delay: 700 })
  await vi.waitFor(async () => expect(await asked()).toEqual(['Har']))
  ctrl.setAddress('Quay')
  await vi.waitFor(() => expect(ctrl.isDone).toBe(true), 2000)
  // Gives the delayed answer for "Har" time to arrive, so the check below would notice if it
  // replaced the predictions for "Quay".
  await new Promise(later => setTimeout(later, 400))
  expect(ctrl.predictions).toEqual([expect.stringContaining('Quay')])
  ctrl.setAddress('')
  expect([ctrl.predictions, ctrl.isDone, ctrl.isBusy]).toEqual([[], false, false])
})

test('an address has its point only when it is chosen, and typing on takes both away', async () => {
  const { ctrl } = await start()
  await client.answerWith({ path: `${maps}/geocode/*`, delay: 300 })
  ctrl.choose('Harbour Street, Lindhaven')
  ctrl.setAddress('Harbour')
  // Longer than the 300 ms of the lookup, so the point of the abandoned choice has had its chance
  // to arrive.
  await new Promise(later => setTimeout(later, 400))
  expect([ctrl.address, ctrl.location.defined]).toEqual(['Harbour', false])
  ctrl.choose('Harbour Street, Lindhaven')
  await idle(ctrl)
  expect([ctrl.address, ctrl.location.defined, ctrl.field.isValid]).toEqual([
    'Harbour Street, Lindhaven',
    true,
    true,
  ])
})

test('an address that nobody knows is said to be unknown', async () => {
  const { ctrl } = await start()
  ctrl.setAddress('Atlantis')
  await vi.waitFor(() => expect(ctrl.isUnknown).toBe(true), 5000)
  expect(ctrl.field.error).toBe('We could not find this address')
})

test('what is typed without a network is looked for when that is back, and a chosen place is left alone', async () => {
  const { ctrl } = await start()
  await client.answerWith({ path: `${maps}/place/*`, drop: 'before' })
  ctrl.setAddress('Quay')
  await vi.waitFor(async () => expect(await asked()).toHaveLength(1), 2000)
  // The dropped request has to end first. The later search for the same text then gets through and
  // finds the address.
  await idle(ctrl)
  expect(ctrl.predictions).toEqual([])
  ctrl.searchAgain()
  await idle(ctrl)
  expect(ctrl.predictions).toEqual([QUAY.address])
  ctrl.setPlace(QUAY)
  ctrl.searchAgain()
  expect(ctrl.isBusy).toBe(false)
})

test('of two moves of the map the last one counts, for the point and for the address', async () => {
  const { ctrl } = await atQuay()
  await client.answerWith({ path: `${maps}/geocode/*`, delay: 400 })
  ctrl.onRegionChange(region(12.56, 55.681))
  // The first lookup must have reached the server before the second move. Otherwise there would be
  // no outdated answer to ignore.
  await vi.waitFor(async () => expect(await asked()).toHaveLength(1))
  ctrl.onRegionChange(region(12.565, 55.683))
  await idle(ctrl)
  await new Promise(later => setTimeout(later, 500))
  expect(ctrl.location.serialize()).toEqual({ latitude: 55.683, longitude: 12.565 })
  expect(ctrl.address).not.toBe(QUAY.address)
})

// One case is a failing server, the other a proper answer without results. Both bring back the old
// address and point together, so the pin never stands at a place that the address does not
// describe.
test.each([
  ['cannot be looked up', { status: 500 }, 'An error has occurred'],
  ['has no address', { body: { status: 'ZERO_RESULTS', results: [] } }, 'We could not find this address'],
])('a point that %s leaves the place, and the map returns to it', async (_case, rule, text) => {
  const { ctrl, moveTo, model } = await atQuay()
  await client.answerWith({ path: `${maps}/geocode/*`, ...rule })
  ctrl.onRegionChange(region(12.5, 55.6))
  await idle(ctrl)
  expect([ctrl.address, ctrl.location.latitude]).toEqual([QUAY.address, QUAY.latitude])
  expect(moveTo).toHaveBeenLastCalledWith([QUAY.longitude, QUAY.latitude], 15)
  expect(model.snacksCtrl.message).toBe(text)
})

test('zooming keeps the place, and a locked map moves nothing', async () => {
  const { ctrl, moveTo } = await atQuay()
  // The centre has shifted as well, from 12.57 to 12.58, but the changed zoom makes this a zoom
  // and not a move. Nothing is looked up, and the map is centred on the quay again at level 17.
  ctrl.onRegionChange(region(12.58, 55.69, 17))
  expect([ctrl.zoomLevel, ctrl.isBusy]).toEqual([17, false])
  expect(moveTo).toHaveBeenLastCalledWith([QUAY.longitude, QUAY.latitude], 17)
  ctrl.setMapLock(true)
  ctrl.onRegionChange(region(12.5, 55.6, 12))
  expect([ctrl.zoomLevel, ctrl.isBusy]).toEqual([17, false])
})

test('whoever has gone on to another step is asked about the address found when they are back', async () => {
  const { app } = await bootstrapApplication(SIGNED_IN)
  vi.spyOn(deviceLocation, 'requestPermission').mockResolvedValue(true)
  vi.spyOn(deviceLocation, 'currentPosition').mockResolvedValue(QUAY)
  // Observable, so that the controller can notice the return by itself.
  const user = observable({ isElsewhere: true })
  // Not awaited, because the question is held back until the user is back, which happens only
  // further down.
  void new Controller(() => user.isElsewhere).getCurrentLocationAddress()
  await vi.waitFor(async () => expect(await asked()).toHaveLength(1))
  // Leaves time for the found address to come in, so a hidden modal means that the question is
  // waiting and not that the answer is late.
  await new Promise(later => setTimeout(later, 200))
  expect(app.modal.isVisible).toBe(false)
  runInAction(() => Object.assign(user, { isElsewhere: false }))
  await vi.waitFor(() => expect(app.modal.isVisible).toBe(true))
})
