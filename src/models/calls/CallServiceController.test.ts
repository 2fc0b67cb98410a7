/*
 * Plays calls through from both ends and checks what the user sees, what the other side is told
 * and what stays in the history. start() gives each test an application of its own; its calls are
 * FakeCalls, either placed through call() or arriving through incoming(). `others` speaks for the
 * other side and `system` for the phone's own call screen, while `said` on a call records what the
 * application has told the other side. Time is pretended, so a limit can be checked just before
 * and just after it. A test has to end the calls it leaves running, since no media may be in use
 * after it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { callAudio } from '../../platform/callAudio'
import { calls } from '../../platform/calls'
import type { Call } from '../../platform/calls/types'
import { setConnectivity } from '../../platform/connectivity/index.web'
import { systemCalls } from '../../platform/systemCalls'
import { Space } from '../spaces/Space'
import { emma, FakeCall, media, others, start, system, wait } from './callsForTests'

/** The system takes a second to ask for the microphone. */
const askSlowly = (place: Awaited<ReturnType<typeof start>>['place']) => {
  // The implementation so far still makes the call, and only its permission is replaced. This
  // happens before the call is handed over, so the controller never sees the quick one.
  const create = place.getMockImplementation()
  place.mockImplementation((id, kind) => {
    const made = create?.(id, kind) as FakeCall
    made.allow = new Promise(allow => setTimeout(allow, 1000))
    return made
  })
}
beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  // Whatever a test did, nobody is listened to after it.
  expect(media.size).toBe(0)
  media.clear()
  vi.useRealTimers()
  vi.restoreAllMocks()
})

// One call from the first ring to the last word. The status follows the connection: words while it
// is being made, then the time since it was established.
test('a call that is placed, accepted and ended', async () => {
  const { controller, history, call, placed, snacksCtrl, sent } = await start()
  await call()
  expect(controller).toMatchObject({
    callIsProcessing: true,
    opponentName: 'Emma Lind',
    disableSafeArea: false,
  })
  expect(placed[0]?.ring).toHaveBeenCalledTimes(1)
  // Emma goes by two ids: '5' is the user who gets the notification, and 900 is the same person
  // for the calls.
  expect(sent.find(([name]) => name === 'sendCallNotification')?.[1]).toMatchObject({
    userIds: ['5'],
    callInfo: { uuid: 'placed0', opponentIds: [900], callType: 'AUDIO' },
  })
  const running = placed[0] as FakeCall
  others.accepted(running, false)
  expect(snacksCtrl.message).toBe('Emma Lind took the call')
  others.progress(running, 'connecting')
  expect(controller.callStatus).toBe('Connecting...')
  others.progress(running, 'connected')
  expect(controller.callStatus).toBe('Established')
  // 62 seconds after it was established, the status reads 01:02.
  await wait(62_000)
  expect(controller.callStatus).toBe('01:02')
  // The other side was in a tunnel, which is no second call.
  others.progress(running, 'disconnected')
  // Although it says so, the call is not over yet: the connection may come back, and the same call
  // then goes on.
  expect(controller.callStatus).toBe('Finished')
  others.progress(running, 'connecting')
  // The clock runs on while the line is lost. 62 seconds and these 3 make the 01:05 below, where a
  // second call would begin at zero.
  await wait(3000)
  expect([controller.callStatus, controller.isLost]).toEqual(['Connecting...', true])
  others.progress(running, 'connected')
  expect(controller.callStatus).toBe('01:05')
  running.end(() => others.stopped(running))
  expect(snacksCtrl.message).toBe('Emma Lind has stopped the call')
  // Nothing of the status may be left, or the next call would begin with it.
  expect(controller).toMatchObject({ hasCall: false, isActiveCall: false, callStatus: '' })
  expect(history.filteredData()).toMatchObject([
    { uuid: 'placed0', name: 'Emma Lind', isIncoming: false, isMissed: false },
  ])
})

