/*
 * Taps messages and links while the network is away or the session has ended, and checks where the
 * user stands once all is back. `start` boots a signed-in application whose requests can be cut
 * off and let through again, and records those that got through. The first two tables run every
 * entry of `leads` with it, for a user who stays and for one who has moved on. The last table ends
 * the session around a tap and signs in as the same user or another. Timers are faked throughout,
 * so whatever waits on one moves only when `settled` advances the clock.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { followLink } from '../../platform/deepLinks/index.web'
import { deliver } from '../../platform/push/index.web'
import { failure } from '../applicationForTests'
import { bootstrapApplication, SIGNED_IN } from '../bootstrappedForTests'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/**
 * Covers the 100 milliseconds after which `navigate` tries again when the navigator was not ready.
 * The asynchronous form lets promises resolve along the way.
 */
const settled = () => vi.advanceTimersByTimeAsync(200)

const answers = {
  getSpace: { id: '5', type: 'community' },
  getPost: { id: '3' },
  getEntityComments: [],
  getSpaceSubscribers: [],
}

/** A user at home, without a network or with one, and all that the services have answered since. */
const start = async (isOnline: boolean) => {
  const { app, model, screens } = await bootstrapApplication(SIGNED_IN, answers)
  model.setNavigationReady()
  await settled()
  const network = { isOnline }
  const answered = new Set<string>()
  // Throws before it records, so `answered` holds only what was asked with a network. The
  // parameters belong to the entry, and a request for another id therefore counts as another
  // request.
  const reach = (name: string, params: unknown) => {
    if (!network.isOnline) throw failure()
    answered.add(`${name} ${JSON.stringify(params)}`)
  }
  // Taken before the spy is installed. Read inside the mock, it would be the mock itself, calling
  // itself without end.
  const { call } = app.api
  vi.spyOn(app.api, 'call').mockImplementation(async (name, ...rest) => {
    reach(name, rest[0])
    return call(name, ...rest)
  })
  Object.assign(model.getStreamClient, {
    ask: async (name: string, params: unknown) => {
      reach(name, params)
      // Never resolves: the question is recorded as let through, but whatever waits for its answer
      // goes on waiting.
      return new Promise(() => {})
    },
  })
  const comeBack = async () => {
    // Has to come before the repeat, or the missed requests would fail once more.
    network.isOnline = true
    app.missedReads.repeat()
    await settled()
  }
  const shown = () => ({ screens: screens(), isAsked: app.modal.isVisible })
  return { app, answered, comeBack, shown }
}

/**
 * Each tap delivers a fresh copy, since the same entry of `leads` is tapped several times and a
 * change to one payload must not reach the next.
 */
const message = (payload: object) => () => deliver({ ...payload }, 'opened')
/**
 * The channel travels as a JSON string inside the payload, not as a nested object.
 */
const requestChat = (type: string) => message({ channel: JSON.stringify({ type, id: '9' }) })

/** Whatever needs more than the screen's own name. */
const leads: Record<string, () => void> = {
  'a link to a space': () => followLink({ spaceId: '5', userId: '2' }),
  'a link to a post': () => followLink({ newsId: '3', userId: '2' }),
  'a message about a post': message({ screen: 'SingleNews', post_id: '3' }),
  'a message about comments': message({ screen: 'CommentsScreen', post_id: '3' }),
  'a message about a space': message({ screen: 'Space', spaceId: '5' }),
  'a message about a follower': message({
    screen: 'SpaceSubscribersScreen',
    space_id: '5',
    follower_space_id: '6',
  }),
  'a message about a complaint': message({ screen: 'FeedBack', complaint_id: '4' }),
  'a message about requests to join': message({ screen: 'MembershipChats' }),
  'a message about points': message({ screen: 'PointsScreen' }),
  'a message about transactions': message({ screen: 'Transactions' }),
  'a message about invitations': message({ screen: 'InviteStatisticScreen' }),
  'a message about advertisements': message({ screen: 'AdvertisingScreen' }),
  'a message about the feed': message({ screen: 'MyNews' }),
  'a letter to administrators': requestChat('space_admins'),
  'a request for a brand': requestChat('brand_request'),
  'a request to represent a brand': requestChat('brand_ambassador_request'),
}

test.each(Object.entries(leads))(
  '%s that was tapped without a network leads there as soon as there is one',
  async (_, tap) => {
    // The same tap with a network sets the measure. The late one has to end on the same screens,
    // with a question open or not just as here.
    const ordinary = await start(true)
    tap()
    await settled()
    const late = await start(false)
    tap()
    await settled()
    await late.comeBack()
    expect(late.shown()).toEqual(ordinary.shown())
    // The late run may have asked for more than the ordinary one, but nothing that the ordinary
    // one asked for may be absent.
    expect([...late.answered]).toEqual(expect.arrayContaining([...ordinary.answered]))
  },
)

test.each(Object.entries(leads))(
  '%s that was tapped without a network tears nobody away who has gone on',
  async (_, tap) => {
    const { app, comeBack, shown } = await start(false)
    tap()
    await settled()
    app.navigateToPoints()
    // Taken after the user has moved on and before the network returns. The missed requests are
    // repeated then, and neither the screens nor an open question may change through it.
    const before = shown()
    await comeBack()
    expect(shown()).toEqual(before)
  },
)

const toPoints = { screen: 'PointsScreen' }

// A message outlasts the end of access only for user '7'. It is gone for user '9', after a visit
// to the support screen in between, and after a sign-out even for '7'; in those cases the new
// session begins at the spaces.
test.each([
  { end: 'access', when: 'before', next: '7', onward: [], last: 'PointsScreen' },
  { end: 'access', when: 'before', next: '9', onward: [], last: 'Spaces' },
  { end: 'access', when: 'before', next: '7', onward: ['navigateToSupport'], last: 'Spaces' },
  { end: 'access', when: 'after', next: '7', onward: [], last: 'PointsScreen' },
  { end: 'access', when: 'after', next: '9', onward: [], last: 'Spaces' },
  { end: 'user', when: 'after', next: '7', onward: [], last: 'Spaces' },
] as const)(
  'a message tapped $when the $end has ended the session, and then $onward, leads user $next to $last',
  async ({ end, when, next, onward, last }) => {
    const started = await bootstrapApplication(SIGNED_IN, answers)
    const { app, model, screens } = started
    model.setNavigationReady()
    await settled()
    if (when === 'before') message(toPoints)()
    await settled()
    for (const name of onward) app[name]()
    if (end === 'access') app.endAccess()
    else app.signOut()
    if (when === 'after') message(toPoints)()
    await settled()
    // Set before the sign-in asks for them: the id in the profile decides whether the same user
    // comes back or another.
    Object.assign(started.answers, {
      signInWithSocial: { access_token: 'another' },
      getProfile: { id: next, verified: true, profile_space_id: '70' },
    })
    await app.authWithGoogle()
    await settled()
    expect(screens().at(-1)).toBe(last)
    // Once is enough.
    app.navigateToStartScreens()
    await settled()
    // The first start has used the message up. If it were still kept, the points would open here
    // again.
    expect(screens().at(-1)).toBe('Spaces')
  },
)
