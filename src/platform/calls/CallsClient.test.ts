/*
 * Runs `CallsClient` against a stubbed network to check that a sign-in without an answer ends, and
 * that an expired session is renewed once for several requests.
 */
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
  // The fake clock has to be in place before `signIn` sets its timers.
  vi.useFakeTimers()
  vi.stubGlobal('fetch', answer)
  vi.stubGlobal(
    'WebSocket',
    class {
      /**
       * No handler is ever called on this socket, so only the line's own time limit can end the
       * attempt.
       */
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
  // Both limits are 15 seconds, one for the request and one for the line, so 20 seconds passes
  // either.
  await vi.advanceTimersByTimeAsync(20_000)
  // The plain string wins the race if `outcome` is still pending, so a hanging sign-in fails here
  // instead of stalling the test.
  expect(await Promise.race([outcome, 'still waiting'])).toBe('given up')
  if (answer === session) expect(close).toHaveBeenCalled()
})

test('a session that could not be renewed is renewed for the next question, once for all who ask', async () => {
  const answers: Record<string, number> = { session: 200, 'users/2': 200 }
  const asked: string[] = []
  let valid = 'a'
  vi.stubGlobal('fetch', async (url: string, { method, headers }: RequestInit) => {
    const path = url.replace('ws://calls.example/', '').replace('.json', '')
    const { 'CB-Token': token } = headers as Record<string, string>
    asked.push(`${method} ${path}`)
    const status = path === 'session' || token === valid ? answers[path] : 401
    const body = path === 'session' ? { session: { token: valid, user_id: 1 } } : { user: { id: 2 } }
    return Response.json(body, { status })
  })
  const client = new CallsClient()
  const url = 'ws://calls.example'
  client.init({ url, lineUrl: url, appId: 1, authKey: '', iceServers: [], onLost: () => {} })
  const find = () => client.findUser({ id: 2 })
  expect(await find()).toMatchObject({ id: 2 })

  // From here token `a` gets a 401, and the 503 of the failed renewal is what the caller sees.
  valid = 'b'
  answers.session = 503
  await expect(find()).rejects.toThrow('503')
  answers.session = 200
  asked.length = 0
  // Both requests start with the old token and are refused, yet they have to share one new
  // session.
  expect(await Promise.all([find(), find()])).toMatchObject([{ id: 2 }, { id: 2 }])
  expect(asked.filter(request => request === 'POST session')).toHaveLength(1)
})