// Three ways in which a placed call comes to nothing. In each the message begins with the name of
// the person called, and no call is left.
test.each([
  {
    how: 'declined',
    tell: (call: Call) => others.rejected(call, 'declined'),
    says: 'Declined the call request',
  },
  { how: 'busy', tell: (call: Call) => others.rejected(call, 'busy'), says: 'busy' },
  { how: 'unanswered', tell: (call: Call) => others.unanswered(call), says: 'didn’t answer' },
])('a call that is $how ends with a word about it', async ({ tell, says }) => {
  const { controller, call, placed, snacksCtrl } = await start()
  await call()
  const [first] = placed
  first?.end(() => tell(first))
  expect(snacksCtrl.message).toBe(`Emma Lind ${says}`)
  expect(controller.hasCall).toBe(false)
})

// The name takes three seconds and end is pressed after one. There is a call to end by then,
// although nobody has been rung.
test('end is pressed while the name is still loading: nobody is called', async () => {
  const { controller, call, place } = await start({
    getUsersById: () => new Promise(answer => setTimeout(() => answer([emma]), 3000)),
  })
  const calling = call()
  await wait(1000)
  expect(controller.hasCall).toBe(true)
  controller.stopCall()
  // Goes well past the moment at which the name arrives, so a call placed late would be noticed.
  await wait(5000)
  await calling
  expect(place).not.toHaveBeenCalled()
  expect(controller.hasCall).toBe(false)
})

// The call is made already when the user ends it, but its permission comes half a second later.
// That answer must not set it ringing.
test('end is pressed while the system asks for the microphone: it never rings', async () => {
  const { controller, call, placed, place } = await start()
  askSlowly(place)
  const calling = call()
  await wait(500)
  controller.stopCall()
  await wait(1000)
  await calling
  expect(placed[0]?.ring).not.toHaveBeenCalled()
})

// Muting comes at 500 ms and the permission at 1000 ms. What was chosen in between has to hold
// once the microphone is there.
test('whoever mutes while the system asks for the microphone is not heard', async () => {
  const { controller, call, placed, place } = await start()
  askSlowly(place)
  const calling = call()
  await wait(500)
  controller.setAudioMuteState(true)
  await wait(1000)
  await calling
  // Sound may be switched more than once while the call is set up. What counts is the last word on
  // it.
  expect(placed[0]?.mute.mock.calls.filter(([kind]) => kind === 'audio').at(-1)).toEqual(['audio', true])
  controller.stopCall()
})

// Sound has to be routed for a call before the tone is played, or the tone would come out where
// videos do. One list for all the spies shows the order across them.
test('whoever calls holds the phone to the ear before the first tone, and videos keep silent', async () => {
  const { call, placed, controller, model } = await start()
  const order: string[] = []
  vi.spyOn(callAudio, 'start').mockImplementation(media => void order.push(media))
  vi.spyOn(systemCalls, 'reportOutgoing').mockImplementation(() => void order.push('reported'))
  vi.spyOn(callAudio.dialing, 'play').mockImplementation(() => void order.push('tone'))
  vi.spyOn(systemCalls, 'reportConnected').mockImplementation(id => void order.push(id))
  // Switched on beforehand, so that the silence checked at the end can only come from the call.
  model.videoSoundCtrl.setSoundMuted(false)
  await call()
  expect(order).toEqual(['audio', 'reported', 'tone'])
  // The second argument says whether it was accepted on another device of the user. Here it is
  // false: the other person took the call.
  others.accepted(placed[0] as Call, false)
  expect(order.at(-1)).toBe('placed0')
  expect(model.videoSoundCtrl.soundMuted).toBe(true)
  controller.stopCall()
})

test('two taps place one call', async () => {
  const { call, placed, snacksCtrl, controller } = await start()
  // Both begin before either has finished, so the first has to claim the place for a call before
  // it waits for anything.
  await Promise.all([call(), call()])
  expect(placed).toHaveLength(1)
  expect(snacksCtrl.message).toBe('You already have an active call')
  controller.stopCall()
})

