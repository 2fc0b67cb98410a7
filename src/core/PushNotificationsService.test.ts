/*
 * Delivers push messages to a started application in the three ways they can arrive, opened,
 * foreground and background, and checks what the user gets to see. For an opened message that is
 * the navigation history, for the others the notifications shown or the call that rings. The clock
 * is fake, so each test has to advance it before it looks at work that takes time. Whether
 * somebody is signed in depends on what `start` is given as left over from an earlier run.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { CallServiceController } from '../models/calls/CallServiceController'
import { grantDrawOverApps } from '../platform/drawOverApps/index.web'
import { deliver, shownNotifications } from '../platform/push/index.web'
import type { PushPayload } from '../platform/push/types'
import { setI18nConfig, strings } from '../translations'
import { bootstrapApplication, NEWCOMER, SIGNED_IN } from './bootstrappedForTests'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

const start = async (remains = SIGNED_IN) => {
  // A post takes 50 ms to come, so there is time for something else to happen in between; the
  // waits of 100 ms in the tests are long enough for it.
  const getPost = () => new Promise(resolve => setTimeout(() => resolve({ id: '1' }), 50))
  const started = await bootstrapApplication(remains, { getPost })
  started.model.setNavigationReady()
  await vi.advanceTimersByTimeAsync(100)
  // Drops what the start itself opened, so that only the effect of the message is left.
  started.history.length = 0
  return started
}
const requestChat = (type: string) => ({ channel: JSON.stringify({ type, id: '5' }) })

// The rows cover more than known screens: a missing or malformed id opens nothing, and neither do
// 'constructor' and 'toString', names that every plain object inherits and that a careless lookup
// would find. An empty message leads to 'Spaces', and a call opens no screen even if it names one.
test.each<{ payload: PushPayload; opens: string[] }>([
  { payload: { screen: 'FeedBack' }, opens: [] },
  { payload: { screen: 'FeedBack', complaint_id: '3' }, opens: ['ComplainScreen'] },
  { payload: { screen: 'SingleNews', repost_id: '1', post_id: '2' }, opens: ['SingleNews'] },
  { payload: { screen: 'SingleNews' }, opens: [] },
  { payload: { screen: 'SpaceSubscribersScreen', space_id: '1' }, opens: [] },
  { payload: { screen: 'PointsScreen', id: '4' }, opens: ['PointsScreen'] },
  { payload: { screen: 'ViewAdsNew' }, opens: ['Spaces'] },
  { payload: { screen: 'BottomBar' }, opens: [] },
  { payload: { screen: 'Home' }, opens: [] },
  { payload: { screen: 'SignInScreen' }, opens: [] },
  { payload: { screen: 'Payment', iframeUrl: 'https://elsewhere.test' }, opens: [] },
  { payload: { screen: 'CommentsScreen', post_id: '../users/me' }, opens: [] },
  { payload: { screen: 'constructor' }, opens: [] },
  { payload: requestChat('space_admins'), opens: ['SpaceAdministrationChatScreen'] },
  { payload: requestChat('toString'), opens: [] },
  { payload: { channel: '{' }, opens: [] },
  { payload: { type: 'direct', id: '9' }, opens: ['Channel'] },
  { payload: { type: 'weather', id: '9' }, opens: [] },
  { payload: {}, opens: ['Spaces'] },
  { payload: { callType: 'AUDIO', screen: 'PointsScreen' }, opens: [] },
])('an opened message $payload opens $opens', async ({ payload, opens }) => {
  const { screens } = await start()
  deliver(payload, 'opened')
  await vi.advanceTimersByTimeAsync(100)
  expect(screens()).toEqual(opens)
})

// The post is still loading when the second message opens its screen. Its answer arrives within
// the wait and must not navigate any more.
test('a post that comes late tears nobody away from what the next message opened', async () => {
  const { screens } = await start()
  deliver({ screen: 'SingleNews', post_id: '1' }, 'opened')
  deliver({ screen: 'PointsScreen' }, 'opened')
  await vi.advanceTimersByTimeAsync(100)
  expect(screens()).toEqual(['PointsScreen'])
})

test('a screen learns nothing from a message but which record is meant', async () => {
  const { history } = await start()
  deliver({ screen: 'PointsScreen', key: 'a', url: 'https://elsewhere.test' }, 'opened')
  await vi.advanceTimersByTimeAsync(100)
  // The second entry is what the screen was given: neither `key` nor `url` of the message gets
  // through.
  expect(history).toEqual([['PointsScreen', undefined]])
})

test('what an opened message leads to lies under no dialog, unless that has to be answered', async () => {
  const { app } = await start()
  const dialog = (canHide: boolean) => app.modal.show(() => null, { canHide })
  for (const canHide of [true, false]) {
    const entry = dialog(canHide)
    deliver({ screen: 'PointsScreen' }, 'opened')
    await vi.advanceTimersByTimeAsync(100)
    // A dialog that can be hidden is gone, and one that can't is still shown.
    expect(app.modal.isShown(entry)).toBe(!canHide)
  }
})

test.each([
  { who: 'somebody who has signed out', remains: {} },
  { who: 'a newcomer', remains: NEWCOMER },
])('a message for $who opens nothing', async ({ remains }) => {
  const { screens } = await start(remains)
  // Each of these opens a screen for a signed-in user, so an empty history is due to who is there
  // and not to the messages.
  for (const payload of [{ screen: 'PointsScreen' }, { type: 'direct', id: '9' }, {}])
    deliver(payload, 'opened')
  await vi.advanceTimersByTimeAsync(100)
  expect(screens()).toEqual([])
})

/**
 * Names a translated text by its key; the names to put into it come as a JSON array in a string.
 */
