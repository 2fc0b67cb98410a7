/*
 * Runs joining, leaving and following on an application whose server is a table of answers, then
 * checks what the models hold and which requests went out. `start` builds that application with
 * one community, and a test may replace its answers between two requests. Where the order of
 * events matters, an answer is a promise that the test resolves itself, or one that stays open so
 * that a later read cannot alter the outcome. Work the operations leave unattended is awaited by
 * polling the model. The last two tests use the same setting for the status sheet of a space.
 */
import { reaction } from 'mobx'
import { expect, test } from 'vitest'
import type { ConfirmModalConfig } from '../../models/kit/ConfirmModalConfig'
import { Space } from '../../models/spaces/Space'
import { failure, startApplication } from '../applicationForTests'

/**
 * Taken from the parameter of `startApplication`, so both stay in step; `NonNullable` removes the
 * undefined an omitted argument would allow.
 */
type Answers = NonNullable<Parameters<typeof startApplication>[0]>

/**
 * `record` fills both the space in the model and the default answer of `getSpace`, so phone and
 * server agree at first. The user is 1, with 10 as profile space and 20 as a space they own: the
 * two that may follow in their name.
 */
const start = (answers: Answers = {}, record: object = {}) => {
  // The answers of a test are spread last, so its own `getSpace` takes the place of the default
  // one.
  const started = startApplication({ getSpace: { id: '5', ...record }, ...answers })
  const { model, sent } = started
  model.profile.setFromApi({ id: '1', profile_space_id: '10' })
  model.profile.setSpace(anna)
  model.mySpacesList.addFromApi({ id: '20', membership: { id: 'o', role: 'owner' } })
  const space = model.spaces.addFromApi({ id: '5', type: 'community', ...record })
  return {
    ...started,
    space,
    // Keeps the order of sending across the names given, so a test can check that one request went
    // out before another.
    asked: (...names: string[]) => sent.filter(([name]) => names.includes(name)),
  }
}

/** What it has been, one after the other. */
const observe = (read: () => string): string[] => {
  // A MobX reaction does not report the value it starts with, so the list begins empty and gains
  // an entry when the text changes. Setting the same text again adds nothing.
  const seen: string[] = []
  reaction(read, text => void seen.push(text))
  return seen
}

/**
 * The followers as the server sends them. Without ids the list is present but empty, and a test
 * can tick somebody in it.
 */
const following = (...ids: string[]) => ({ followed_by_viewer: ids.map(id => ({ id })) })
/**
 * 20 and 10 are the user's own in `start`. 30 is in no list there, so `changeFollowers` filters it
 * out.
 */
const club = new Space({ id: '20' })
const anna = new Space({ id: '10' })
const lost = new Space({ id: '30' })

test('the user joins, takes the request back and asks again', async () => {
  const { app, space, asked } = start({
    joinSpace: { id: 'm', role: 'member', status: 'processing' },
    leaveSpace: undefined,
    // Joining again and leaving may set off an unattended read of the space. It stays open here,
    // so the membership comes from the answer to `joinSpace` and from `clear()` alone.
    getSpace: () => new Promise(() => {}),
  })
  await app.joinSpace(space)
  // A request that waits already ends being a guest, although the user is no member yet.
  expect([space.isGuest, space.membershipProcessing]).toEqual([false, true])
  expect(await app.onLeaveSpace(space)).toBe(true)
  expect(space.isGuest).toBe(true)
  await app.joinSpace(space)
  expect(space.membershipProcessing).toBe(true)
  expect(asked('joinSpace', 'leaveSpace').map(([name]) => name)).toEqual([
    'joinSpace',
    'leaveSpace',
    'joinSpace',
  ])
})