// A refusal weighs differently on the two sides. A call that is placed cannot go on without a
// microphone, but one that comes in can ring on, and the user may allow it and accept again.
test('a refused microphone ends the call that is placed, and leaves the one that comes in', async () => {
  const { controller, call, place, incoming, snacksCtrl, history } = await start()
  const refuse = () => {
    const refusal = Promise.reject(new Error('NotAllowedError'))
    // Keeps the refusal from being reported as unhandled before the controller waits for it. The
    // promise that is returned is still the rejected one.
    refusal.catch(() => {})
    return refusal
  }
  place.mockImplementation(() => Object.assign(new FakeCall('placed'), { allow: refuse() }))
  await call()
  expect(snacksCtrl.message).toContain('microphone')
  expect(controller.hasCall).toBe(false)

  const ringing = incoming('in')
  await wait()
  ringing.allow = refuse()
  await controller.acceptCall()
  expect(ringing.accept).not.toHaveBeenCalled()
  // It still rings and still counts as missed, since nothing has been accepted.
  expect(controller.isPresentIncomingCallModal).toBe(true)
  expect(history.get('in')?.isMissed).toBe(true)

  ringing.allow = Promise.resolve()
  await controller.acceptCall()
  expect(ringing.accept).toHaveBeenCalledTimes(1)
  // The complaint about the microphone is gone once the second try succeeds.
  expect(snacksCtrl.message).toBe('')
  expect(history.get('in')?.isMissed).toBe(false)
  controller.stopCall()
})

test.each([
  { lost: 'network', says: 'Internet' },
  { lost: 'line', says: 'the server' },
])('without a $lost the call ends with a message', async ({ lost, says }) => {
  const { controller, call, place, snacksCtrl } = await start()
  // Placing fails in both cases. Whether the phone is offline decides which message is shown: the
  // one about the Internet or the one about the server.
  setConnectivity({ type: 'wifi', reachable: lost !== 'network' })
  place.mockImplementation(() => {
    throw new Error('No line')
  })
  await call()
  expect(snacksCtrl.message).toContain(says)
  expect(controller.hasCall).toBe(false)
})

// Signing in takes 500 ms. Nothing is placed after 400, and one call is after the full 500,
// without the user having to try again.
test('a call that is placed while the line comes back waits for it', async () => {
  const { controller, call, place, model } = await start()
  vi.spyOn(calls, 'signIn').mockImplementation(() => new Promise(done => setTimeout(done, 500)))
  model.connectyCubeAuthController.setConnected(false)
  const calling = call()
  await wait(400)
  expect(place).not.toHaveBeenCalled()
  await wait(100)
  await calling
  expect(place).toHaveBeenCalledTimes(1)
  controller.stopCall()
})

// Opening a notification shows the call's screen while there is a call. Afterwards the list of
// screens has to stay as long as it was, since an old notification may still be tapped.
test('a notification leads back to the call that runs, and nowhere after its end', async () => {
  const { controller, call, screens } = await start()
  await call()
  expect(screens()).not.toContain('VideoScreen')
  system.opened()
  expect(screens().at(-1)).toBe('VideoScreen')
  controller.stopCall()
  const after = screens().length
  system.opened()
  expect(screens()).toHaveLength(after)
})

test('a second caller is told that the user is busy, and the running call goes on', async () => {
  const { controller, incoming, history } = await start()
  const first = incoming('first')
  await wait()
  await controller.acceptCall()
  // With the stream of the other side the first call is really under way, so it is not replaced by
  // the next caller.
  others.stream(first, {} as MediaStream)
  const second = incoming('second', 'Daniel')
  // The second caller hears one word and never gets to ring here. Hanging up on the first would
  // end a conversation.
  expect(second.said).toEqual(['busy'])
  // Whatever the second one does afterwards concerns nobody.
  others.stopped(second)
  others.unanswered(second)
  others.progress(second, 'failed')
  await wait()
  expect(controller).toMatchObject({ isActiveCall: true, opponentName: 'Emma Lind' })
  expect(first.isOver).toBe(false)
  expect(history.has('second')).toBe(false)
  controller.stopCall()
  // A call that has been accepted is hung up. One that still rings is rejected instead, as another
  // test below shows.
  expect(first.said).toEqual(['hangUp'])
})

