/*
 * Takes a whole `Root` through sign-out, restart, first start and the loading of bad or older
 * state files, before a server that answers only what a test writes down. `live` fills the stores
 * as a signed-in user would, and `useDevice` sets what has to survive sign-out. `contents` turns
 * stores into plain data, so that two roots, or one root at two moments, can be compared by value.
 * The credentials store is apart from the root and is emptied before each test.
 */
import { isDeepStrictEqual } from 'node:util'
import { reaction, runInAction } from 'mobx'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { number } from '../api/records/shape'
import type { Wire } from '../api/ServerTypes'
import { Space } from '../models/spaces/Space'
import { credentials } from '../platform/credentials'
import { startApplication } from './applicationForTests'
import type { Root } from './Root'

vi.mock('../api/pagePreview', () => ({ loadPreview: async () => undefined }))

const names = ['accessToken', 'refreshToken', 'chatToken']
/**
 * Absent tokens are filtered out and the order of `names` is kept, so an empty list means that all
 * three are gone.
 */
const secrets = async () => (await Promise.all(names.map(credentials.get))).filter(Boolean)

beforeEach(async () => {
  // The clock stands at midnight and moves only when a test advances it, so times that two roots
  // note separately are equal.
  vi.useFakeTimers({ now: Date.UTC(2030, 0, 1) })
  for (const name of names) await credentials.remove(name)
})
afterEach(() => void vi.useRealTimers())

/**
 * The tokens here and in `live` contain the word `secret`, so one search of the serialized state
 * finds whichever of them leaks.
 */
const user: Wire.Profile = {
  id: '1',
  first_name: 'Emma',
  last_name: 'Lind',
  phone: '+11111111111',
  profile_space_id: '5',
  verified: true,
  phone_verified: true,
  getstream_token: 'chat-secret',
  identity_providers: ['google'],
  email: 'emma@example.com',
  interest_groups: [{ id: 'g', interests: [{ id: 'i1' }, { id: 'i2' }] }],
}
const page: Wire.Space = { id: '5', name: 'Emma', type: 'self_employed', lat: 60, lng: 24, user_id: '1' }
const community: Wire.Space = { id: '7', name: 'Bakery', type: 'community' }

