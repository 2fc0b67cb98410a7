/*
 * Follows a launch from the saved state to the first screens, and the saving that goes on
 * afterwards. Each test bootstraps an application with what an earlier run left and with canned
 * answers, reports the navigator as ready, and then compares the screens visited, the requests
 * sent or the files written. The clock is faked, so saves and retries can be checked to the
 * millisecond.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Profile } from '../../models/account/Profile'
import { setConnectivity } from '../../platform/connectivity/index.web'
import { push } from '../../platform/push'
import type { PushPayload } from '../../platform/push/types'
import { failure } from '../applicationForTests'
import { bootstrapApplication, NEWCOMER, SIGNED_IN } from '../bootstrappedForTests'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

/**
 * Stands in for the push that opened the application. The tests call it before the bootstrap, so
 * that the message is there when the start looks for it.
 */
const launchedBy = (message: PushPayload) => vi.spyOn(push, 'launchMessage').mockResolvedValue(message)
/**
 * Long enough for pending promises, yet far below the 500 ms between saves and the 3000 ms before
 * a new sign-in attempt.
 */
const settled = () => vi.advanceTimersByTimeAsync(50)

test.each<{
  start: string
  remains?: Parameters<typeof bootstrapApplication>[0]
  message?: PushPayload
  /**
   * Every screen visited, in order, not just the last one.
   */
  shows: string[]
}>([
  { start: 'the first one', shows: ['Welcome'] },
  { start: 'one without a user', remains: { state: {} }, shows: ['Welcome'] },
  {
    start: 'one without a user, by a message',
    remains: { state: {} },
    message: { screen: 'FeedBack' },
    shows: ['Welcome'],
  },
  { start: 'that of a verified user', remains: SIGNED_IN, shows: ['LoadingScreen', 'Spaces'] },
  {
    start: 'that of a newcomer',
    remains: NEWCOMER,
    shows: ['LoadingScreen', 'Welcome', 'SignInScreen', 'SignUpTypeScreen'],
  },
  {
    start: 'that of a newcomer, by a message',
    remains: NEWCOMER,
    message: { screen: 'MembershipChats' },
    shows: ['LoadingScreen', 'Welcome', 'SignInScreen', 'SignUpTypeScreen'],
  },
  {
    start: 'one by a message with a target',
    remains: SIGNED_IN,
    message: { screen: 'MembershipChats' },
    shows: ['LoadingScreen', 'CommunityScreen', 'MembershipChats'],
  },
  {
    start: 'one by a message that leads nowhere',
    remains: SIGNED_IN,
    message: { screen: 'SpaceSubscribersScreen' },
    shows: ['LoadingScreen', 'Spaces'],
  },
  {
    start: 'one by a message that cannot be read',
    remains: SIGNED_IN,
    message: { channel: '{' },
    shows: ['LoadingScreen', 'Spaces'],
  },
])('$start shows $shows', async ({ remains, message, shows }) => {
  if (message) launchedBy(message)
  const { model, screens } = await bootstrapApplication(remains)
  await settled()
  // The saved state is back by now, but without a navigator nothing may be shown.
  expect(screens()).toEqual([])
  model.setNavigationReady()
  await settled()
  expect(screens()).toEqual(shows)
  // Once somebody is signed in, the launch message must be used up, even one that led nowhere.
  // Without a session it may remain.
  expect(model.initialMessage && model.session.isAuthorized).toBeFalsy()
})

test('a newcomer who turns out to be signed up, as soon as there is a network, is let in', async () => {
  // A failure without a status stands for a request that got no answer, so the start has only the
  // saved newcomer to go by.
  const { app, answers, model, screens } = await bootstrapApplication(NEWCOMER, { getProfile: failure() })
  model.setNavigationReady()
  await settled()
  expect(screens().at(-1)).toBe('SignUpTypeScreen')
  // From here on the server knows the user as signed up, while the sign-up screen is still the
  // current one. That is the case in which loadAccount moves on to the start screens.
  answers.getProfile = { id: '8', verified: true, profile_space_id: '80' }
  app.missedReads.repeat()
  await settled()
  expect(screens().at(-1)).toBe('Spaces')
})

test('the first screen waits for the saved state, however early the navigator is ready', async () => {
  const { model, screens } = await bootstrapApplication(SIGNED_IN)
  model.setNavigationReady()
  // Nothing has been awaited since the navigator became ready, so the restoring is still under
  // way.
  expect(screens()).toEqual([])
  await settled()
  expect(screens()).toEqual(['LoadingScreen', 'Spaces'])
})

test('the start reads the spaces of the user once', async () => {
  const { model, sent } = await bootstrapApplication(SIGNED_IN)
  model.setNavigationReady()
  await settled()
  // The comparison fixes both number and order: loadStartScreens asks for the user's spaces, then
  // navigateToSpaces asks for the favorites.
  expect(sent.filter(([name]) => /^get(MySpaces|SpacesBySection)$/.test(name))).toEqual([
    ['getMySpaces', undefined],
    ['getSpacesBySection', { section: 'favorite' }],
  ])
})