// In the second row leaving fails without a status, and the read that follows shows no membership,
// which counts as having left. By then the role is gone from the model, so `leaveSpace` has to
// take it before it sends anything; otherwise the join requests would not be read again.
test.each([
  ['', { leaveSpace: undefined, getSpace: () => new Promise(() => {}) }],
  [', though the answer gets lost,', { leaveSpace: failure(), getSpace: { id: '5', membership: null } }],
])('an administrator who leaves%s has nobody more to let in there', async (_, left) => {
  const answers = { ...left, getSpaceJoinRequests: [] }
  const { app, model, space } = start(answers, { membership: { id: 'm', role: 'admin' } })
  model.spaceJoinRequests.syncFromApi([{ id: 'r', space: { id: '5' } }])
  expect(model.spaceJoinRequests.count).toBe(1)
  await app.onLeaveSpace(space)
  // `leaveSpace` does not wait for the new list of requests, so the count may still be 1 when
  // `onLeaveSpace` resolves.
  await expect.poll(() => model.spaceJoinRequests.count).toBe(0)
})

// The last column counts the reads of the user's communities: 1 after being accepted at once, 0
// while the request waits, since there is nothing new to list.
test.each([
  ['accepted', 'You are now a member of the community', 1],
  ['processing', 'Application to join the community has been sent', 0],
])('whoever joins hears whether the request is %s', async (status, said, listed) => {
  const { app, model, space, asked } = start({ joinSpace: { id: 'm', status }, getMySpaces: [] })
  await app.joinSpace(space)
  expect(model.snacksCtrl.message).toBe(said)
  expect(asked('getMySpaces')).toHaveLength(listed)
})

// The membership turns accepted while the request is being answered, and the answer still says
// processing. Taking that answer over would turn the member back into an applicant, so `joinSpace`
// reads the space again instead.
test('whoever is let in before the answer to their request has come stays a member', async () => {
  const joinSpace = () => {
    space.membership.setFromApi({ id: 'm', role: 'member', status: 'accepted' })
    return { id: 'm', role: 'member', status: 'processing' }
  }
  const { app, model, space } = start({ joinSpace, getMySpaces: [] })
  await app.joinSpace(space)
  expect([space.isMember, model.snacksCtrl.message]).toEqual([true, 'You are now a member of the community'])
})

test.each(['getAllMySpaces', 'getSpace'] as const)(
  'a community that others have taken from the user is lost wherever it shows, as %s tells',
  async notice => {
    const answers = {
      getSpace: { id: '5' },
      getSpacesBySection: [],
      getMySpaces: [{ id: '5', membership: { id: 'a', role: 'admin' } }],
    }
    const { app, model, space, ...started } = start(answers)
    await app.getAllMySpaces()
    expect([space.hasAdminRules, model.mySpacesList.has('5')]).toEqual([true, true])
    // From here the server no longer lists the community. Each of the two reads has to notice that
    // by itself and clear both the list and the membership.
    started.answers.getMySpaces = []
    await app[notice]('5')
    await expect.poll(() => model.mySpacesList.has('5')).toBe(false)
    expect(space).toMatchObject({ hasAdminRules: false, isGuest: true })
  },
)

test('an answer from before the user has left or followed does not undo that', async () => {
  const record = { id: '5', membership: { id: 'm', role: 'member', status: 'accepted' }, ...following() }
  const late: (() => void)[] = []
  // Holds an answer with the state from before, and puts the function that releases it into
  // `late`, in the order of the requests: the space first, the list of communities second.
  const asBefore = <Answer>(answer: Answer) => new Promise<Answer>(arrive => late.push(() => arrive(answer)))
  const { app, model, space, answers } = start(
    {
      getSpace: () => asBefore(record),
      getMySpaces: () => asBefore([record]),
      getSpacesBySection: [{ id: '20', membership: { id: 'o', role: 'owner' } }],
      followSpace: undefined,
      leaveSpace: undefined,
    },
    record,
  )
  const reading = [app.getSpace('5'), app.getAllMySpaces()]
  // Both reads have gone out and keep their old answers. Later ones stay open, so nothing but the
  // two late answers could undo what the user does.
  answers.getSpace = answers.getMySpaces = () => new Promise(() => {})
  space.followedByViewer?.addFromApi(anna)
  await app.followOrUnfollowSpace(space)
  // `splice` releases the first answer and takes it out, so the second is still held when the user
  // leaves. The released record names no follower, yet the tick of 10 must stay saved.
  for (const arrive of late.splice(0, 1)) arrive()
  await reading[0]
  expect(space.isFollowed).toBe(true)

  await app.onLeaveSpace(space)
  // This list still has the user as a member of 5. Taken over as it is, it would bring back both
  // the row and the membership.
  for (const arrive of late) arrive()
  await reading[1]
  expect([space.isGuest, model.mySpacesList.has('5')]).toEqual([true, false])
})