/** Somebody has used the application for a while. */
const live = async (model: Root): Promise<void> => {
  model.session.setFromApi({ uuid: 'u', expired_at: 'later', length: 6, method: 'sms' })
  model.session.setTokens({ access_token: 'access-secret', refresh_token: 'refresh-secret' })
  model.profile.setFromApi(user)
  model.profile.setSpace(new Space({ ...page, enabled: true, enabled_until: '2030-01-01T00:20:00Z' }))
  model.profile.cash.setFromApi({ id: 1, balance: 12345, currency: 'PTS' })
  model.profile.setLoading(true)
  model.userState.setFromApi({
    location: { distance_for_update: 100 },
    media: { video: { maxWidth: 1, maxHeight: 1 } },
  })
  model.userState.setTemporaryUserDataGoogle({ name: 'Emma', photo: 'me.jpg' })
  model.userState.setLoading(true)
  model.complaints.addFromApi({ id: 'c', resolution: 'approved' })
  model.spaceJoinRequests.syncFromApi([{ id: 'r' }])
  model.spacesFilters.setFilter('self_employed')
  model.spacesFilters.setSearchString('bread')
  model.newsFilters.setFilter('community')
  model.inviteCtrl.setInviteSpace({ spaceId: '7', userId: '2' })
  model.verificationCtrl.setLoading(true)
  model.verificationCtrl.load({ slidesSeen: true, profileForm: { alias: 'emma', firstName: 'Emma' } })
  for (const list of [
    model.spaces,
    model.spacesList.list,
    model.mySpacesList,
    model.myFavoriteSpaces,
    model.topSpacesList,
    model.topProfilesList,
    model.worldTopSpacesList,
    model.worldTopProfilesList,
  ])
    for (const record of [page, community]) list.addFromApi(record)
  for (const list of [model.spacesList, model.mySpacesList, model.spaceJoinRequests]) list.setLoading(true)
  for (const list of [model.mySpacesList, model.spaceJoinRequests]) {
    list.setSearchString('lantern')
    list.searchField.setFocused(true)
  }
  for (const list of [model.ads, model.myAdsList, model.highlightsList]) list.syncFromApi([{ id: 'a' }])
  for (const list of [
    model.mainNewsList,
    model.interestingList,
    model.interestingTodayList,
    model.worldInterestingList,
    model.myNewsList,
  ])
    list.addFromApi({ id: 'p' })
  model.linkPreviews.find('See https://bakery.example')
  model.posts.setGone('q')
  model.entityComments.open('p').setFromApi([{ comment_id: 1, comment: 'Nice' }])
  model.mentions.setFromApi([community])
  model.commentDrafts.keep('p', { message: 'Half a' })
  model.attempts.open('repost of p by 7', number).setClue(1)
  model.postDrafts.load([{ place: '', description: 'We are open', media: [] }])
  model.spacePages.open('7')
  // The work never settles, so this deletion is still running when `clear` comes.
  void model.deletions.run('space 7', () => new Promise(() => {}))
  const { contactsController } = model
  contactsController.setPermission('granted')
  contactsController.setSearchString('em')
  contactsController.setPhoneContacts([
    { id: 'e', firstName: 'Emma', lastName: '', phoneNumbers: ['1'], emailAddresses: [] },
  ])
  contactsController.setRegisteredContacts([{ id: '2', recordId: 'e' }])
  contactsController.setPage('2', '7')
  const chat = { id: 'c', type: 'space_admins' }
  model.getStreamChats.addFromApi({ channel: chat, read: [{ user: { id: '1' }, unread_messages: 2 }] }, '1')
  model.getStreamClient.setActiveChannel(chat.id, chat.type)
  const letter = { id: 'm', type: chat.type, chatId: chat.id, text: 'Hello', state: 'sending' }
  model.chatOutbox.load({ letters: [letter] })
  // The client never answers, which leaves the delivery below unfinished; awaiting it would hang
  // the test.
  vi.spyOn(model.getStreamClient, 'ask').mockReturnValue(new Promise<never>(() => {}))
  void model.chatDelivery.deliverTo(chat.id)
  model.chatDrafts.open('c').setText('Half a')
  model.editDrafts.load([{ id: '7', typed: [{ name: 'alias', value: '@emma' }] }])
  runInAction(() => {
    model.callServiceController.isActiveCall = true
    model.tour.route = 'Spaces'
    model.connectyCubeAuthController.isConnected = true
  })
  const picture = { url: '/a', filename: 'a', mime: 'image/png', width: 1, height: 1, size: 1 }
  void model.pictureCropper.crop(picture)
  // `open` is taken off its object before the call, so it must work without its `this`.
  for (const { open } of [model.newSpace, model.verificationCtrl.spaceForm]) open().setCreated({ id: '9' })
  model.callHistoryList.load([{ uuid: 'call', name: 'Daniel', isMissed: true, created: 1 }])
  model.logsCtrl.saveLog('signIn', 'Google', 'failed', '{}')
  model.transactionsList.addFromApi({ id: 't', amount: 5 })
  model.transactionsList.setFilter('income')
  model.transactionsList.calendar.setChosenDates(1)
  model.paymentController.setOffer([{ id: '1' }], ['bank'])
  model.paymentController.setChosenId('1')
}

/** What the device keeps, whoever uses it. */
const useDevice = (model: Root): void => {
  // Under the stopped clock the install time and the position time come out the same for both
  // roots of the sign-out test.
  model.setInstallTime()
  model.setCallPermissionVisible(false)
  model.setWasMediaHelperModalOpen()
  model.geoPosition.load({
    lastPosition: { latitude: 60.17, longitude: 24.94 },
    lastPositionUpdateTime: Date.now(),
  })
  model.tour.load({ spaces_tour_done: 5 })
  model.ownershipTransfer.load({ spaceId: '7', membershipId: 'm', userId: '1' })
  model.cachedPicsList.load({ 'https://a/b.jpg': '/pins/1.png' })
}

/** Everything that the stores hold, but for where the next countdown begins. */
const contents = (value: unknown, seen = new Set<unknown>()): unknown => {
  // Methods are not data: as undefined properties they are ignored by `toEqual`.
  if (typeof value === 'function') return undefined
  if (typeof value !== 'object' || value === null) return value
  // Stores may refer to each other in circles, and a second visit ends here. Where the marker
  // appears depends on the order of visiting, which is the same for roots built by the same code.
  if (seen.has(value)) return 'seen'
  seen.add(value)
  // Maps, sets and observable lists all become arrays; a map gives pairs of key and value.
  if (Symbol.iterator in value)
    return [...(value as Iterable<unknown>)].map(element => contents(element, seen))
  // `model` leads back to the whole root, so with it a comparison of one store would become a
  // comparison of everything.
  return Object.fromEntries(
    Object.entries(value)
      .filter(([name]) => !['model', 'initialSeconds'].includes(name))
      .map(([name, member]) => [name, contents(member, seen)]),
  )
}