// In these three states the old call carries no conversation, so a new ring from the same person
// means that they have begun again. The old one is hung up, and the new one rings without anything
// having been said to it.
test.each([{ state: 'unanswered' }, { state: 'connecting' }, { state: 'disconnected' }] as const)(
  'the other side of a call that is $state rings anew',
  async ({ state }) => {
    const { controller, incoming } = await start()
    const first = incoming('first')
    await wait()
    if (state !== 'unanswered') {
      await controller.acceptCall()
      others.stream(first, {} as MediaStream)
      others.progress(first, state)
    }
    const second = incoming('second')
    expect([first.said, second.said]).toEqual([['hangUp'], []])
    expect(controller.isPresentIncomingCallModal).toBe(true)
    controller.stopCall()
  },
)

// While the two are connected, a new ring is dropped without a word, and the conversation goes on.
// Once the connection is lost, the same ring replaces it.
test('whoever is talked to and rings anew is heard as soon as the call before is seen to be lost', async () => {
  const { controller, incoming } = await start()
  const first = incoming('first')
  await wait()
  await controller.acceptCall()
  others.stream(first, {} as MediaStream)
  others.progress(first, 'connected')
  // A ring from before may also have been on its way until now, and breaks nothing off.
  const early = incoming('second')
  expect([first.isOver, early.isOver, early.said]).toEqual([false, true, []])
  others.progress(first, 'disconnected')
  // The same id as the ring that was dropped. Having dropped it once must not keep it from ringing
  // now.
  const later = incoming('second')
  expect([first.isOver, later.isOver]).toEqual([true, false])
  expect(controller.isPresentIncomingCallModal).toBe(true)
  controller.stopCall()
})

// Two taps must not answer twice, and a permission that arrives late must not answer a call that
// is gone.
test('accepting twice answers once, and a caller who has hung up meanwhile is not answered', async () => {
  const { controller, incoming, screens } = await start()
  const first = incoming('first')
  await Promise.all([controller.acceptCall(), controller.acceptCall()])
  expect(first.accept).toHaveBeenCalledTimes(1)
  expect(screens().at(-1)).toBe('VideoScreen')
  controller.stopCall()

  const second = incoming('second')
  second.allow = new Promise(allow => setTimeout(allow, 1000))
  const accepting = controller.acceptCall()
  // The caller hangs up while the permission is still open. When it is given after a second, the
  // controller has to look again whether there is a call.
  second.end(() => others.stopped(second))
  await wait(1000)
  await accepting
  expect(second.accept).not.toHaveBeenCalled()
  expect(controller.hasCall).toBe(false)
})

// Answering elsewhere means that the user has not missed it. Declining elsewhere leaves it marked
// as missed and needs no message, since the user did that themselves.
test.each([
  {
    how: 'accepted',
    tell: (call: Call) => others.accepted(call, true),
    says: 'You already have an active call',
    isMissed: false,
  },
  { how: 'declined', tell: (call: Call) => others.rejected(call, 'elsewhere'), says: '', isMissed: true },
])('a call that is $how on another device stops ringing here', async ({ tell, says, isMissed }) => {
  const { controller, incoming, snacksCtrl, history } = await start()
  const ringing = incoming('in')
  await wait()
  ringing.end(() => tell(ringing))
  expect(controller).toMatchObject({ isPresentIncomingCallModal: false, hasCall: false })
  expect(snacksCtrl.message).toBe(says)
  expect(history.get('in')).toMatchObject({ isMissed })
})

test('a call that was declined here and answered on another device was not missed', async () => {
  const { controller, incoming, snacksCtrl, history } = await start()
  const ringing = incoming('in')
  await wait()
  controller.rejectCall()
  // This arrives when no call is left here. It must still correct the history, but say nothing to
  // a user who has declined on this phone.
  others.accepted(ringing, true)
  expect(history.get('in')).toMatchObject({ isMissed: false })
  expect(snacksCtrl.message).toBe('')
})