test.each(['loadStartScreens', 'navigateToMyAds', 'navigateToCommunityScreen'] as const)(
  'a community that is left while %s reads the communities of the user does not come back',
  async open => {
    const record = { id: '5', membership: { id: 'm', role: 'member', status: 'accepted' } }
    const late: (() => void)[] = []
    const { app, model, space, answers } = start(
      {
        getMySpaces: () => new Promise(arrive => late.push(() => arrive([record]))),
        getSpacesBySection: [],
        leaveSpace: undefined,
      },
      record,
    )
    app[open]()
    // Proves that the opening has asked and is waiting. Without a held answer the rest would pass
    // without testing anything.
    expect(late).toHaveLength(1)
    // Whatever is read after leaving gets the new state, while the held request still delivers the
    // old record.
    Object.assign(answers, { getMySpaces: [], getSpace: { id: '5' } })
    await app.onLeaveSpace(space)
    for (const arrive of late) arrive()
    // `open` is not awaited, so the end of loading tells that the late answer has been dealt with.
    await expect.poll(() => model.mySpacesList.loading).toBe(false)
    expect([model.mySpacesList.has('5'), space.isGuest]).toEqual([false, true])
  },
)

test('an answer from before the user has joined does not undo that', async () => {
  const answers = [{ id: '5' }, { id: '5', membership: { id: 'm', status: 'processing' } }]
  let arrive = () => {}
  const late = new Promise<void>(resolve => {
    arrive = resolve
  })
  const { app, space } = start({
    joinSpace: { id: 'm', status: 'processing' },
    getSpace: async () => {
      // The answer is picked when the request comes in and delivered later, as by a server that
      // looked before the user joined. The first read therefore carries no membership, and one
      // sent later says processing.
      const answer = answers.shift()
      await late
      return answer
    },
  })
  const reading = app.getSpace('5')
  await app.joinSpace(space)
  arrive()
  await reading
  expect(space.membershipProcessing).toBe(true)
})

// The second tap finds `isChanging` set and returns without a request or a message, so two taps
// lead to one refusal.
test('impatient taps ask once, and what is refused changes nothing and is said', async () => {
  const { app, model, space, asked } = start({
    joinSpace: failure(403),
    leaveSpace: failure(500),
    getSpace: failure(500),
  })
  const said = observe(() => model.snacksCtrl.message)
  await Promise.all([app.joinSpace(space), app.joinSpace(space)])
  expect(asked('joinSpace')).toHaveLength(1)
  expect(space.isGuest).toBe(true)
  // Makes the user a member on the phone, so that there is something to leave and the refusal can
  // be seen to keep it.
  space.membership.setStatus('accepted')
  expect(await app.onLeaveSpace(space)).toBe(false)
  expect(space.isMember).toBe(true)
  // Nothing is left of the first refusal while the next answer is awaited.
  expect(said).toEqual(['An error has occurred', '', 'An error has occurred'])
})

// `askToCancelRequest` reads the space before it sends anything. If the server still says
// processing, one `leaveSpace` goes out; if it says accepted, none does, because that would end a
// membership just granted.
test.each([
  ['waits', 'processing', 1],
  ['was granted unheard', 'accepted', 0],
])('a request that %s is taken back so many times: %s, %i', async (_, status, times) => {
  const membership = { id: 'm', status: 'processing' }
  const { app, space, asked } = start(
    { getSpace: { id: '5', membership: { ...membership, status } }, leaveSpace: undefined },
    { membership },
  )
  let confirm = () => {}
  // Stands in for the dialog: it draws nothing and keeps `onConfirm`, so that the test can press
  // the button itself.
  const confirmRenderer = (_modal: unknown, { onConfirm }: ConfirmModalConfig) => {
    confirm = () => onConfirm?.()
    return () => null
  }
  app.modalRenderers = { confirmRenderer } as unknown as typeof app.modalRenderers
  app.askToCancelRequest(space)
  confirm()
  // The confirmation starts the work unattended. `changeMembership` sets the flag before it first
  // waits and clears it at the end, so false means that the work is over.
  await expect.poll(() => space.membership.isChanging).toBe(false)
  expect(asked('leaveSpace')).toHaveLength(times)
  expect(space.isMember).toBe(times === 0)
})

