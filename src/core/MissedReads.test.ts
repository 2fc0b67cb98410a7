/*
 * Drives real operations of the application against answers that fail, and looks at which requests
 * go out again and when. A failure without a status stands for a missing network and is repeated
 * by hand through `repeated`, while a 500 is a server that answers badly and is retried by timers
 * alone, for some reads only. A list of screen keys plays the navigation stack, so a test opens
 * and closes screens by pushing and popping. The last test runs nothing: it searches the source
 * text of the operations for requests that would be wrong to repeat.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { ComplaintForm } from '../models/complaints/ComplaintForm'
import { CommentedUsersList } from '../models/feed/CommentedUsersList'
import type { AppController } from './AppController'
import { type Application, families } from './Application'
import { failure, startApplication } from './applicationForTests'
import type { NavigationHandle } from './NavigationHandle'

afterEach(() => void vi.useRealTimers())

const start = () => {
  const { app, model, answers, sent } = startApplication({
    getBrands: () => failure(),
    getSpace: () => failure(),
    getUserState: () => failure(500),
    createSupportRequest: () => failure(),
  })
  const screens = ['tabs']
  // The routes are built from `screens` at each call, so a push or pop in a test counts at once.
  const navigation = { getRootState: () => ({ routes: screens.map(key => ({ key })) }) } as NavigationHandle
  model.appCtrl = { navigation, destroy() {} } as AppController
  // Waits for a real timer, so a test with fake timers can't use it without moving the clock
  // itself.
  const settle = () => new Promise(resolve => setTimeout(resolve))
  /** What is asked for now that the network is back. */
  const repeated = async () => {
    // Emptied in place, because the application goes on writing into this same array.
    sent.length = 0
    app.missedReads.repeat()
    await settle()
    return sent.map(([name, params]) => [name, params])
  }
  return { app, model, sent, brandsList: model.spacesFilters.brandsList, answers, screens, settle, repeated }
}

// Of the three failures only `getBrands` is remembered: `getUserState` did get an answer, a 500,
// and creating a request is no read. The first repeat fails again and is remembered again, the
// second succeeds, and so the third has nothing to ask.
test('what got no answer is read again once the network is back, until it comes', async () => {
  const { app, brandsList, answers, repeated } = start()
  await Promise.allSettled([
    app.getBrands(brandsList),
    app.getUserState(),
    app.createSupportRequest('Help', []),
  ])
  expect(await repeated()).toEqual([['getBrands', undefined]])
  answers.getBrands = [{ id: '1' }]
  expect(await repeated()).toEqual([['getBrands', undefined]])
  expect(brandsList.ids).toEqual(['1'])
  expect(await repeated()).toEqual([])
})

test('what is missing beside a list comes by itself once the server is well again', async () => {
  vi.useFakeTimers()
  const { app, model, answers } = start()
  model.geoPosition.setPosition({ latitude: 60, longitude: 24 })
  answers.getInterestingList = failure(500)
  answers.getWorldInterestingList = { data: [], page: {} }
  answers.getInterestingTodayList = { data: [], page: {} }
  answers.getUserCash4Ads = failure(500)
  await app.loadDiscoverFeeds().catch(() => {})
  app.getUserBalance()
  // The first retry comes after 10 seconds and still meets the 500. The next pause is 20 seconds,
  // so the good answers set below are fetched at 30 seconds.
  await vi.advanceTimersByTimeAsync(10_000)
  answers.getInterestingList = { data: [{ id: '3' }], page: {} }
  answers.getUserCash4Ads = { balance: 50_000 }
  expect(model.interestingList.ids).toEqual([])
  await vi.advanceTimersByTimeAsync(20_000)
  expect(model.interestingList.ids).toEqual(['3'])
  expect(model.profile.cash.balance).toBe(500)
})