// The push may come before its call, or without one. The screen waits ten seconds: after 9.9 it
// still rings, after 10.1 it is gone.
test('a push without a call hides after ten seconds and leaves one missed call with its name', async () => {
  const { controller, history, app } = await start()
  const payload = { callType: 'VIDEO', uuid: 'a', initiatorId: '900', handle: 'Emma' }
  await app.processNotification(payload)
  // The name comes from the push at first. The history has the full one later, when the caller has
  // been looked up.
  expect(controller).toMatchObject({
    isPresentIncomingCallModal: true,
    isWaitingRealSession: true,
    opponentName: 'Emma',
    callType: 'VIDEO',
  })
  await wait(9900)
  expect(controller.isPresentIncomingCallModal).toBe(true)
  await wait(200)
  expect(controller).toMatchObject({ isPresentIncomingCallModal: false, isWaitingRealSession: false })
  expect(history.filteredData()).toMatchObject([{ uuid: 'a', name: 'Emma Lind', isMissed: true }])
  // The same message once more, now that the call is over.
  await app.processNotification(payload)
  expect(controller.isPresentIncomingCallModal).toBe(false)
})

// The ten seconds count from the new connection, not from the push. 17 seconds after the push it
// still waits, but 10.1 seconds after connecting it gives up.
test('a call that has started the application may take its time from when the line is open', async () => {
  const { controller, app, model } = await start()
  await app.processNotification({ callType: 'AUDIO', uuid: 'a', initiatorId: '900', handle: 'Emma' })
  await wait(8000)
  // Without this there would be a line already, and connecting would have nothing to do.
  model.connectyCubeAuthController.setConnected(false)
  await model.connectyCubeAuthController.connect()
  await wait(9000)
  expect(controller.isWaitingRealSession).toBe(true)
  await wait(1100)
  expect(controller.isWaitingRealSession).toBe(false)
})

// The push comes first, its call after two seconds and the name after three. The late name may
// change who is shown, but not turn an answered call into a missed one.
test('the call takes over from its announcement, and is not missed when its caller is known late', async () => {
  const { controller, history, incoming, app } = await start({
    getUsersById: () => new Promise(answer => setTimeout(() => answer([emma]), 3000)),
  })
  await app.processNotification({ callType: 'AUDIO', uuid: 'a', initiatorId: '900', handle: 'Emma' })
  await wait(2000)
  const call = incoming('a')
  expect(controller.isWaitingRealSession).toBe(false)
  await controller.acceptCall()
  // Longer than the ten seconds that a push waits for its call. That limit must no longer apply
  // once the call is there.
  await wait(20_000)
  expect(call.isOver).toBe(false)
  expect(controller.opponentName).toBe('Emma Lind')
  expect(history.filteredData()).toMatchObject([{ uuid: 'a', isMissed: false }])
  controller.stopCall()
})

// The first caller's name is still on its way when the second call rings. Its answer may only go
// to the call it was asked for.
test('nobody sees the last caller, whose name comes late', async () => {
  const { controller, incoming } = await start({
    getUsersById: () => new Promise(answer => setTimeout(() => answer([emma]), 3000)),
  })
  const first = incoming('first', 'Emma')
  await wait(1000)
  controller.rejectCall()
  expect(first.said).toEqual(['reject'])
  // The second caller cannot be looked up, so nothing would cover the wrong name if the late
  // answer put it there.
  vi.mocked(calls.findUser).mockRejectedValue(new Error('offline'))
  incoming('second', 'Daniel')
  await wait(5000)
  expect(controller).toMatchObject({ opponentName: 'Daniel', opponentAvatar: '' })
  controller.rejectCall()
})

// A failed lookup must not cost the entry. It is kept under the name that the call brought, and
// its id also stops a late push from ringing.
test('a call whose caller nobody could look up is in the history, and does not ring again', async () => {
  const { controller, history, incoming, app, model } = await start()
  vi.mocked(calls.findUser).mockRejectedValue(new Error('offline'))
  const call = incoming('a', 'Emma')
  await wait()
  call.end(() => others.stopped(call))
  await app.processNotification({ callType: 'AUDIO', uuid: 'a', initiatorId: '900', handle: 'Emma' })
  expect(controller.isPresentIncomingCallModal).toBe(false)
  expect(history.filteredData()).toMatchObject([{ uuid: 'a', name: 'Emma', isMissed: true }])

  // There is a network again.
  vi.mocked(calls.findUser).mockResolvedValue({ id: 900, externalId: '5', name: 'Emma' })
  // Coming back online makes up for the lookup. The entry gets its full name and user, and stays
  // missed.
  model.connectyCubeAuthController.setConnected(false)
  await model.connectyCubeAuthController.connect()
  await wait()
  expect(history.filteredData()).toMatchObject([
    { uuid: 'a', name: 'Emma Lind', userId: '5', isMissed: true },
  ])
})