// Columns: who follows before, who is tapped, and what is sent. In the last row 10 loses its tick
// and 20 gains one, so one request of each kind goes out, following first.
test.each([
  ['one starts and none stops', [], [club], [['followSpace', { spaceId: '5', ids: ['20'] }]]],
  ['one is ticked twice', [], [anna, anna], []],
  ['one was lost since', [], [lost, club], [['followSpace', { spaceId: '5', ids: ['20'] }]]],
  [
    'one takes the place of another',
    ['10'],
    [anna, club],
    [
      ['followSpace', { spaceId: '5', ids: ['20'] }],
      ['unFollowSpace', { spaceId: '5', ids: ['10'] }],
    ],
  ],
] as [string, string[], Space[], unknown[]][])(
  'of followers only the change is sent: %s',
  async (_, before, ticked, sent) => {
    const { app, space, asked } = start(
      { followSpace: undefined, unFollowSpace: undefined },
      following(...before),
    )
    // Adding works as a tap on a row: a second time takes the tick away again, which is why anna
    // twice leaves nothing to send.
    for (const own of ticked) space.followedByViewer?.addFromApi(own)
    await app.followOrUnfollowSpace(space)
    expect(asked('followSpace', 'unFollowSpace')).toEqual(sent)
    // The page that is followed counts its followers, and theirs count whom they follow.
    const changes = asked('followSpace', 'unFollowSpace') as [string, { ids: string[] }][]
    // For the last row this gives 5, 20, 10. Where nothing was sent it is 5 alone, as the followed
    // space is read in either case.
    const changed = ['5', ...changes.flatMap(([, { ids }]) => ids)]
    expect(asked('getSpace')).toEqual(changed.map(id => ['getSpace', { id }]))
  },
)

test('followers that are refused stay ticked, and do not count as followers', async () => {
  const { app, model, space, answers, asked } = start(
    {
      followSpace: failure(500),
      // A refusal makes the application read the user's communities again. Left open, that read
      // cannot replace the list from `start`, in which 20 must still be found for the second
      // attempt.
      getMySpaces: () => new Promise(() => {}),
    },
    following(),
  )
  space.followedByViewer?.addFromApi(club)
  await app.followOrUnfollowSpace(space)
  expect(model.snacksCtrl.message).toBe('An error has occurred')
  // The space is read again after the refusal, and the server names no follower. The tick has to
  // outlive that answer.
  await expect.poll(() => space.loading).toBe(false)
  expect([space.isFollowed, space.followedByViewer?.has('20')]).toEqual([false, true])
  answers.followSpace = undefined
  await app.followOrUnfollowSpace(space)
  expect([space.isFollowed, asked('followSpace').length]).toEqual([true, 2])
  // Once accepted, 20 counts as saved, so sending again would find nothing to send.
  expect(space.followedByViewer?.list4Subscribe).toEqual([])
})

// Following 20 is held back, while unfollowing 10 fails without a status and is looked up by
// reading the space. That answer lists 20 alone, so 10 counts as removed and no error is shown.
test('of two changes of followers, one whose answer is lost is found at the server', async () => {
  const { app, model, space, answers } = start({ unFollowSpace: failure() }, following('10'))
  const arrivals: (() => void)[] = []
  const later = () => new Promise<void>(arrive => arrivals.push(arrive))
  answers.followSpace = later
  answers.getSpace = () => later().then(() => ({ id: '5', ...following('20') }))
  for (const own of [anna, club]) space.followedByViewer?.addFromApi(own)
  const changed = app.followOrUnfollowSpace(space)
  // The first is taken while the server is asked about the second.
  for (const count of [2, 3]) {
    await expect.poll(() => arrivals.length).toBe(count)
    // Resolving a promise a second time has no effect, so releasing the earlier ones again does no
    // harm.
    for (const arrive of arrivals) arrive()
  }
  await changed
  expect(model.snacksCtrl.message).toBe('Your subscriptions have been updated')
  expect([space.followedByViewer?.has('10'), space.followedByViewer?.has('20')]).toEqual([false, true])
})

