import { afterEach, expect, test, vi } from 'vitest'
import { callDevice } from './callDevice'
import { PeerCall } from './PeerCall'
import type { Signal } from './signals'
import type { CallsListeners } from './types'

afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
})

/** A connection that agrees to everything. */
const playPeer = () => {
  const peer = {
    connectionState: 'new',
    signalingState: 'stable',
    localDescription: { sdp: 'mine' },
    setLocalDescription: async () => {},
    setRemoteDescription: async () => {},
    createOffer: async () => ({}),
    close: () => {},
    // `PeerCall.connect` puts its own handler here, so a test reports a change by setting
    // `connectionState` and then calling this.
    onconnectionstatechange: () => {},
  }
  // Each call made after this gets the same object, and the one that connected last owns its
  // handler.
  vi.spyOn(callDevice, 'connect').mockReturnValue(peer as unknown as RTCPeerConnection)
  return peer
}

const createCall = (more = {}) => {
  const said: Signal['type'][] = []
  const listeners = {
    accepted: vi.fn(),
    rejected: vi.fn(),
    progress: vi.fn(),
    closed: vi.fn(),
    unanswered: vi.fn(),
  } as unknown as CallsListeners
  const options = { id: 'a', media: 'audio' as const, initiatorId: 1, calledId: 2, iceServers: [], listeners }
  // `more` comes last, so that a test can replace the listeners as well as add an offer.
  const call = new PeerCall({ ...options, say: ({ type }) => said.push(type), ...more })
  const signal = (type: Signal['type']): Signal => ({
    type,
    callId: 'a',
    media: 'audio',
    callerId: 1,
    opponentId: 2,
    sdp: 'theirs',
  })
  const hear = (type: Signal['type']) => call.hear(signal(type))
  const hearOwn = (type: Signal['type']) => call.hearOwn(signal(type))
  return { call, said, hear, hearOwn }
}

test('whoever has missed the answer or the end of a call hears it again when going on', async () => {
  playPeer()
  for (const [answer, words] of [
    ['accept', ['accept', 'accept']],
    ['reject', ['reject', 'reject']],
  ] as const) {
    const called = createCall({ offer: 'theirs' })
    await called.call[answer]()
    // A caller who still rings has missed the answer, so it is said again: from the agreed call
    // after `accept`, from its last word after `reject`.
    called.hear('call')
    expect(called.said).toEqual(words)
    called.call.hangUp()
  }
  const caller = createCall()
  await caller.call.ring('Emma')
  caller.call.hangUp()
  // Only `accept` shows that the other side believes in the call, so it alone brings the second
  // `hangUp`. The other two get no reply.
  for (const type of ['accept', 'hangUp', 'reject'] as const) caller.hear(type)
  expect(caller.said).toEqual(['call', 'hangUp', 'hangUp'])
})

test('a call rings as long as its caller is heard', () => {
  vi.useFakeTimers()
  const { call, said, hear } = createCall({ offer: 'theirs' })
  // Each ring restarts the 15 seconds of silence, so gaps of 10 do no harm. The end comes after 40
  // + 15 = 55 seconds, before the 60 after which the call would end anyway.
  for (let i = 0; i < 4; i++) {
    vi.advanceTimersByTime(10_000)
    hear('call')
  }
  expect(call.isOver).toBe(false)
  vi.advanceTimersByTime(15_000)
  expect([call.isOver, call.hasFaded, said]).toEqual([true, true, []])
})

test.each([
  { name: 'for good', back: false },
  { name: 'for a while', back: true },
])('the other side is lost $name', async ({ back }) => {
  vi.useFakeTimers()
  const peer = playPeer()
  const { call } = createCall()
  await call.ring('Emma')
  const turn = (state: RTCPeerConnectionState) => {
    peer.connectionState = state
    peer.onconnectionstatechange()
  }
  turn('connected')
  // The 30 seconds count from here. `failed` comes at 20 and does not start them anew, so 10 more
  // end the call unless `connected` has cleared the timer.
  turn('disconnected')
  vi.advanceTimersByTime(20_000)
  turn('failed')
  if (back) turn('connected')
  vi.advanceTimersByTime(10_000)
  expect(call.isOver).toBe(!back)
  call.hangUp()
})