// Neither account gives a name, so the empty ones must not overwrite 'Emma'. The user id is still
// worth keeping, for it leads to the caller.
test('a caller whose account has no name is called as they called', async () => {
  const { controller, history, incoming } = await start({ getUsersById: [{ id: '5' }] })
  vi.mocked(calls.findUser).mockResolvedValue({ id: 900, externalId: '5', name: '' })
  incoming('a', 'Emma')
  await wait()
  controller.rejectCall()
  expect(history.filteredData()).toMatchObject([{ name: 'Emma', userId: '5', isMissed: true }])
})

// Without a first name, the name of the business stands in for the person. It is the same in the
// other direction: the ring carries the name of the user's own business.
test('whoever has signed up as a business calls and is called by its name', async () => {
  const business = { id: '5', first_name: '', profile_space: { id: '50', name: 'Lantern Coffee' } }
  const { controller, incoming, call, placed, model } = await start({ getUsersById: [business] })
  incoming('a', '')
  await wait()
  expect(controller.opponentName).toBe('Lantern Coffee')
  controller.rejectCall()
  model.profile.setSpace(new Space({ id: '70', name: 'Atelier Nord' }))
  await call()
  expect(placed[0]?.ring).toHaveBeenCalledWith('Atelier Nord')
  controller.stopCall()
})

// Signs out while the caller is still being looked up, so the answer arrives with nobody signed
// in. Whatever it brings must not make a new entry.
test('nothing of a call comes back to the next user of the phone, nor to nobody', async () => {
  const { history, incoming, app, model } = await start()
  const reportEnded = vi.spyOn(systemCalls, 'reportEnded')
  const setReachable = vi.spyOn(systemCalls, 'setReachable')
  incoming('a')
  app.logout()
  expect(setReachable).toHaveBeenLastCalledWith(false)
  // The phone may show a call that was announced before signing out. Without a user it is ended at
  // once instead of ringing on.
  system.displayed({ id: 'b', handle: '900', name: 'Emma', hasVideo: false })
  expect(reportEnded).toHaveBeenLastCalledWith('b')

  model.session.setTokens({ access_token: 'other' })
  expect(setReachable).toHaveBeenLastCalledWith(true)
  // Long enough for late answers and for the time limit of a call. The history is still empty for
  // the next user.
  await wait(20_000)
  expect(history.serialize()).toEqual([])
})

// Signing out hangs up a running call and clears the name shown with it. The next user's call must
// then go out under their own name, not under one kept from before.
test('signing out ends the call, and the next user has none of it', async () => {
  const { controller, incoming, history, app, call, placed, model } = await start()
  const running = incoming('in')
  await controller.acceptCall()
  others.stream(running, {} as MediaStream)
  app.logout()
  expect(running.said).toEqual(['hangUp'])
  await wait(20_000)
  expect(controller).toMatchObject({ hasCall: false, opponentName: '', opponentAvatar: '' })
  expect(history.serialize()).toEqual([])

  model.session.setTokens({ access_token: 'other' })
  model.profile.setFromApi({ id: '9', first_name: 'Daniel', last_name: 'Moreau' })
  await wait()
  await call()
  expect(placed[0]?.ring).toHaveBeenCalledWith('Daniel Moreau')
  controller.stopCall()
})

