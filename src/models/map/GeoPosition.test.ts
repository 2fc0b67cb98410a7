/*
 * Plays the device, the clock and the server for the position model and checks what it remembers,
 * follows and uploads. The mocked `watch` hands its callbacks to `move` and `lose`, through which
 * a test then speaks as the device. `start` signs in first, because nothing is uploaded without a
 * session, and `uploads` picks the position updates out of all that was sent. Time passes only
 * when a test advances it, so the waits of the model can be checked to the millisecond.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { failure, startApplication } from '../../core/applicationForTests'
import { deviceLocation } from '../../platform/location'
import type { Position } from '../../platform/location/types'

const HERE = { latitude: 55.7, longitude: 37.6 }
const stopWatching = vi.fn()
const watches = vi.fn()
/**
 * Both are replaced whenever `watch` is called, so they reach the latest watcher and do nothing
 * until a position was granted.
 */
let move: (position: Position) => void = () => {}
let lose = () => {}

beforeEach(() => {
  vi.useFakeTimers()
  stopWatching.mockClear()
  watches.mockClear()
  vi.spyOn(deviceLocation, 'watch').mockImplementation((_metres, onMove, onError) => {
    watches()
    move = onMove
    lose = onError
    return stopWatching
  })
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

const start = (granted: boolean, position: () => Promise<Position>) => {
  vi.spyOn(deviceLocation, 'requestPermission').mockResolvedValue(granted)
  vi.spyOn(deviceLocation, 'currentPosition').mockImplementation(position)
  const { model, answers, sent } = startApplication({ updateUserLocation: undefined })
  model.session.setTokens({ access_token: 'token', refresh_token: '' })
  return { ...model, answers, uploads: () => sent.filter(([name]) => name === 'updateUserLocation') }
}
/**
 * The third argument of `setTimeout` is handed to `resolve`, so the promise yields `value`.
 */
const after = <T>(milliseconds: number, value: T) =>
  new Promise<T>(resolve => setTimeout(resolve, milliseconds, value))

// `found` is the answer within the wait, `watched` the permission that is left afterwards, `told`
// the message. A slow device keeps its permission, since running out of time is not a failure of
// the device, while a real failure takes it away. A refusal ends before the position is asked for,
// and so without a message.
test.each([
  { name: 'granted', granted: true, position: async () => HERE, found: true, watched: true, told: false },
  { name: 'refused', granted: false, position: async () => HERE, found: false, watched: false, told: false },
  {
    name: 'slow',
    granted: true,
    position: () => after(3000, HERE),
    found: false,
    watched: true,
    told: true,
  },
  {
    name: 'without a signal',
    granted: true,
    position: () => Promise.reject(new Error()),
    found: false,
    watched: false,
    told: true,
  },
])('a position that is $name', async ({ granted, position, found, watched, told }) => {
  const { geoPosition, snacksCtrl } = start(granted, position)
  const request = geoPosition.requestGeoposition()
  // Exactly the longest wait: the position due at 3000 loses the race against the guard at 1500.
  await vi.advanceTimersByTimeAsync(1500)
  expect((await request) !== null).toBe(found)
  expect(geoPosition.hasPermission).toBe(watched)
  expect(snacksCtrl.visible).toBe(told)
})

test('a late position is taken all the same, and several moves are sent as one', async () => {
  const { geoPosition, uploads } = start(true, () => after(3000, HERE))
  void geoPosition.requestGeoposition()
  await vi.advanceTimersByTimeAsync(3000)
  expect(geoPosition.lastPosition).toMatchObject(HERE)
  move({ latitude: 55.8, longitude: 37.6 })
  // The late position and the move fall on the same moment and share one delay of 1000 ms, so
  // nothing may leave at 999 and only the second position at 1000.
  await vi.advanceTimersByTimeAsync(999)
  expect(uploads()).toEqual([])
  await vi.advanceTimersByTimeAsync(1)
  expect(uploads()).toEqual([['updateUserLocation', { latitude: 55.8, longitude: 37.6 }]])
})

test('a lost signal forgets an old position and keeps a fresh one', async () => {
  const { geoPosition } = start(true, () => Promise.reject(new Error()))
  geoPosition.load({ lastPosition: HERE, lastPositionUpdateTime: Date.now() })
  await geoPosition.requestGeoposition()
  expect(geoPosition.lastPosition.defined).toBe(true)
  // This moves the clock without running timers. Freshness is a strict comparison, so an age of
  // exactly two hours is already too old, and the same failure that kept the position before now
  // clears it.
  vi.setSystemTime(Date.now() + 2 * 3_600_000)
  await geoPosition.requestGeoposition()
  expect(geoPosition.serialize()).toEqual({
    lastPosition: { latitude: 0, longitude: 0 },
    lastPositionUpdateTime: 0,
  })
})

test('what was lost on its way to the server is made up for by the latest position, once there is a chance', async () => {
  const { geoPosition, session, answers, uploads } = start(true, async () => HERE)
  answers.updateUserLocation = failure()
  // Signed out, the delayed upload returns early, but the position stays marked as untold.
  session.setTokens({})
  await geoPosition.requestGeoposition()
  await vi.advanceTimersByTimeAsync(1000)
  expect(uploads()).toEqual([])
  session.setTokens({ access_token: 'token', refresh_token: '' })
  await geoPosition.updateUserPosition().catch(() => {})
  move({ latitude: 55.8, longitude: 37.6 })
  // A minute passes without a repeat: the two uploads are the direct call, which failed, and the
  // delayed one after the move, which failed as well.
  await vi.advanceTimersByTimeAsync(60_000)
  expect(uploads()).toHaveLength(2)
  answers.updateUserLocation = undefined
  await geoPosition.updateUserPosition()
  // The first call succeeds and clears the mark, so this one sends nothing.
  await geoPosition.updateUserPosition()
  expect(uploads().slice(2)).toEqual([['updateUserLocation', { latitude: 55.8, longitude: 37.6 }]])
})

test('a device that has lost track of the user is followed anew when there is a reason to ask', async () => {
  const { geoPosition } = start(true, async () => HERE)
  vi.spyOn(deviceLocation, 'hasPermission').mockResolvedValue(true)
  await geoPosition.requestGeoposition()
  await geoPosition.checkLocationPermission(() => {})
  // The device is followed and a position is known, so the check had no reason to ask again.
  expect(watches.mock.calls.length).toBe(1)
  lose()
  await geoPosition.checkLocationPermission(() => {})
  // The old watcher has to be stopped before a new one starts, since an existing one would be
  // kept: two starts, one stop.
  expect([watches.mock.calls.length, stopWatching.mock.calls.length]).toEqual([2, 1])
})
