/*
 * Runs the JSON state store against the platform's file functions, which are spied on where a test
 * needs them slow, failing or closed. The cases cover three promises: writes of one file keep
 * their order, unreadable content is moved aside rather than lost, and a phone that is still
 * locked is waited for instead of being taken for damage. The application is started before each
 * test, and afterwards the app state, spies and clock are put back, because those outlive a test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { readSecrets } from '../models/account/secrets'
import { setAppState } from '../platform/appState/index.web'
import { credentials } from '../platform/credentials'
import { files } from '../platform/files'
import { startApplication } from './applicationForTests'
import { Fs } from './Fs'

beforeEach(() => void startApplication())
afterEach(() => {
  setAppState('active')
  vi.restoreAllMocks()
  vi.useRealTimers()
})

// Each write is quicker than the one before, 10, 5 and about 3.3 ms, so without a queue the last
// would finish first.
test('the last of overlapping writes wins, also after one that failed', async () => {
  const started: string[] = []
  const write = vi.spyOn(files, 'write').mockImplementation(async (_path, content) => {
    started.push(content)
    await new Promise(done => setTimeout(done, 10 / started.length))
    if (content === '1') throw new Error('The disk is full')
  })
  const fs = new Fs()
  const results = [1, 2, 3].map(value => fs.saveJsonFile('/data/state.json', value))
  // The platform write is called from a promise callback, so right after the three calls not all
  // of them can have started.
  expect(write).not.toHaveBeenCalledTimes(3)
  expect(await Promise.allSettled(results)).toMatchObject([{ status: 'rejected' }, {}, {}])
  expect(started).toEqual(['1', '2', '3'])
})

test.each([
  { content: undefined, loaded: undefined, aside: undefined },
  { content: '{"a":1}', loaded: { a: 1 }, aside: undefined },
  { content: '{"a":', loaded: undefined, aside: '{"a":' },
])('a file with $content', async ({ content, loaded, aside }) => {
  const path = `/data/${content}.json`
  if (content) await files.write(path, content)
  const fs = new Fs()
  expect(await fs.loadJsonFile(path)).toEqual(loaded)
  // Saving after a damaged load must leave the copy set aside as it was.
  await fs.saveJsonFile(path, 'new')
  expect(await files.read(`${path}.damaged`)).toBe(aside)
  await fs.forgetAside(path)
  expect(await files.read(`${path}.damaged`)).toBeUndefined()
})

const locked = () => Promise.reject(new Error('Closed until the phone is unlocked'))

test('what a locked phone keeps closed is waited for', async () => {
  vi.useFakeTimers()
  setAppState('background')
  await files.write('/data/closed.json', '{"a":1}')
  await credentials.set('accessToken', 'token')
  const reads = [vi.spyOn(files, 'read'), vi.spyOn(credentials, 'get')]
  for (const read of reads) read.mockImplementation(locked)
  const move = vi.spyOn(files, 'move')
  const read = Promise.all([new Fs().loadJsonFile('/data/closed.json'), readSecrets()])
  await vi.advanceTimersByTimeAsync(60_000)
  for (const read of reads) read.mockRestore()
  setAppState('active')
  await vi.advanceTimersByTimeAsync(1000)
  expect(await read).toMatchObject([{ a: 1 }, { accessToken: 'token' }])
  // A failed read that reached the catch of `loadJsonFile` would have moved the intact file away.
  expect(move).not.toHaveBeenCalled()
})

test('what cannot be read in front of the user, twice, is set aside', async () => {
  vi.useFakeTimers()
  await files.write('/data/broken.json', 'broken')
  const reading = vi.spyOn(files, 'read').mockImplementation(locked)
  const read = new Fs().loadJsonFile('/data/broken.json')
  await vi.advanceTimersByTimeAsync(1000)
  expect(await read).toBeUndefined()
  expect(reading).toHaveBeenCalledTimes(2)
  // The copy is read with the same function that was made to fail, so the real one has to be back
  // first.
  reading.mockRestore()
  expect(await files.read('/data/broken.json.damaged')).toBe('broken')
})