// Three things are needed before the call is accepted: the user's answer, the call itself and the
// sound that the system hands over. They may come in any of these orders.
test.each([
  ['answer', 'call', 'audio'],
  ['answer', 'audio', 'call'],
  ['call', 'answer', 'audio'],
  ['audio', 'call', 'answer'],
])("answered on the system's screen: %s, %s, %s", async (...order) => {
  const { controller, incoming, history } = await start()
  const reportAnswered = vi.spyOn(systemCalls, 'reportAnswered')
  system.displayed({ id: 'a', handle: '900', name: 'Emma', hasVideo: false })
  let call: FakeCall | undefined
  const steps: Record<string, () => void> = {
    answer: () => system.answered({ id: 'a' }),
    audio: () => system.audioReady({ isReady: true }),
    call: () => {
      call = incoming('a')
    },
  }
  for (const step of order) {
    // Checked before every step, so accepting after only one or two of the three would fail here.
    // Until the call has arrived there is nothing to look at, which counts as not accepted.
    expect(call?.accept.mock.calls ?? []).toEqual([])
    steps[step]?.()
    await wait(100)
  }
  expect(call?.accept).toHaveBeenCalledTimes(1)
  // The system knows of the answer, as it was given on its own screen. Reporting it back would be
  // a second answer.
  expect(reportAnswered).not.toHaveBeenCalled()
  expect(history.get('a')?.isMissed).toBe(false)
  system.ended({ id: 'a', handle: '900' })
  expect(controller.hasCall).toBe(false)
})

// The call is known from the system's screen alone, so there is no object on which to decline it.
// The caller is told by the call's id and their number, '901' turned into 901. The running call
// has another id and is left alone.
test("ended on the system's screen before it has arrived: the caller hears of it, and a running call goes on", async () => {
  const { controller, incoming } = await start()
  const rejectUnseen = vi.spyOn(calls, 'rejectUnseen').mockResolvedValue()
  const running = incoming('running')
  await controller.acceptCall()
  system.displayed({ id: 'b', handle: '901', name: 'Daniel', hasVideo: false })
  system.ended({ id: 'b', handle: '901' })
  expect(rejectUnseen).toHaveBeenCalledWith('b', 901)
  expect(running.isOver).toBe(false)
  controller.stopCall()
})

// The system may show its screen after the application has dealt with the call. It is then ended
// there, unless that call is still ringing here.
test("the system's screen does not ring on for a call that is over, or whose caller was told of another", async () => {
  const { controller, incoming } = await start()
  const reportEnded = vi.spyOn(systemCalls, 'reportEnded')
  const late = (id: string) => {
    // Forgets earlier reports, so that the result holds just those that this screen has caused.
    reportEnded.mockClear()
    system.displayed({ id, handle: '900', name: 'Emma', hasVideo: false })
    return reportEnded.mock.calls
  }
  const short = incoming('short')
  await wait()
  short.end(() => others.stopped(short))
  expect(late('short')).toEqual([['short']])

  incoming('running')
  expect(late('running')).toEqual([])
  await controller.acceptCall()
  incoming('second', 'Daniel')
  // Daniel was told that the user is busy, so his screen must go. The running call stays the
  // current one.
  expect(late('second')).toEqual([['second']])
  expect(controller.session?.id).toBe('running')
  controller.stopCall()
})

// Two sides have to hear of the end although the call never arrived: the system, whose screen
// would otherwise stay, and the caller, who would go on ringing.
test("answered on the system's screen and ended in the application before it has arrived: nobody rings on", async () => {
  const { controller } = await start()
  const reportEnded = vi.spyOn(systemCalls, 'reportEnded')
  const rejectUnseen = vi.spyOn(calls, 'rejectUnseen').mockResolvedValue()
  system.displayed({ id: 'a', handle: '900', name: 'Emma', hasVideo: false })
  system.answered({ id: 'a' })
  controller.stopCall()
  expect(reportEnded).toHaveBeenCalledWith('a')
  expect(rejectUnseen).toHaveBeenCalledWith('a', 900)
  expect(controller.hasCall).toBe(false)
})

// What was said about the last call disappears as soon as the next one rings. An open dialog is
// closed on accepting, because it would cover the call.
test('the next call says nothing of the last one, and nothing lies over it', async () => {
  const { controller, incoming, snacksCtrl, app } = await start()
  const first = incoming('first')
  first.end(() => others.stopped(first))
  expect(snacksCtrl.message).toContain('has stopped the call')
  incoming('second')
  expect(snacksCtrl.visible).toBe(false)
  app.modal.show(() => null)
  await controller.acceptCall()
  expect(app.modal.isVisible).toBe(false)
  controller.stopCall()
})
