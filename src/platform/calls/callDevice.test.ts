/*
 * Checks that `openMedia` hands over a stream only when it holds every kind of track the call
 * needs, and otherwise releases it and fails. `allow` decides which tracks the mocked library
 * gives out.
 */
import { expect, test, vi } from 'vitest'
import { callDevice } from './callDevice.ts'

/**
 * Vitest lifts `vi.mock` above the imports, so the mock that its factory uses has to be hoisted
 * too.
 */
const { getUserMedia } = vi.hoisted(() => ({ getUserMedia: vi.fn() }))
// Empty will do, since `uuid` is read only when a call id is made.
vi.mock('expo', () => ({}))
vi.mock('react-native-webrtc', () => ({ mediaDevices: { getUserMedia } }))

/** The library hands out what the user allows, and keeps it on until it is released. */
const allow = (...kinds: string[]) => {
  const tracks = kinds.map(kind => ({ kind, stop: vi.fn() }))
  const of = (wanted: string) => tracks.filter(({ kind }) => kind === wanted)
  const stream = {
    getTracks: () => tracks,
    getAudioTracks: () => of('audio'),
    getVideoTracks: () => of('video'),
    release: vi.fn(),
  }
  // Resolves whatever was asked for, as a partly granted request does.
  getUserMedia.mockResolvedValue(stream)
  return stream
}

test.each([
  { media: 'video', allowed: ['audio'] },
  { media: 'video', allowed: ['video'] },
] as const)('a $media call with only $allowed allowed is refused, and nothing stays on', async given => {
  const stream = allow(...given.allowed)
  await expect(callDevice.openMedia(given.media)).rejects.toThrow('missing')
  expect(stream.release).toHaveBeenCalled()
})

test.each([
  { media: 'audio', allowed: ['audio'] },
  { media: 'video', allowed: ['audio', 'video'] },
] as const)('a $media call gets all that it needs', async ({ media, allowed }) => {
  const stream = allow(...allowed)
  expect(await callDevice.openMedia(media)).toBe(stream)
  expect(stream.release).not.toHaveBeenCalled()
})