const loc = (key: string, names?: string): PushPayload => ({
  'gcm.notification.body_loc_key': key,
  'gcm.notification.body_loc_args': names,
})
const from = 'message.new.from'

// The name goes after the text in English and before it in Arabic, and before it also for a key
// such as 'common.chats'. Names that are an empty array or no JSON at all leave the text with a
// trailing space.
test.each<{ payload: PushPayload; language?: string; body: () => string }>([
  { payload: { body: 'Hello' }, body: () => 'Hello' },
  { payload: {}, body: () => '' },
  { payload: loc('common.chats'), body: () => strings('common.chats') },
  { payload: loc(from, '["Emma"]'), body: () => `${strings(from)} Emma` },
  { payload: loc(from, '["Emma"]'), language: 'ar', body: () => `Emma ${strings(from)}` },
  { payload: loc('common.chats', '["Emma"]'), body: () => `Emma ${strings('common.chats')}` },
  { payload: loc(from, '[]'), body: () => `${strings(from)} ` },
  { payload: loc(from, 'Emma'), body: () => `${strings(from)} ` },
])(
  'a message in the foreground, $payload, language $language',
  async ({ payload, language = 'en', body }) => {
    await start()
    // Set for each row, so the Arabic one doesn't change the language of those after it.
    setI18nConfig([language])
    deliver(payload, 'foreground')
    expect(shownNotifications().at(-1)).toEqual({ title: '', body: body(), data: payload })
  },
)

const call = { callType: 'AUDIO', uuid: 'a', initiatorId: '12', handle: 'Emma', message: 'is calling' }

test('a call in the foreground names its caller, until the call is over', async () => {
  const { model } = await start()
  deliver(call, 'foreground')
  // With fake timers `vi.waitFor` moves the clock on between its tries, so nothing else has to
  // advance it.
  await vi.waitFor(() =>
    expect(shownNotifications()).toContainEqual({ title: 'Emma', body: 'is calling', data: call }),
  )
  model.callServiceController.stopCall()
  expect(shownNotifications()).not.toContainEqual(expect.objectContaining({ title: 'Emma' }))
})

test('a call rings also in a process that has just been started for it', async () => {
  // Spied on the prototype, because the controller is made during the start and the spy has to be
  // there before it.
  const incomingCall = vi.spyOn(CallServiceController.prototype, 'onDummyCallListener')
  grantDrawOverApps(true)
  // Started without `start`, so the message comes before navigation is reported ready and before
  // any time has passed.
  await bootstrapApplication(SIGNED_IN)
  deliver(call, 'background')
  await vi.advanceTimersByTimeAsync(100)
  expect(incomingCall).toHaveBeenCalledOnce()
})

test('nobody reads the messages of somebody who has signed out', async () => {
  await start({})
  const before = shownNotifications().length
  // Tries both outcomes a call has for a signed-in user in the background: ringing with the
  // permission, a notification without it.
  for (const granted of [true, false]) {
    grantDrawOverApps(granted)
    for (const how of ['foreground', 'background'] as const) deliver(call, how)
    await vi.advanceTimersByTimeAsync(100)
  }
  expect(shownNotifications()).toHaveLength(before)
})

// A call either rings or is shown as a notification, depending on the permission. Other messages
// in the background do neither here.
test.each([
  { payload: call, granted: true, rings: true, shown: 0 },
  { payload: call, granted: false, rings: false, shown: 1 },
  { payload: { title: 'News' }, granted: true, rings: false, shown: 0 },
])('in the background, $payload with the permission $granted', async ({ payload, granted, rings, shown }) => {
  const incomingCall = vi.spyOn(CallServiceController.prototype, 'onDummyCallListener')
  await start()
  grantDrawOverApps(granted)
  const before = shownNotifications().length
  deliver(payload, 'background')
  await vi.advanceTimersByTimeAsync(100)
  // Compares the whole list of calls, so ringing twice would fail too. The caller's id arrives as
  // the text '12' and is passed on as a number.
  expect(incomingCall.mock.calls).toEqual(
    rings ? [[{ ID: 'a', initiatorID: 12, handle: 'Emma', callType: 'AUDIO' }]] : [],
  )
  expect(shownNotifications().length - before).toBe(shown)
})