test('whoever begins to follow a private page sees its posts', async () => {
  const person = { type: 'self_employed', is_public: false }
  const { app, model, space, answers } = start(
    { followSpace: undefined, getSpaceNews: [], getHighlightsList: [], getEntitySocialStatus: {} },
    { ...person, ...following() },
  )
  const { newsList } = model.spacePages.open('5')
  await app.loadOpenSpace('5')
  expect(newsList.isEmpty).toBe(true)
  // The posts are there from now on, but the open page learns of them only if following loads the
  // whole page again and not just the space.
  answers.getSpaceNews = [{ id: '7', space: { id: '5', ...person } }]
  space.followedByViewer?.addFromApi(anna)
  await app.followOrUnfollowSpace(space)
  await expect.poll(() => newsList.ids).toEqual(['7'])
})

test('a private page that was lost on its way to a new follower is offered again', async () => {
  const person = { id: '5', type: 'self_employed', is_public: false }
  const { app, model, space, answers } = start(
    { followSpace: undefined, getSpaceNews: [], getHighlightsList: [], getEntitySocialStatus: {} },
    { ...person, ...following() },
  )
  const page = model.spacePages.open('5')
  await app.loadSpacePage(page)
  expect(page.variant).toBe('private')
  space.followedByViewer?.addFromApi(anna)
  // Set after the first load, so following itself succeeds and the read after it fails. The page
  // must then offer another try and not go on showing itself as private.
  answers.getSpace = failure()
  await app.followOrUnfollowSpace(space)
  await expect.poll(() => page.variant).toBe('failed')
  answers.getSpace = { ...person, description: 'Bread', is_favorite: true, ...following('10') }
  await app.loadSpacePage(page)
  expect(page.variant).toBe('full')
})

test('a status shows when the server has it, and is not lost when it refuses', async () => {
  const { model, space, answers } = start({ updateSpace: failure(500) }, { status: 'Open' })
  const { StatusForm } = await import('../../models/spacePage/StatusForm')
  const form = new StatusForm(space)
  form.field.setValue('Closed on Monday')
  await form.save()
  expect([space.status, form.text, form.hasChanges]).toEqual(['Open', 'Closed on Monday', true])
  expect(model.snacksCtrl.message).toBe('Change status: An error has occurred')
  // The answer carries no status, so the text that shows afterwards is the one that was sent.
  answers.updateSpace = { id: '5' }
  await form.save()
  expect([space.status, form.hasChanges]).toEqual(['Closed on Monday', false])
  // With nothing unsaved the form follows the space; the refused text above stayed because it was
  // still a change.
  space.setStatus('Moved')
  expect(form.text).toBe('Moved')
})

test('what is written into a status while an earlier one is saved waits in its sheet', async () => {
  const { model, space } = start({ updateSpace: { id: '5' } }, { status: 'Open' })
  const { StatusForm } = await import('../../models/spacePage/StatusForm')
  // Taking the draft again has to return the same form while it holds unsaved text, as when the
  // sheet is closed and opened.
  const open = () => model.editDrafts.take('status', StatusForm, space)
  open().field.setValue('Closed')
  // Not awaited, so that the next line writes while 'Closed' is on its way. Saving must settle
  // that text alone and leave the newer one as a change.
  const saved = open().save()
  open().field.setValue('Closed on Monday')
  await saved
  expect([space.status, open().text]).toEqual(['Closed', 'Closed on Monday'])
  await open().save()
  // With nothing left to save, the draft is gone from what would be stored.
  expect([space.status, model.editDrafts.serialize()]).toEqual(['Closed on Monday', []])
})
