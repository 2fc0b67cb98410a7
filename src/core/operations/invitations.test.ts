/*
 * Drives the application through invitation links, from launch to sign-out, and then through the
 * links its users make themselves. The tests run on fake timers, so waiting work moves on only
 * when a test advances the clock. Those that follow a link through the screens bootstrap first,
 * then report the navigation as ready and process the initial message, and only after settling
 * compare the recorded screens. Canned answers keyed by request name stand for the server and may
 * be replaced between two steps.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Space } from '../../models/spaces/Space'
import { deepLinks } from '../../platform/deepLinks'
import { createdLinks } from '../../platform/deepLinks/index.web'
import { sharedContents } from '../../platform/shareSheet/index.web'
import type { Application } from '../Application'
import { failure, startApplication } from '../applicationForTests'
import { bootstrapApplication, NEWCOMER, SIGNED_IN } from '../bootstrappedForTests'
import { withNavigator } from '../navigatorForTests'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  // Takes back the spies on `deepLinks`, or a link mocked in one test would still open the next.
  vi.restoreAllMocks()
})

/**
 * Outlasts the 20 ms by which a link is delayed further down; the async variant also lets promises
 * run between timers.
 */
const settled = () => vi.advanceTimersByTimeAsync(50)

/**
 * Ids match the links below. A space is there under both requests because `processSpaceInvite`
 * chooses by whether the session is authorized.
 */
const answers = {
  getSpace: { id: '5', type: 'community' },
  getPublicSpace: { id: '5', type: 'community' },
  getPost: { id: '3' },
  getSocialStatus4PostsList: [],
}

/**
 * Branch sets this flag on parameters that come from a link that was really opened.
 */
const opened = { '+clicked_branch_link': true }
const toPost = { newsId: '3', userId: '2' }
const toSpace = { spaceId: '5', userId: '2' }
const launch = ['LoadingScreen', 'Spaces']
const signUp = ['LoadingScreen', 'Welcome', 'SignInScreen', 'SignUpTypeScreen']

// The third row carries both a post and a space, and the space wins.
test.each([
  { who: 'a user', remains: SIGNED_IN, link: toPost, first: [...launch, 'SingleNews'] },
  { who: 'a user', remains: SIGNED_IN, link: toSpace, first: [...launch, 'Space'] },
  { who: 'a user', remains: SIGNED_IN, link: { ...toPost, ...toSpace }, first: [...launch, 'Space'] },
  { who: 'a newcomer', remains: NEWCOMER, link: toPost, first: signUp },
  { who: 'a newcomer', remains: NEWCOMER, link: toSpace, first: signUp },
])('the link $link that opens the application leads $who to $first', async ({ remains, link, first }) => {
  // Has to be in place before the bootstrap, so that the start finds this link whenever it asks.
  vi.spyOn(deepLinks, 'latestParams').mockResolvedValue({ ...opened, ...link })
  const { app, model, screens } = await bootstrapApplication(remains, answers)
  model.setNavigationReady()
  model.processInitialAppMessage()
  await settled()
  expect(screens()).toEqual(first)

  // Once followed it is done with; a newcomer gets there at the end of the sign-up.
  const before = screens().length
  // Completes the newcomer's profile, so that the start screens can lead on to the invitation that
  // was kept. For the signed-in user it was followed at launch, so only 'Spaces' is added.
  model.profile.setFromApi({ id: '7', verified: true, profile_space_id: '70' })
  app.navigateToStartScreens()
  await settled()
  const target = 'spaceId' in link ? 'Space' : 'SingleNews'
  expect(screens().slice(before)).toEqual(remains === NEWCOMER ? ['Spaces', target] : ['Spaces'])
})

// With an empty link the space kept from the earlier run is still the target; a newly opened post
// takes its place.
test.each([
  { link: {}, target: 'Space' },
  { link: { ...opened, ...toPost }, target: 'SingleNews' },
])(
  'a newcomer who starts the application again with $link gets to $target at last',
  async ({ link, target }) => {
    // Stands for the earlier run. Only its serialized invitations pass into the next application,
    // as they would through storage.
    const { model: before } = startApplication(answers)
    before.inviteCtrl.processBranchParams({ ...opened, ...toSpace, referrerCode: 'EMMA' })
    const state = { ...NEWCOMER.state, invitations: before.serialize().invitations }

    const latestParams = vi.spyOn(deepLinks, 'latestParams')
    // The link may be known before the state is back, or after.
    for (const delay of [0, 20]) {
      // The third argument of `setTimeout` is handed to `resolve`, so the promise yields `link`
      // after the delay.
      latestParams.mockReturnValue(new Promise(resolve => setTimeout(resolve, delay, link)))
      const { app, model, screens } = await bootstrapApplication({ ...NEWCOMER, state }, answers)
      model.setNavigationReady()
      model.processInitialAppMessage()
      await settled()
      expect(screens().at(-1)).toBe('SignUpTypeScreen')
      model.profile.setFromApi({ id: '8', verified: true, profile_space_id: '70' })
      app.navigateToStartScreens()
      await settled()
      expect(screens().slice(-2)).toEqual(['Spaces', target])
      // The followed invitation is gone, but the referrer stays until `sendReferralAfterLogin` has
      // gone through.
      expect(model.serialize().invitations).toEqual({ referrerCode: 'EMMA' })
    }
  },
)

test('whoever turns to another account in the middle of the sign-up is still invited, until they sign out', async () => {
  const { app, model } = await bootstrapApplication(NEWCOMER, answers)
  await app.restored
  model.inviteCtrl.processBranchParams({ ...opened, ...toSpace })
  // A new session alone must not drop the invitation; only signing out does.
  app.startSession({ access_token: 'of another account' })
  expect(model.inviteCtrl.spaceInviteData).toMatchObject(toSpace)
  app.signOut()
  expect(model.inviteCtrl.spaceInviteData).toBeUndefined()
})