test.each([
  { answer: failure(404), signedIn: false },
  { answer: failure(500), signedIn: true },
  { answer: failure(), signedIn: true },
])(
  'a profile request that ends with $answer.httpStatus leaves the user signed in: $signedIn',
  async ({ answer, signedIn }) => {
    // The screens are opened from the saved profile before this answer arrives, so a 404 has to
    // take the user back out to Welcome.
    const { model, screens } = await bootstrapApplication(SIGNED_IN, { getProfile: answer })
    model.setNavigationReady()
    await settled()
    expect(model.session.isAuthorized).toBe(signedIn)
    expect(screens().at(-1)).toBe(signedIn ? 'Spaces' : 'Welcome')
  },
)

test.each([
  { answer: failure(), ends: false },
  { answer: failure(503), ends: false },
  { answer: failure(404), ends: true },
])('a sign-in whose profile is missing ends after $answer.httpStatus: $ends', async ({ answer, ends }) => {
  // Leaves the tokens in the saved state but takes the profile out, as if the last run had ended
  // halfway through the sign-in. The profile is kept to serve as the answer later.
  const { profile, ...state } = SIGNED_IN.state as { profile: object }
  const remains = { ...SIGNED_IN, state }
  const { answers, model, screens } = await bootstrapApplication(remains, { getProfile: answer })
  model.setNavigationReady()
  await settled()
  expect([model.session.isAuthorized, screens().at(-1)]).toEqual([!ends, ends ? 'Welcome' : 'LoadingScreen'])
  // A connection lost and regained before the profile is available must neither end the sign-in
  // nor leave a message on the screen.
  setConnectivity({ type: 'none', reachable: false })
  setConnectivity({ type: 'wifi', reachable: true })
  await settled()
  answers.getProfile = profile
  // This spans the 3000 ms pause before the next attempt, which now gets the profile. After a 404
  // the access has ended, so the same wait changes nothing.
  await vi.advanceTimersByTimeAsync(3000)
  expect([screens().at(-1), model.snacksCtrl.message]).toEqual([ends ? 'Welcome' : 'Spaces', ''])
})

test('a saved state that breaks a store is set aside, and the application starts', async () => {
  // Replaced on the prototype, so the profile that the application creates for itself throws as
  // well.
  vi.spyOn(Profile.prototype, 'load').mockImplementation(() => {
    throw new Error('broken')
  })
  const { model, aside, screens } = await bootstrapApplication(SIGNED_IN)
  model.setNavigationReady()
  await settled()
  expect(aside).toEqual(['/data/appData.json'])
  expect(screens()).toEqual(['Welcome'])
})

test('the state is written at once, then every 500 ms while it changes', async () => {
  const { model, written } = await bootstrapApplication()
  await settled()
  // Empties the record while counting, so each call tells only of the writes since the one before.
  const writes = () => written.splice(0).filter(([file]) => file === '/data/appData.json').length
  expect(writes()).toBe(1)
  // Twenty changes 100 ms apart last 2000 ms, which leaves room for about four writes. A delay
  // that started over with each change would write nothing in the loop, hence the lower bound of
  // three.
  for (let change = 0; change < 20; change++) {
    model.profile.setPhone(`+1202555010${change}`)
    await vi.advanceTimersByTimeAsync(100)
  }
  expect(writes()).toBeGreaterThanOrEqual(3)
  // Lets the last change of the loop be written, so that the next one starts a full interval of
  // its own.
  await vi.advanceTimersByTimeAsync(500)
  written.length = 0
  model.profile.setPhone('+12025550101')
  await vi.advanceTimersByTimeAsync(499)
  expect(writes()).toBe(0)
  await vi.advanceTimersByTimeAsync(1)
  expect(written).toMatchObject([['/data/appData.json', { profile: { phone: '+12025550101' } }]])

  written.length = 0
  // Spaces alone do not cause a write of the state, even when two intervals pass.
  model.spaces.addFromApi({ id: '9', type: 'community' })
  await vi.advanceTimersByTimeAsync(1000)
  expect(writes()).toBe(0)
})

test('what was written down in between is taken back with the change', async () => {
  const { app, model, written } = await bootstrapApplication()
  const last = () => written.findLast(([file]) => file === '/data/appData.json')
  await settled()
  const before = last()
  model.profile.setPhone('+12025550101')
  // Writes directly, ahead of the delayed save, so the file already holds the phone.
  await app.saveState()
  expect(last()).not.toEqual(before)
  // Undone within the 500 ms, the state is again what the delayed save knew first. The file is
  // not, so it has to be written once more.
  model.profile.setPhone('')
  await vi.advanceTimersByTimeAsync(500)
  expect(last()).toEqual(before)
})

test('a second bootstrap fails and changes nothing', async () => {
  const { app } = await bootstrapApplication()
  const { api, modalRenderers: modals } = app
  // The empty fs is never used, because the check throws before anything is assigned.
  expect(() => app.bootstrap({ api, modals, fs: {} as never, navigation: { current: null } })).toThrow(
    'Application.bootstrap called on already bootstrapped instance',
  )
})
