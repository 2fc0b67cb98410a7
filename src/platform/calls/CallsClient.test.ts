import { afterEach, expect, test, vi } from 'vitest'
import { CallsClient } from './CallsClient.ts'

vi.mock('./callDevice', () => ({ callDevice: {} }))

/** A network that is gone takes what is sent, and brings nothing. */
const silence = (_url: string, { signal }: RequestInit) =>
  new Promise((_, reject) => signal?.addEventListener('abort', reject))
const session = async () => Response.json({ session: { token: 'a', user_id: 1 } })
const close = vi.fn()

afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test.each([
  { what: 'request', answer: silence },
  { what: 'line', answer: session },
])('a $what that gets no answer ends, so that another attempt can follow', async ({ answer }) => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', answer)
  vi.stubGlobal(
    'WebSocket',
    class {
      close = close
    },
  )
  const client = new CallsClient()
  const url = 'ws://calls.example'
  client.init({
    url,
    lineUrl: url,
    appId: 1,
    authKey: '',
    iceServers: [],
    onLost: () => expect.unreachable(),
  })
  const outcome = client.signIn('token').then(
    () => 'open',
    () => 'given up',
  )
  await vi.advanceTimersByTimeAsync(20_000)
  expect(await Promise.race([outcome, 'still waiting'])).toBe('given up')
  if (answer === session) expect(close).toHaveBeenCalled()
})