test('a server that goes on failing is asked ever more seldom, and as soon as at first once it has answered', async () => {
  vi.useFakeTimers()
  const { app, model, answers, sent } = start()
  model.geoPosition.setPosition({ latitude: 60, longitude: 24 })
  answers.getInterestingTodayList = failure(500)
  const read = () => app.getInterestingTodayList().catch(() => {})
  const askedWithin = async (seconds: number) => {
    sent.length = 0
    await vi.advanceTimersByTimeAsync(seconds * 1000)
    return sent.length
  }
  await read()
  // Retries fall at 10 and 30 seconds; the next one is due at 70.
  expect(await askedWithin(60)).toBe(2)
  // The pauses grow from 40 to 80 and 160 seconds and then stay at 300, which makes 14 requests in
  // this hour. With a steady 10 seconds it would be 360.
  expect(await askedWithin(3600)).toBeLessThan(20)
  answers.getInterestingTodayList = { data: [], page: {} }
  // One request, since a retry that succeeds plans no other.
  expect(await askedWithin(300)).toBe(1)
  answers.getInterestingTodayList = failure(500)
  // A read that is called afresh begins with the shortest pause again, whatever the earlier
  // retries had reached.
  await read()
  expect(await askedWithin(10)).toBe(1)
})

test('an operation that fails with another one is not repeated beside it', async () => {
  const { app, repeated } = start()
  // Space 6 fails twice but is asked for once: the later failure of the same read with the same
  // subject takes the place of the earlier one.
  await Promise.allSettled([app.createAbsentSpaceTabs('5'), app.getSpace('6'), app.getSpace('6')])
  expect(await repeated()).toEqual([
    ['getSpace', { id: '5' }],
    ['getSpace', { id: '6' }],
  ])
})

const complaint = () => new ComplaintForm({ contentType: 'postPreview', backToParams: { post: { id: '7' } } })
const photo = { uri: '/a.png', name: 'a.png', type: 'image/png' }

// Each row names a change, the read that shows its outcome, and how to start it.
test.each<[string, string, (app: Application) => Promise<unknown>]>([
  ['a change that is looked for', 'getSpace', app => app.updateSpaceStatus('5', 'Open')],
  ['a change that has failed', 'getSpace', app => app.updateSpace('5', { name: 'Bakery' })],
  ['a new story', 'getHighlightsList', app => app.createHighlightStory('5', photo)],
  ['a repost', 'getPost', app => app.makeRepost('7', '5')],
  ['a complaint', 'getUserComplaints', () => complaint().send()],
])('what has become of %s is read also when its screen has closed', async (_, read, change) => {
  const { app, answers, screens, settle, repeated } = start()
  const changes = ['updateSpace', 'createSpaceHighlight', 'createRepost', 'createComplaint'] as const
  const reads = ['getHighlightsList', 'getPost', 'getUserComplaints'] as const
  for (const name of [...changes, ...reads]) answers[name] = failure()
  const readAgain = async () => (await repeated()).filter(([name]) => name === read).length
  // The change fails with the form on top, and the form is gone before the network returns. A read
  // that was kept for the form alone would be dropped here.
  screens.push('form')
  await change(app).catch(() => {})
  await settle()
  screens.pop()
  // Asked once and failed again, so it has to be remembered for the next round.
  expect(await readAgain()).toBe(1)
  Object.assign(answers, {
    getSpace: { id: '5' },
    getHighlightsList: [],
    getPost: { id: '7' },
    getUserComplaints: [],
  })
  expect(await readAgain()).toBe(1)
  expect(await readAgain()).toBe(0)
})

// Both questions fail with the same error, and only the outer operation is kept for it, since that
// one fills the list. Repeating `getUsersById` alone would fetch the people and leave the list
// empty.
test('a list whose second question got no answer is read again as a whole', async () => {
  const { app, model, answers, repeated } = start()
  const people = new CommentedUsersList(model, '1')
  answers.getEntityCommentedUsers = { commented_users: [{ user_id: '7' }] }
  answers.getUsersById = failure()
  await app.getEntityCommentedUsers(people).catch(() => {})
  answers.getUsersById = [{ id: '7', first_name: 'Ada' }]
  expect((await repeated()).map(([name]) => name)).toEqual(['getEntityCommentedUsers', 'getUsersById'])
  expect(people.list.map(({ id }) => id)).toEqual(['7'])
})