test('sign-out leaves nothing of the user, and everything of the device', async () => {
  // The second start disposes of the application that owns `fresh`, which then serves only as the
  // measure of an unused root.
  const fresh = startApplication().model
  const { model } = startApplication({ getUserContacts: [{ id: '2', firstName: 'Daniel' }] })
  useDevice(fresh)
  useDevice(model)
  await vi.advanceTimersByTimeAsync(0) // until the phone's volume is known
  const untouched = contents(fresh)
  expect(contents(model)).toEqual(untouched)

  await live(model)
  const used = contents(model)
  // Guards the test itself by finding each store that has a `clear` and holds data, yet is the
  // same after `live` as in the fresh root. Such a store would pass the check below without
  // proving anything, so a new clearable store has to be filled in `live`. One with nothing but
  // functions and `model` is passed over, because `held` then has no defined value.
  const unused = Object.entries(model).filter(([name, store]) => {
    const held = store?.clear ? Object.values(contents(store) as object) : []
    return (
      held.some(value => value !== undefined) &&
      isDeepStrictEqual(contents(store), contents(fresh[name as keyof Root]))
    )
  })
  expect(unused.map(([name]) => name)).toEqual([])

  model.clear()
  expect(contents(model)).toEqual(untouched)
  expect(await secrets()).toEqual([])
  expect(vi.getTimerCount()).toBe(0)

  // A second session on the same root must end in the same state as the first: cleared stores can
  // be used again, and nothing left over adds to them.
  model.recreateModels()
  await live(model)
  expect(contents(model)).toEqual(used)
})

test('a restart brings the user back, with the secrets from their own store', async () => {
  const before = startApplication({ getUserContacts: [] }).model
  useDevice(before)
  await live(before)
  const file = JSON.stringify(before.serialize())
  expect(file).not.toContain('secret')
  // The order counts too: `savedValues` first, then `savedStores`. `newSpace` and
  // `interruptedWork` are absent because they serialize to undefined here, and JSON drops such
  // keys.
  expect(Object.keys(JSON.parse(file))).toEqual([
    'installTime',
    'newRulesNotifyVisible',
    'callPermissionVisible',
    'wasMediaHelperModalOpen',
    'wasWelcomePointsModalOpen',
    'session',
    'profile',
    'geoPosition',
    'tours',
    'spaces',
    'cachedPicsList',
    'callHistoryList',
    'postDrafts',
    'commentDrafts',
    'attempts',
    'withdrawals',
    'chatOutbox',
    'chatDrafts',
    'signUp',
    'ownershipTransfer',
    'editDrafts',
    'invitations',
  ])

  const { model } = startApplication()
  const tokensWithTheProfile: string[] = []
  // Runs after the action that changed the profile id has ended, and notes the tokens as any such
  // observer would find them. Exactly one pair is expected, so an empty text or a second run fails
  // the test.
  reaction(
    () => model.profile.id,
    () => tokensWithTheProfile.push(model.session.accessToken, model.profile.getStreamToken ?? ''),
  )
  await model.load(JSON.parse(file))
  // Compared as text, so the order of the keys and every saved value must survive the round trip.
  expect(JSON.stringify(model.serialize())).toBe(file)
  expect(tokensWithTheProfile).toEqual(['access-secret', 'chat-secret'])
  expect(model.spaces.ids).toEqual(['5'])
})

test('the first start after an installation forgets the secrets of the last one', async () => {
  await credentials.set('accessToken', 'left-over')
  const { model } = startApplication()
  await model.load(undefined)
  expect(model.installTime).toBe(Date.now())
  expect(await secrets()).toEqual([])
})

test('tokens move out of the state file of an earlier version', async () => {
  const { model } = startApplication()
  // The credentials store is empty at this point, so the authorization below can only come from
  // this record.
  await model.load({
    session: { access_token: 'access-secret', refresh_token: 'refresh-secret' },
    profile: { id: '1', getstream_token: 'chat-secret' },
  })
  expect(model.session.isAuthorized).toBe(true)
  expect(JSON.stringify(model.serialize())).not.toContain('secret')
  expect(await secrets()).toEqual(['access-secret', 'refresh-secret', 'chat-secret'])
})

// Each value is given to all the stores named below. The row of records uses real field names with
// members of the wrong type.
test.each<[string, unknown]>([
  ['numbers', 7],
  ['texts', 'seven'],
  ['lists', [null, 7, { id: {} }]],
  ['records', { id: {}, lastPosition: 7, spaces_tour_done: {}, identity_providers: 7 }],
  ['nothing', null],
])('a saved state full of %s starts like a new one', async (_kind, value) => {
  const fresh = startApplication().model
  const { model } = startApplication()
  const keys = [
    'session',
    'profile',
    'geoPosition',
    'tours',
    'spaces',
    'cachedPicsList',
    'callHistoryList',
    'postDrafts',
  ]
  // The five plain values are missing, yet this counts as a saved state: the first-start branch
  // would set `installTime` to the clock, while the fresh root has 0.
  await model.load(Object.fromEntries(keys.map(key => [key, value])))
  expect(model.serialize()).toEqual(fresh.serialize())
})
