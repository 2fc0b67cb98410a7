/*
 * Drives a bootstrapped application through what the platform tells it: going to the background
 * and back, losing the network, pressing back. `start` lets the first requests pass and empties
 * their record, so that each later `requests()` returns only what was sent since the last look.
 * Timers are faked, so the waits of 100 ms cost no real time, but nothing that depends on a timer
 * happens until they are advanced.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { recordedAnalytics } from '../platform/analytics/index.web'
import { setAppState } from '../platform/appState/index.web'
import { pressBack } from '../platform/backButton/index.web'
import { shownBadge } from '../platform/badge/index.web'
import { setConnectivity } from '../platform/connectivity/index.web'
import type { AppController } from './AppController'
import { bootstrapApplication, SIGNED_IN } from './bootstrappedForTests'

// Vitest takes a function returned from this hook for a clean-up, so `void` keeps the hook from
// returning anything.
beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const start = async (remains = SIGNED_IN, answers: Parameters<typeof bootstrapApplication>[1] = {}) => {
  const started = await bootstrapApplication(remains, answers)
  started.model.setNavigationReady()
  await vi.advanceTimersByTimeAsync(100)
  // Emptied in place, since later requests are read from this same array.
  started.sent.length = 0
  const requests = async () => {
    await vi.advanceTimersByTimeAsync(100)
    // Taking the entries out reports each request once; the next call begins with an empty record.
    return started.sent.splice(0).map(([name]) => name)
  }
  return { ...started, requests }
}

test('coming back brings a signed-in user up to date, and nobody else', async () => {
  const { requests } = await start()
  setAppState('background')
  expect(await requests()).toEqual([])
  setAppState('active')
  expect(await requests()).toEqual(
    expect.arrayContaining(['getUserState', 'updateDevice', 'checkUpdates', 'getMySpaces']),
  )
  expect(recordedAnalytics().at(-1)).toEqual({ event: 'open' })
  // The application is in front already, so this is no return and must ask for nothing.
  setAppState('active')
  expect(await requests()).toEqual([])

  // An empty state knows no user, and the check for updates is the one request that needs none.
  const nobody = await start({ state: {} })
  setAppState('background')
  setAppState('active')
  expect(await nobody.requests()).toEqual(['checkUpdates'])
})

test('a profile without tokens asks for nothing until its user has signed in again', async () => {
  // The tokens are left out but the state is kept: the profile is known, and still nothing may be
  // asked in its name.
  const { model, requests } = await start({ state: SIGNED_IN.state })
  expect(model.profile.id).toBe('7')
  setAppState('background')
  setAppState('active')
  expect(await requests()).toEqual(['checkUpdates'])
  // The new tokens are enough to bring the requests; no further trip to the background is needed.
  model.session.setTokens({ access_token: 'token', refresh_token: '' })
  expect(await requests()).toContain('updateDevice')
})

test('a short trip to a screen of the system closes and reloads nothing, once', async () => {
  const { model, requests } = await start()
  const appCtrl = model.appCtrl as AppController
  const close = vi.spyOn(appCtrl.channel, 'disconnect')
  // Has to come before the trip, and covers one only: the second 'background' below closes the
  // channel.
  appCtrl.setHandleInactiveState(false)
  setAppState('background')
  setAppState('active')
  expect(close).not.toHaveBeenCalled()
  expect(await requests()).toEqual(['checkUpdates'])
  setAppState('background')
  expect(close).toHaveBeenCalledOnce()
})

test('a question of the system and then its picker are short trips too', async () => {
  const { app, model, requests } = await start()
  const close = vi.spyOn((model.appCtrl as AppController).channel, 'disconnect')
  // Two visits in a row, since the end of the first must not take away the cover of the second.
  for (const answer of ['granted', 'photo']) {
    // A phone tells the answer before it tells that the application is back.
    const visit = app.visitSystemScreen(async () => {
      setAppState('background')
      return answer
    })
    // Gives the answer a turn before the application comes back, to keep the order of a phone.
    await Promise.resolve()
    setAppState('active')
    expect(await visit).toBe(answer)
  }
  expect(close).not.toHaveBeenCalled()
  // As a set, because each of the two returns may ask for itself and the number does not matter.
  expect(new Set(await requests())).toEqual(new Set(['checkUpdates']))

  // Some pickers lie over the application, which never leaves the front.
  await app.visitSystemScreen(async () => {})
  // The visit ended without any change of state. Its cover must end with it, so this ordinary trip
  // closes the channel.
  setAppState('background')
  expect(close).toHaveBeenCalledOnce()
})

test('a lost network is told until it returns, and other messages stay', async () => {
  const { model, requests } = await start()
  const { snacksCtrl } = model
  setConnectivity({ type: 'none', reachable: false })
  expect(snacksCtrl.visible).toBe(true)
  setConnectivity({ type: 'wifi', reachable: true })
  expect(snacksCtrl.visible).toBe(false)
  expect(await requests()).toContain('updateDevice')

  // No loss came before this change of network, so it must neither hide a message of others nor
  // reload anything.
  snacksCtrl.show('Saved')
  setConnectivity({ type: 'cellular', reachable: true })
  expect(snacksCtrl.message).toBe('Saved')
  expect(await requests()).toEqual([])
})

test('the icon counts what waits for the user', async () => {
  const { model } = await start(SIGNED_IN, {
    getUserComplaints: [
      { id: '1', resolution: 'approved' },
      { id: '2', resolution: 'approved', is_viewed: true },
    ],
    getSpaceJoinRequests: [{ id: '3' }, { id: '4' }],
  })
  // The second complaint has been viewed, so the profile counts 1. Two join requests make 2 for
  // the business menu, and the icon shows 1 + 2 = 3.
  expect(model.appCtrl).toMatchObject({ profileMenuBadgeCount: 1, businessMenuBadgeCount: 2 })
  expect(shownBadge()).toBe(3)
})

test.each([
  { type: 'regular', update_available: true, shown: false },
  { type: 'important', update_available: true, shown: true },
  { type: 'important', update_available: false, shown: false },
  { type: 'critical', update_available: true, shown: true },
])('an update, $type, available: $update_available', async ({ type, update_available, shown }) => {
  const { app } = await start(SIGNED_IN, { checkUpdates: { update_available, detail: { type } } })
  expect(app.modal.isVisible).toBe(shown)
  if (shown) expect(app.modal.canHideLastEntry).toBe(type !== 'critical')
  // Back closes an important update, leaves a critical one standing, and finds no modal in the
  // other rows.
  pressBack()
  expect(app.modal.isVisible).toBe(type === 'critical')
})
