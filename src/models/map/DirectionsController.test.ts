/*
 * Follows a walking route from the request to the line on the map, and checks what happens when it
 * fails or comes too late. The stubbed fetch answers after 1000 milliseconds of fake time, so a
 * test can look at the controller, or select another space, while the request is on its way.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Space } from '../spaces/Space'
import { HERE, later, startInTown } from '../spaces/townForTests'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

const there = { latitude: 60.01, longitude: 24.02 }
const route = {
  overview_polyline: { points: '_p~iF~ps|U_ulLnnqC_mqNvxq`@' },
  legs: [{ distance: { text: '1.2 km' }, duration: { text: '15 mins' } }],
}

/**
 * A list becomes the service's answer; an error is thrown as if the request had failed.
 */
const start = (routes: unknown[] | Error) => {
  const { app, model } = startInTown()
  const error = vi.spyOn(app.logger, 'error').mockImplementation(() => {})
  const fetched = vi.fn(async (_address: string) => {
    await later(null, 1000)
    if (routes instanceof Error) throw routes
    return { json: async () => ({ routes }) }
  })
  vi.stubGlobal('fetch', fetched)
  const { directionCtrl } = model.mapController
  directionCtrl.setSelectedSpace(new Space({ id: '1' }))
  return { app, model, directionCtrl, fetched, error }
}

test('the way on foot leads from the user to the space', async () => {
  const { directionCtrl, fetched } = start([route])
  // Not awaited, so that loading can be seen before the answer is there.
  void directionCtrl.fetchDirections(there)
  expect(directionCtrl.loading).toBe(true)
  await vi.advanceTimersByTimeAsync(1000)
  // The service words time and distance.
  expect(fetched.mock.calls[0]?.[0]).toContain('&language=en')
  expect(fetched.mock.calls[0]?.[0]).toContain(
    `?origin=${HERE.latitude},${HERE.longitude}&destination=60.01,24.02&mode=walking&`,
  )
  expect(directionCtrl).toMatchObject({
    loading: false,
    isNavigated: true,
    routeTime: '15 mins',
    routeDistance: '1.2 km',
  })
  // The decoded line gives latitude first, while GeoJSON wants longitude first: 38.5, -120.2
  // becomes -120.2, 38.5.
  expect(directionCtrl.routeGeoJson.geometry.coordinates).toEqual([
    [-120.2, 38.5],
    [-120.95, 40.7],
    [-126.453, 43.252],
  ])
  // Selecting a space empties the time and the points, on which both getters rest.
  directionCtrl.setSelectedSpace(new Space({ id: '2' }))
  expect([directionCtrl.isNavigated, directionCtrl.isValidDirection]).toEqual([false, false])
})

test.each([
  ['there is none', []],
  ['the service is out of reach', new Error('offline')],
])('the user is told when %s', async (_why, routes) => {
  const { model, directionCtrl, error } = start(routes)
  void directionCtrl.fetchDirections(there)
  await vi.advanceTimersByTimeAsync(1000)
  expect([directionCtrl.loading, directionCtrl.isNavigated, model.snacksCtrl.visible]).toEqual([
    false,
    false,
    true,
  ])
  // An empty list of routes is logged and told just like a failed request.
  expect(error).toHaveBeenCalledOnce()
  // A new attempt takes the old refusal away at once, before any time has passed.
  void directionCtrl.fetchDirections(there)
  expect(model.snacksCtrl.visible).toBe(false)
})

test('a route that comes late is not shown for another space', async () => {
  const { model, directionCtrl } = start([route])
  void directionCtrl.fetchDirections(there)
  await vi.advanceTimersByTimeAsync(500)
  // Halfway through, the selection drops the current request. The answer at 1000 milliseconds then
  // no longer matches and is left aside, without a route or a message.
  directionCtrl.setSelectedSpace(new Space({ id: '2' }))
  // The selection itself has ended the loading; the late answer returns before it touches that.
  expect(directionCtrl.loading).toBe(false)
  await vi.advanceTimersByTimeAsync(1000)
  expect([directionCtrl.isNavigated, directionCtrl.points, model.snacksCtrl.visible]).toEqual([
    false,
    [],
    false,
  ])
})
