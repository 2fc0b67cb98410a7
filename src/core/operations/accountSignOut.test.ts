/*
 * Signs a user out of a running application and checks what still leaves, what is forgotten in
 * memory and on the device, and what the next user finds. Services that could not be told of the
 * leaving stay listed under `departures` in the credentials, and several tests follow that list
 * until it is empty. The last ones cover deleting the account and a choice still open at sign-out.
 * Time is faked, so pending work moves on when a test advances the clock, and the order of events
 * can be checked.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { recordedAnalytics } from '../../platform/analytics/index.web'
import { calls } from '../../platform/calls'
import { setConnectivity } from '../../platform/connectivity/index.web'
import { credentials } from '../../platform/credentials'
import { push } from '../../platform/push'
import { shownNotifications } from '../../platform/push/index.web'
import { failure } from '../applicationForTests'
import { bootstrapApplication, SIGNED_IN } from '../bootstrappedForTests'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/**
 * Lets the requests of the start go by for a second, so that a test begins with a settled,
 * signed-in application.
 */
const start = async (answers: Parameters<typeof bootstrapApplication>[1] = {}) => {
  const started = await bootstrapApplication(SIGNED_IN, answers)
  started.model.setNavigationReady()
  await vi.advanceTimersByTimeAsync(1000)
  return started
}

test('signing out tells the services, then forgets the user everywhere, once', async () => {
  const { app, model, sent, written, aside, screens } = await start()
  const { udid } = model.device
  aside.push('/data/appData.json', '/data/appLogs.json')
  // Gives `sendLogs` a record to carry.
  model.logsCtrl.saveLog('sign-in', 'account', 'done', '')
  // Emptied in place: the application goes on writing to these same arrays, and what the start has
  // caused drops out.
  sent.length = written.length = 0

  app.logout()
  // The second call finds nobody authorized and returns at once; otherwise the lists below would
  // hold their entries twice. No time passes before them, so all of it has to happen within the
  // call itself.
  app.logout()
  expect(sent).toEqual([
    ['deleteDevice', { udid }],
    ['sendLogs', { logs: [expect.objectContaining({ name: 'sign-in' })] }],
  ])
  // An application that is killed now must not bring the user back.
  expect(written).toMatchObject([
    ['/data/appData.json', { profile: { id: '' } }],
    ['/data/appLogs.json', { requests: [] }],
  ])
  expect(aside).toEqual([])
  expect(await credentials.get('accessToken')).toBeUndefined()
  expect(recordedAnalytics().at(-1)).toEqual({ userId: undefined })
  expect(screens()).toEqual(['BottomBar', 'Welcome'])
})

test('nothing that a user set in motion reaches the next one', async () => {
  // Becomes the resolver of the latest `getProfile`, so the test can let that answer in after the
  // sign-out.
  let answer: (profile: object) => void = () => {}
  const { app, model, sent, screens } = await start({
    getProfile: () =>
      new Promise(resolve => {
        answer = resolve
      }),
    setAdvertisingViewed: failure(),
  })
  // Holds navigation back, so the move to the news is still waiting when the user leaves.
  model.navigationIsReady = false
  app.navigateToNews()
  await app.setAdvertisingViewed('a').catch(() => {})
  app.logout()
  sent.length = 0
  // From here the leftovers get their chance: the failed request may be repeated, the late profile
  // arrives, and navigation becomes ready. None may have an effect; profile 7, for one, must leave
  // the id empty.
  app.missedReads.repeat()
  answer({ id: '7', first_name: 'Emma' })
  model.setNavigationReady()
  await vi.advanceTimersByTimeAsync(1000)
  expect(model.profile.id).toBe('')
  expect(screens()).not.toContain('MyNews')
  expect(sent.map(([name]) => name)).not.toContain('setAdvertisingViewed')
})

test('the next user is brought up to date like the first', async () => {
  // The server accepts the departure. Until it does, `updateDevice` for the next user is held
  // back, as a later test shows.
  const { app, model, sent } = await start({ deleteDevice: undefined })
  app.logout()
  sent.length = 0
  model.session.setTokens({ access_token: 'next', refresh_token: '' })
  model.profile.setFromApi({ id: '8', profile_space_id: '80' })
  await vi.advanceTimersByTimeAsync(10)
  // The order of these requests, and others among them, do not matter.
  expect(sent.map(([name]) => name)).toEqual(
    expect.arrayContaining(['getUserState', 'getSpace', 'getUserComplaints', 'updateDevice']),
  )
})

/**
 * Lets user 8 in without the sign-in screens; the ten milliseconds give the requests that follow
 * time to leave.
 */
const nextUser = ({ session, profile }: Awaited<ReturnType<typeof start>>['model']) => {
  session.setTokens({ access_token: 'next', refresh_token: '' })
  profile.setFromApi({ id: '8', profile_space_id: '80' })
  return vi.advanceTimersByTimeAsync(10)
}