// `as const` keeps `invited` a literal key, with which `inviteCtrl` can be indexed.
test.each([
  { link: toSpace, invited: 'spaceInviteData', hasCome: false },
  { link: toSpace, invited: 'spaceInviteData', hasCome: true },
  { link: toPost, invited: 'newsInviteData', hasCome: false },
  { link: toPost, invited: 'newsInviteData', hasCome: true },
] as const)(
  'the link $link brings back somebody whose access has ended, unless they have seen it: $hasCome',
  async ({ link, invited, hasCome }) => {
    const { app, model, answers: server } = await bootstrapApplication(SIGNED_IN, answers)
    model.setNavigationReady()
    model.processInitialAppMessage()
    await settled()
    // Promises that never resolve keep the page from arriving, so the invitation is never marked
    // as seen. Replaced only after the launch has settled, which therefore gets its usual answers.
    if (!hasCome) server.getSpace = server.getPost = () => new Promise(() => {})
    model.inviteCtrl.processBranchParams({ ...opened, ...link })
    await settled()
    app.endAccess()
    if (hasCome) expect(model.inviteCtrl[invited]).toBeUndefined()
    else expect(model.inviteCtrl[invited]).toMatchObject(link)
  },
)

test('a link opened twice while the application runs leads there twice and counts once', async () => {
  const { app, model, sent, screens } = await bootstrapApplication(SIGNED_IN, answers)
  model.setNavigationReady()
  model.processInitialAppMessage()
  await settled()
  for (let time = 0; time < 2; time++) {
    // Whatever covers the screens has to give way to the link. The test asks for this very sheet,
    // since the question whether to join may itself be visible by then.
    const sheet = app.modal.show(() => null)
    model.inviteCtrl.processBranchParams({ ...opened, ...toSpace, referrerCode: 'EMMA' })
    await settled()
    expect(app.modal.isShown(sheet)).toBe(false)
  }
  expect(screens()).toEqual([...launch, 'Space', 'Space'])
  // Two visits with the same code make one request.
  expect(sent.filter(([name]) => name === 'sendReferralOnStartApp')).toHaveLength(1)
})

// `record` is laid over the answer to `getSpace`, and `canJoin` decides from the result.
test.each([
  { place: 'is there', record: {}, isAsked: true },
  { place: 'has been deleted', record: { deleted: true }, isAsked: false },
  { place: 'has been banned', record: { is_banned: true }, isAsked: false },
  { place: 'has the user as a member', record: { membership: { status: 'accepted' } }, isAsked: false },
])('a guest is asked to join as long as the place $place: $isAsked', async ({ record, isAsked }) => {
  const server = { ...answers, getSpace: { ...answers.getSpace, ...record } }
  const { app, model } = await bootstrapApplication(SIGNED_IN, server)
  model.setNavigationReady()
  model.processInitialAppMessage()
  await settled()
  model.inviteCtrl.processBranchParams({ ...opened, ...toSpace })
  await settled()
  expect(app.modal.isVisible).toBe(isAsked)
  // Closes an open question through its `holds` condition, which is `canJoin` again; in the other
  // rows nothing was open.
  model.spaces.setGone('5')
  expect(app.modal.isVisible).toBe(false)
})

test("the user's own link is made once, again after a failure, and shared as soon as it is there", async () => {
  const { model, answers: server, sent } = startApplication({ getReferralCode: failure(500) })
  model.profile.setFromApi({ id: '7', profile_space_id: '70' })
  const generator = model.inviteCtrl.getInviteGenerator()
  await settled()
  expect([generator.failed, generator.referralLink]).toEqual([true, ''])

  server.getReferralCode = { code: 'EMMA' }
  // The generator that failed is kept, and sharing makes it try again: one refused request and one
  // answered give the two in `sent`.
  expect(model.inviteCtrl.getInviteGenerator()).toBe(generator)
  await generator.onPressShareLink()
  expect(generator.failed).toBe(false)
  expect(sent).toHaveLength(2)
  const link = createdLinks().at(-1)
  // Profile space '70' puts the page and `isProfile` into the data; without one, only the code and
  // the user would be there.
  expect(link?.data).toEqual({ referrerCode: 'EMMA', spaceId: '70', userId: '7', isProfile: 'true' })
  expect(sharedContents()).toEqual([{ text: link?.url }])

  model.clear()
  // Emptying the model drops the generator too, so that the next account does not share the former
  // one's link.
  expect(model.inviteCtrl.getInviteGenerator()).not.toBe(generator)
})

test.each([
  ['a space', (app: Application) => app.shareSpace(new Space({ id: '5' }))],
  ['a post', (app: Application) => app.sharePost(app.model.posts.open('6'))],
  ['an invitation', (app: Application) => app.model.inviteCtrl.getInviteGenerator().onPressShareLink()],
])(
  'whoever has gone elsewhere before the link to %s is made is not asked whom to send it',
  async (_, share) => {
    const started = startApplication({ getReferralCode: { code: 'EMMA' } })
    const { app } = started
    withNavigator(started)
    // Takes 1000 ms, which leaves time to go elsewhere; the 2000 ms below reach well past it.
    vi.spyOn(deepLinks, 'createLink').mockImplementation(
      () => new Promise(made => setTimeout(() => made('https://link.example'), 1000)),
    )
    const before = sharedContents().length
    // Not awaited, because it cannot end before the clock is advanced.
    void share(app)
    app.navigateToChatsScreen()
    await vi.advanceTimersByTimeAsync(2000)
    expect(sharedContents()).toHaveLength(before)
  },
)
