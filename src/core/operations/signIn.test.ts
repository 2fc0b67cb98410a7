/*
 * Runs the whole application against prepared answers of the server, signs in through Google,
 * Apple or a code, and looks at the requests sent, the models and the screens opened. Time is
 * faked, so timers fire when a test advances the clock. The later tests start from a saved state,
 * to see what survives a change of user or another run of the application. What they check is
 * mostly the order of steps in signInWith, startSession, keepBegun and resumeBegun.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { LoginController } from '../../models/signIn/LoginController'
import { setAppleAccount } from '../../platform/appleSignIn/index.web'
import { googleSignIn } from '../../platform/googleSignIn'
import { setGoogleAccount } from '../../platform/googleSignIn/index.web'
import { failure } from '../applicationForTests'
import { bootstrapApplication, SIGNED_IN } from '../bootstrappedForTests'

/**
 * The tokens are in lower case and the names are not, so a search of the logs for a token does not
 * stumble over a name.
 */
const grace = { idToken: 'grace', name: 'Grace Hopper', photo: 'https://example.com/grace.jpg' }
const ada = { identityToken: 'ada', givenName: 'Ada', familyName: 'Lovelace' }

// The accounts are shared by the tests in this file, and one test takes them away, so they are set
// anew each time.
beforeEach(() => {
  vi.useFakeTimers()
  setGoogleAccount(grace)
  setAppleAccount(ada)
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

/**
 * Lets promises and short timers finish without really waiting.
 */
const settled = () => vi.advanceTimersByTimeAsync(10)

/**
 * Unless a test says otherwise, the server lets the user in and knows an unverified profile, which
 * is how a newcomer looks.
 */
const start = async (answers: Parameters<typeof bootstrapApplication>[1] = {}) => {
  const started = await bootstrapApplication(undefined, {
    signInWithSocial: { access_token: 'token' },
    getProfile: { id: '8', verified: false },
    ...answers,
  })
  started.model.setNavigationReady()
  await settled()
  return started
}

test.each([
  { way: 'authWithGoogle', token: 'grace', name: 'Grace Hopper' },
  { way: 'authWithAppleIOS', token: 'ada', name: 'Ada Lovelace' },
  { way: 'authWithAppleAndroid', token: 'ada', name: 'Ada Lovelace' },
] as const)('$way opens the account and offers its name to a new profile', async ({ way, token, name }) => {
  const { app, model, sent, screens } = await start()
  await app[way]()
  expect(sent).toContainEqual(['signInWithSocial', expect.objectContaining({ accessToken: token })])
  expect([model.session.isAuthorized, model.userState.temporaryLoginUserData?.name]).toEqual([true, name])
  // The first Welcome is there from the launch; the other three come with the sign-in.
  expect(screens()).toEqual(['Welcome', 'Welcome', 'SignInScreen', 'SignUpTypeScreen'])
  expect(JSON.stringify(model.logsCtrl.serialize())).not.toContain(token)
})

test('a new profile is offered its name, also when it comes only after the network was gone', async () => {
  const { app, model, answers, screens } = await start({ getProfile: failure() })
  await app.authWithGoogle()
  // Answers are looked up at each call, so the repeated read gets this one. The name has survived
  // the failure because authWithSocial keeps it before it enters the account.
  answers.getProfile = { id: '8', verified: false }
  app.missedReads.repeat()
  await settled()
  expect([screens().at(-1), model.userState.temporaryLoginUserData?.name]).toEqual([
    'SignUpTypeScreen',
    'Grace Hopper',
  ])
})

// The last row is refused by startSession, which throws for a missing access_token before it
// touches the session or any draft. A blocked account gets its screen and no snack message.
test.each([
  { end: 'a blocked account', answer: failure(423), message: '', screen: 'BannedProfileScreen' },
  { end: 'a refusal', answer: failure(500), message: 'An error has occurred', screen: 'Welcome' },
  { end: 'an answer without tokens', answer: {}, message: 'An error has occurred', screen: 'Welcome' },
])('$end ends a sign-in through Google', async ({ answer, message, screen }) => {
  const { app, model, screens } = await start({ signInWithSocial: answer })
  await app.authWithGoogle()
  expect([model.session.isAuthorized, model.verificationCtrl.loading]).toEqual([false, false])
  expect([model.snacksCtrl.message, screens().at(-1)]).toEqual([message, screen])
})

test.each([
  { late: 'tokens', answer: { access_token: 'of the first' } },
  { late: 'a refusal', answer: failure(422) },
  { late: 'no answer', answer: failure() },
])('whoever has given up one sign-in for another is not disturbed by $late', async ({ answer }) => {
  const { app, model, screens } = await start({
    // The answer comes after 9 seconds, long after Google has let the user in. As the older
    // attempt it is below lastSuccess by then, and signInWith swaps it for a promise that never
    // settles, be it tokens or a refusal.
    checkOtp: () => new Promise(resolve => setTimeout(resolve, 9000, answer)),
  })
  new LoginController().setConfirmCode('1234')
  await app.authWithGoogle()
  const before = screens()
  await vi.advanceTimersByTimeAsync(10_000)
  expect([model.session.accessToken, model.snacksCtrl.message]).toEqual(['token', ''])
  expect(screens()).toEqual(before)
})

test('whoever thinks better of it, or has no Google, is left where they are', async () => {
  const { app, model, sent, screens } = await start()
  // Three ways to end without a request: no account chosen, an Apple account without a token, and
  // a failing check for Google's services.
  setGoogleAccount(undefined)
  await app.authWithGoogle()
  setAppleAccount({ ...ada, identityToken: undefined })
  await app.authWithAppleIOS()
  vi.spyOn(googleSignIn, 'hasPlayServices').mockRejectedValue(new Error('no services'))
  await app.authWithGoogle()
  expect(sent.filter(([name]) => name === 'signInWithSocial')).toEqual([])
  expect([model.verificationCtrl.loading, model.snacksCtrl.visible, screens()]).toEqual([
    false,
    false,
    ['Welcome'],
  ])
  // The first try with Google logs its successful check, the second one its failure. Neither shows
  // the user a message.
  expect(model.logsCtrl.requests.map(({ step, details }) => [step, details])).toEqual([
    ['GoogleSignin.hasPlayServices', 'true'],
    ['auth error', expect.stringContaining('no services')],
  ])
})

test('a newcomer who goes back and signs in as somebody else leaves nothing behind', async () => {
  const { app, model, sent } = await start()
  await app.authWithAppleIOS()
  model.profile.setFromApi({ id: '8', first_name: 'Ada' })
  // Empties the list in place, since the application goes on adding to this very array. What
  // follows belongs to the second sign-in.
  sent.length = 0
  await app.authWithGoogle()
  expect(sent.map(([name]) => name)).toContain('deleteDevice')
  expect([model.profile.firstName, model.userState.temporaryLoginUserData?.name]).toEqual([
    '',
    'Grace Hopper',
  ])
})

test.each([
  { who: 'the same user', id: '7', waiting: ['Hello', '@half'] },
  { who: 'somebody else', id: '9', waiting: [] },
])(
  'where only a profile was left, what its user has written waits for $who: $waiting',
  async ({ id, waiting }) => {
    const chatOutbox = { letters: [{ id: 'm', type: 'space_admins', chatId: 'c', text: 'Hello' }] }
    const editDrafts = [{ id: '5', typed: [{ name: 'alias', value: '@half' }] }]
    const { app, model } = await bootstrapApplication(
      { state: { ...SIGNED_IN.state, chatOutbox, editDrafts } },
      {
        signInWithSocial: { access_token: 'token' },
        getProfile: { id, verified: true, profile_space_id: '70' },
      },
    )
    model.setNavigationReady()
    await settled()
    await app.authWithGoogle()
    // Without this, a sign-in that failed would look like a right result in the row where nothing
    // waits.
    expect(model.profile.id).toBe(id)
    const typed = model.editDrafts.serialize().flatMap(form => form.typed.map(({ value }) => value))
    expect([...model.chatOutbox.letters.map(({ text }) => text), ...typed]).toEqual(waiting)
  },
)

test.each(['authWithGoogle', 'signOut'] as const)(
  'what somebody who was not let in has written to the support service is gone after %s',
  async next => {
    const editDrafts = [{ id: 'support', typed: [{ name: 'message', value: 'Let me in' }] }]
    const { app, model } = await bootstrapApplication(
      { state: { installTime: 1, editDrafts } },
      {
        signInWithSocial: { access_token: 'token' },
        getProfile: { id: '7', verified: true, profile_space_id: '70' },
      },
    )
    model.setNavigationReady()
    await settled()
    // The draft has to be there first, or its absence at the end would prove nothing. It belongs
    // to no profile, so keepBegun passes it over.
    expect(model.editDrafts.serialize()).toEqual(editDrafts)
    await app[next]()
    expect(model.editDrafts.serialize()).toEqual([])
  },
)

// Only endAccess keeps what was begun, and only user 7 gets it back: a sign-out by choice leaves
// nothing, and user 9 finds nothing.
test.each([
  { end: 'endAccess', next: '7', explains: true, waiting: 'Half a post' },
  { end: 'endAccess', next: '9', explains: true, waiting: undefined },
  { end: 'signOut', next: '7', explains: false, waiting: undefined },
] as const)('after $end user $next finds $waiting and their calls, also in another run', async row => {
  const postDrafts = [{ place: '', description: 'Half a post', media: [] }]
  const callHistoryList = [{ uuid: 'c', name: 'Daniel', isMissed: true }]
  const saved = { ...SIGNED_IN.state, postDrafts, callHistoryList }
  const before = await bootstrapApplication({ ...SIGNED_IN, state: saved })
  await settled()
  before.app[row.end]()
  expect(before.model.interruptedWork.userId !== '').toBe(row.explains)
  expect(before.model.postDrafts.serialize()).toEqual([])
  // What was written last is what the next run starts from.
  const [, state] = before.written.findLast(([file]) => file.endsWith('appData.json')) ?? []

  const { app, model } = await bootstrapApplication(
    { state: JSON.parse(JSON.stringify(state)) },
    {
      signInWithSocial: { access_token: 'token' },
      getProfile: { id: row.next, verified: true, profile_space_id: '70' },
    },
  )
  await settled()
  // Before anybody has signed in, the kept work must not show.
  expect([model.postDrafts.serialize(), model.callHistoryList.serialize()]).toEqual([[], []])
  await app.authWithGoogle()
  expect(model.postDrafts.serialize()[0]?.description).toBe(row.waiting)
  expect(model.callHistoryList.has('c')).toBe(row.waiting !== undefined)
  // Taking the work also forgets whose it was, even when user 9 came and got none of it.
  expect(model.interruptedWork.userId).toBe('')
})

test('whoever signs in by the wrong way first, and gets a new account, still finds what they had begun', async () => {
  const postDrafts = [{ place: '', description: 'Half a post', media: [] }]
  const { app, model, answers } = await bootstrapApplication(
    { ...SIGNED_IN, state: { ...SIGNED_IN.state, postDrafts } },
    { signInWithSocial: { access_token: 'token' } },
  )
  await settled()
  app.endAccess()
  // User 8 is not signed up while work of user 7 waits, so isBesideBegun holds: resumeBegun takes
  // nothing now, and keepBegun does not overwrite the work at the next sign-in. As user 7 they
  // then get it back.
  answers.getProfile = { id: '8', verified: false }
  await app.authWithGoogle()
  expect([model.profile.id, model.postDrafts.serialize()]).toEqual(['8', []])
  answers.getProfile = { id: '7', verified: true, profile_space_id: '70' }
  await app.authWithAppleIOS()
  expect(model.postDrafts.serialize()).toMatchObject(postDrafts)
})