test.each([
  ['without a network', failure()],
  ['while the server was down', failure(503)],
])('a user who left %s is parted from the device later, before the next user', async (_, silence) => {
  // Read anew at each request, so assigning to it later changes what both applications in this
  // test are told.
  let answer: Error | undefined = silence
  const endSession = vi.spyOn(calls, 'endSession').mockRejectedValue(new Error('offline'))
  vi.spyOn(calls, 'signOut').mockReturnValue('calls-session')
  const deleteToken = vi.spyOn(push, 'deleteToken').mockRejectedValue(new Error('offline'))
  const { app } = await start({ deleteDevice: () => answer })
  app.logout()
  await vi.advanceTimersByTimeAsync(10)
  // The list keeps the access token itself, because the session that held it has been cleared by
  // now.
  expect(await credentials.get('departures')).toContain('"token":"token"')

  // The push service stays out of reach for longer than the others.
  answer = failure(404)
  endSession.mockResolvedValue()
  // Begins with an empty state, so the departures can come from the credentials alone. The 404
  // counts as parted: of the backend, the calls and the push service, just the last is left on the
  // list.
  const { model, sent } = await bootstrapApplication({ state: {} }, { deleteDevice: () => answer })
  await vi.advanceTimersByTimeAsync(10)
  expect(sent).toContainEqual(['deleteDevice', { udid: model.device.udid }])
  expect(endSession).toHaveBeenLastCalledWith('calls-session')
  expect(await credentials.get('departures')).toBe('[{"to":"push"}]')
  const getToken = vi.spyOn(push, 'getToken')
  await nextUser(model)
  // Signed in, but not registered: as long as the old push token is not deleted, no new one is
  // asked for.
  expect(getToken).not.toHaveBeenCalled()

  // A message that still gets through in the meantime has to vanish together with the old token.
  await push.show({ title: 'Daniel', body: 'Where are you?', data: {} })
  deleteToken.mockResolvedValue()
  // The change from unreachable to reachable is what sets off the next attempt.
  setConnectivity({ type: 'none', reachable: false })
  setConnectivity({ type: 'wifi', reachable: true })
  await vi.advanceTimersByTimeAsync(10)
  expect(await credentials.get('departures')).toBeUndefined()
  expect(shownNotifications()).toEqual([])
  // Once in total: after the old token went, and not again for the same user.
  expect(getToken).toHaveBeenCalledTimes(1)
  // Needed here because `afterEach` gives back just the timers, and the spies sit on modules that
  // other tests share.
  vi.restoreAllMocks()
})

test('the next user is registered once the last one is not any more', async () => {
  // Replaced when `deleteDevice` is called; calling it then lets the server answer.
  let leave = () => {}
  const { app, model, sent } = await start({
    deleteDevice: () =>
      new Promise<void>(left => {
        leave = left
      }),
  })
  app.logout()
  sent.length = 0
  await nextUser(model)
  // The removal is unanswered, so the registration waits; `leave()` is what releases it.
  expect(sent.map(([name]) => name)).not.toContain('updateDevice')
  leave()
  await vi.advanceTimersByTimeAsync(10)
  expect(sent.map(([name]) => name)).toContain('updateDevice')
})

test('what the phone has shown of messages goes with their reader', async () => {
  const { app } = await start()
  await push.show({ title: 'Daniel', body: 'See you at eight', data: {} })
  app.logout()
  // Checked without letting time pass: the tray is emptied during the call.
  expect(shownNotifications()).toEqual([])
})

test.each([
  { answer: undefined, signedIn: false },
  { answer: failure(500), signedIn: true },
  { answer: failure(), signedIn: true },
])(
  'an account deletion that ends with $answer.httpStatus leaves the user signed in: $signedIn',
  async ({ answer, signedIn }) => {
    // The profile cannot be read either, so after a failed deletion nothing says that the account
    // is gone, and the user stays. An undefined answer means success.
    const { app, model, screens } = await start({ deleteProfile: answer, getProfile: failure() })
    void app.deleteProfile()
    await vi.advanceTimersByTimeAsync(10)
    expect(model.session.isAuthorized).toBe(signedIn)
    // One flag for both: a message is seen exactly where the deletion failed.
    expect(model.snacksCtrl.visible).toBe(signedIn)
    expect(screens().at(-1)).toBe(signedIn ? 'Spaces' : 'Welcome')
  },
)

test('whoever has deleted their account is not asked back, also when they never heard of it', async () => {
  // Answers normally during the start; the test swaps the behaviour afterwards.
  const getProfile = vi.fn().mockResolvedValue({ id: '7', verified: true, profile_space_id: '70' })
  const { app, model, screens } = await start({ deleteProfile: failure(), getProfile })
  // The client ends the access of a token that the server refuses.
  getProfile.mockImplementation(() => {
    // Access ends while the read is under way, and the read itself gets no answer. The welcome
    // screen must therefore come from the ended access.
    app.endAccess()
    return new Promise(() => {})
  })
  // Run through `deletions`, so there is an entry for the account that has to be gone in the end.
  void model.deletions.run('account', app.deleteProfile)
  await vi.advanceTimersByTimeAsync(10)
  expect([screens().at(-1), model.interruptedWork.userId]).toEqual(['Welcome', ''])
  expect(model.deletions.has('account')).toBe(false)
})

test('whoever signs out while a lost choice of theirs is looked for hears nothing of it', async () => {
  // The choice fails without a status and the space is never read, so it stays unknown whether the
  // server has heard of it.
  const { app, model } = await start({ updateSpaceEnabled: failure(), getSpace: () => new Promise(() => {}) })
  app.syncUserSpace({ id: model.profile.profileSpaceId, type: 'self_employed', enabled: true })
  void app.onMakeProfileInvisible()
  await vi.advanceTimersByTimeAsync(10)
  // Proves that the question is open at sign-out; without that, the silence below would show
  // nothing.
  expect(model.profile.isVisibilityOpen).toBe(true)
  app.logout()
  await vi.advanceTimersByTimeAsync(10)
  expect(model.snacksCtrl.visible).toBe(false)
})
