import { afterEach, expect, test, vi } from 'vitest'
import { callDevice } from './callDevice'
import { PeerCall } from './PeerCall'
import type { CallsListeners } from './types'

afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test.each([
  { name: 'for good', back: false },
  { name: 'for a while', back: true },
])('the other side is lost $name', async ({ back }) => {
  vi.useFakeTimers()
  const peer = {
    connectionState: 'new',
    signalingState: 'stable',
    setLocalDescription: async () => {},
    createOffer: async () => ({}),
    close: () => {},
    onconnectionstatechange: () => {},
  }
  vi.spyOn(callDevice, 'connect').mockReturnValue(peer as unknown as RTCPeerConnection)
  const listeners = { progress: vi.fn(), closed: vi.fn() } as unknown as CallsListeners
  const options = {
    id: 'a',
    media: 'audio' as const,
    initiatorId: 1,
    calledId: 2,
    iceServers: [],
    say: vi.fn(),
    listeners,
  }
  const call = new PeerCall(options)
  await call.ring('Emma')
  const turn = (state: RTCPeerConnectionState) => {
    peer.connectionState = state
    peer.onconnectionstatechange()
  }
  turn('connected')
  turn('disconnected')
  vi.advanceTimersByTime(20_000)
  turn('failed')
  if (back) turn('connected')
  vi.advanceTimersByTime(10_000)
  expect(call.isOver).toBe(!back)
  call.hangUp()
})