test('a closed screen is not filled any more, and one that is covered is', async () => {
  const { app, screens, repeated } = start()
  screens.push('page')
  await app.getSpace('5').catch(() => {})
  screens.push('page on the page')
  await app.getSpace('6').catch(() => {})
  // Closes the upper page. Space 6 was asked for there and is dropped, while space 5 belongs to
  // 'page', which is in the stack again as the top.
  screens.pop()
  expect(await repeated()).toEqual([['getSpace', { id: '5' }]])
})

test('what the screen below had asked for is read for that, though it failed under another one', async () => {
  const { app, screens, brandsList, repeated } = start()
  const read = app.getBrands(brandsList).catch(() => {})
  // The screen on top is noted in a microtask after the call. Without this pause 'page' would be
  // open by then, and the read would count as asked for by 'page' only.
  await Promise.resolve()
  screens.push('page')
  await read
  screens.pop()
  expect(await repeated()).toEqual([['getBrands', undefined]])
})

// Reports of a view are kept without any screen, so closing the player doesn't drop them.
test('that somebody has seen something is told later, whatever is open', async () => {
  const { app, answers, screens, repeated } = start()
  answers.setAdvertisingViewed = failure()
  screens.push('player')
  await app.setAdvertisingViewed('a').catch(() => {})
  screens.pop()
  expect(await repeated()).toEqual([['setAdvertisingViewed', { id: 'a' }]])
})

test('what was on its way when the network came back, and failed after that, is read at once', async () => {
  const { app, brandsList, answers, settle, repeated } = start()
  let fail: (error: Error) => void = () => {}
  answers.getBrands = () =>
    new Promise((_, reject) => {
      fail = reject
    })
  const read = app.getBrands(brandsList)
  // The network returns while the read is still pending, so there is nothing to repeat yet. The
  // return is counted, though, and the failure below finds that the count has changed since the
  // read began.
  expect(await repeated()).toEqual([])
  answers.getBrands = [{ id: '2' }]
  fail(failure())
  await read.catch(() => {})
  await settle()
  expect(brandsList.ids).toEqual(['2'])
})

// Works on the text of each function, so it finds only requests whose name is written as a literal
// in `call` or `ask`.
test('what may run twice has the services change nothing', () => {
  const codes = new Map(
    Object.values(families).flatMap(family =>
      Object.entries(family).map(([name, run]) => [name, String(run)] as const),
    ),
  )
  /** Also what it has other operations do. */
  const requestsOf = (name: string, before: readonly string[] = []): string[] => {
    const code = codes.get(name)
    // Names that are no operation end the search, and so do those already on the path, which keeps
    // operations that call each other from looping.
    if (!code || before.includes(name)) return []
    const own = [...code.matchAll(/\b(?:call|ask)\(\s*["'](\w+)/g)].map(([, request = '']) => request)
    const others = new Set([...code.matchAll(/this\.(\w+)/g)].map(([, other = '']) => other))
    return [...own, ...[...others].flatMap(other => requestsOf(other, [...before, name]))]
  }
  // The same pattern by which `MissedReads` decides what it may repeat for a screen.
  const reads = [...codes.keys()].filter(name => /^(get|load)[A-Z]/.test(name))
  const changes = reads.flatMap(name =>
    requestsOf(name)
      .filter(request => !/^(get|find|search|openChat$)/.test(request))
      .map(request => `${name} asks for ${request}`),
  )
  // Shows that the search does find requests, as an empty result would let the next check pass for
  // nothing.
  expect(requestsOf('loadSpaces')).toContain('searchSpaces')
  expect(changes).toEqual([])
})