test('whoever has gone by the time of the answer is not waited for without an end', async () => {
  vi.useFakeTimers()
  playPeer()
  const { call, said } = createCall({ offer: 'theirs' })
  await call.accept()
  // Accepting starts the same 30 seconds as a loss does, and only a connection stops them.
  vi.advanceTimersByTime(30_000)
  expect([call.isOver, said]).toEqual([true, ['accept', 'hangUp']])
})

test('whoever answers on one phone after declining on another is not left connecting', async () => {
  playPeer()
  const { call, said, hear } = createCall()
  await call.ring('Emma')
  // This ends the call without a word, but leaves `hangUp` as the reply to an answer that arrives
  // later.
  hear('reject')
  hear('accept')
  expect([call.isOver, said]).toEqual([true, ['call', 'hangUp']])
})

test('whoever declines on one phone hears that another one of theirs has answered', () => {
  const accepted = vi.fn()
  // `closed` has to be there too, because every end of a call tells it.
  const { call, hearOwn } = createCall({ offer: 'theirs', listeners: { accepted, closed: vi.fn() } })
  call.reject()
  hearOwn('accept')
  expect(accepted).toHaveBeenCalledWith(call, true)
})

test('a second phone of whoever has answered, which heard of it late, does not end the call', async () => {
  const peer = playPeer()
  const caller = createCall()
  await caller.call.ring('Emma')
  caller.hear('accept')
  // `takeAnswer` marks the call as agreed before it first waits, so the refusal is ignored even
  // though nothing is awaited in between.
  caller.hear('reject')
  expect(caller.call.isOver).toBe(false)
  caller.call.hangUp()

  // The order of the rounds matters, as they share one peer that keeps its state. With the
  // connected round first, the next call would take itself for connected when the other device
  // answers, and would say `hangUp`.
  for (const { isHeard, words } of [
    { isHeard: false, words: ['accept'] },
    { isHeard: true, words: ['accept', 'hangUp'] },
  ]) {
    const { call, said, hearOwn } = createCall({ offer: 'theirs' })
    await call.accept()
    hearOwn('accept')
    peer.connectionState = isHeard ? 'connected' : 'connecting'
    peer.onconnectionstatechange()
    call.hangUp()
    expect(said).toEqual(words)
  }
})

test('the cameras still change places after a press too many', async () => {
  const open = (deviceId: string) => ({ enabled: true, getSettings: () => ({ deviceId }), stop: () => {} })
  type Camera = ReturnType<typeof open>
  const streamOf = (camera: Camera) => {
    const cameras = new Set([camera])
    const getTracks = () => [...cameras]
    return {
      getTracks,
      getVideoTracks: getTracks,
      addTrack: (track: Camera) => cameras.add(track),
      removeTrack: (track: Camera) => cameras.delete(track),
    }
  }
  vi.stubGlobal('navigator', {
    mediaDevices: {
      enumerateDevices: async () => ['front', 'back'].map(deviceId => ({ kind: 'videoinput', deviceId })),
      // The first request has `video: true`, which names no device and so opens the front camera.
      // Later ones name theirs.
      getUserMedia: async ({ video }: { video: { deviceId?: { exact: string } } }) =>
        streamOf(open(video.deviceId?.exact ?? 'front')),
    },
  })
  const sender = {
    track: open('none'),
    async replaceTrack(track: Camera) {
      sender.track = track
    },
  }
  // Adding a track puts it into the only sender, where the switch then looks for the current
  // camera.
  Object.assign(playPeer(), { getSenders: () => [sender], addTrack: sender.replaceTrack })
  const { call } = createCall({ media: 'video' })
  // Has to come before `ring`, which connects with the tracks that are there by then.
  await call.getMedia()
  await call.ring('Emma')
  const sent = () => sender.track.getSettings().deviceId
  // Both presses share one switch, from front to back. The next press wraps round to the front.
  await Promise.all([call.switchCamera(), call.switchCamera()])
  expect(sent()).toBe('back')
  await call.switchCamera()
  expect(sent()).toBe('front')
  call.hangUp()
})
