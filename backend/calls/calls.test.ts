/*
 * Tests the calls service end to end, with the application's own line code talking to a real
 * backend on a free port. Each test signs in over HTTP, connects devices with the session it got,
 * and compares the signals that they write down. Signals travel asynchronously, so expectations
 * about them are polled. The last table checks the XML reader and writer without any server.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import { Line } from '../../src/platform/calls/Line.ts'
import type { Signal } from '../../src/platform/calls/signals.ts'
import { readXml, writeXml } from '../../src/platform/calls/xml.ts'
import { startForTests } from '../askForTests.ts'

const backend = await startForTests()
// The backend is shared by all tests here, so sessions, habits and open lines must go before each
// one.
beforeEach(() => backend.reset())
afterAll(() => backend.stop())

const ask = (request: string, token = '', json?: unknown) =>
  backend.ask(`${request}.json`, { json, headers: { 'CB-Token': token } })

/**
 * The login and the password are both the application's bearer credential, and the answer holds
 * the token and the user's id in the service's own numbering.
 */
const signIn = async (who: string) => {
  const login = `Bearer ${who}-token`
  const { body } = await ask('POST /calls/session', '', { user: { login, password: login } })
  return body.session as { token: string; user_id: number }
}

/** A device of somebody, which writes down what it hears. */
const connect = async (who: string, given?: Awaited<ReturnType<typeof signIn>>) => {
  // A given session skips the sign-in, which lets a test try a token that has since been
  // forgotten.
  const { token, user_id: userId } = given ?? (await signIn(who))
  const heard: [type: string, from: number, info: Signal['info']][] = []
  const onLost = vi.fn()
  const line = new Line({ onSignal: ({ type, info }, from) => heard.push([type, from, info]), onLost })
  await line.connect(`${backend.url.replace('http', 'ws')}/calls/chat`, { userId, appId: 7, token })
  return { line, heard, userId, token, onLost }
}

const signal = (type: Signal['type'], callerId: number, opponentId: number, more = {}): Signal => ({
  type,
  callId: 'call',
  media: 'video',
  callerId,
  opponentId,
  ...more,
})

test('what somebody says reaches every device of the other, and their own other devices as a copy', async () => {
  const emma = await connect('owner')
  const emmasTablet = await connect('owner')
  const daniel = await connect('member')
  // The quotation mark, angle brackets and ampersand must survive being written into XML and read
  // back.
  const info = { initiatorName: 'Emma "<&> Lind' }
  emma.line.say(daniel.userId, signal('call', emma.userId, daniel.userId, { sdp: 'v=0\r\n', info }))
  await vi.waitFor(() => expect(daniel.heard).toEqual([['call', emma.userId, info]]))
  // The tablet's copy is unwrapped to the same signal from the same sender as Daniel's original.
  await vi.waitFor(() => expect(emmasTablet.heard).toEqual(daniel.heard))
  // The device that spoke gets neither the signal nor a copy.
  expect(emma.heard).toEqual([])
  for (const { line } of [emma, emmasTablet, daniel]) line.disconnect()
})

test('what is said while the line is down arrives when it is back, unless it is old', async () => {
  const emma = await connect('owner')
  const daniel = await connect('member')
  await backend.control('calls', { user_id: '2', drop: true })
  // Waiting for the loss makes sure that both signals below are said while the line is down.
  await vi.waitFor(() => expect(daniel.onLost).toHaveBeenCalledTimes(1))
  // The clock stands at 0 for the accept alone, so that signal is decades old when the line
  // returns. The hangUp is said at the real time and is the only one to arrive.
  const now = vi.spyOn(Date, 'now').mockReturnValue(0)
  daniel.line.say(emma.userId, signal('accept', emma.userId, daniel.userId))
  now.mockRestore()
  daniel.line.say(emma.userId, signal('hangUp', emma.userId, daniel.userId))
  // Dropping a line leaves its session alone, so the same token signs in again.
  const again = { userId: daniel.userId, appId: 7, token: daniel.token }
  await daniel.line.connect(`${backend.url.replace('http', 'ws')}/calls/chat`, again)
  await vi.waitFor(() => expect(emma.heard).toEqual([['hangUp', daniel.userId, {}]]))
  for (const { line } of [emma, daniel]) line.disconnect()
})

test('a forgotten session opens no line and answers no question', async () => {
  const session = await signIn('owner')
  expect((await ask('GET /calls/users/external/2', session.token)).body.user).toMatchObject({
    external_id: '2',
    full_name: 'Daniel Moreau',
  })
  expect((await ask('GET /calls/users/external/none', session.token)).status).toBe(404)
  // Forgetting the session must show in both places: the HTTP question now gets 401 and the line's
  // sign-in fails.
  await backend.control('calls', { user_id: '1', expire: true })
  expect((await ask('GET /calls/users/external/2', session.token)).status).toBe(401)
  await expect(connect('owner', session)).rejects.toThrow()
  expect((await ask('POST /calls/session', '', { user: { login: 'Bearer nobody' } })).status).toBe(401)
})

test.each([
  { habit: 'accept', answer: ['accept', {}] },
  { habit: 'reject', answer: ['reject', {}] },
  { habit: 'busy', answer: ['reject', { already_on_call: 'true' }] },
])('somebody who is played has the habit to $habit', async ({ habit, answer: [type, info] }) => {
  const emma = await connect('owner')
  // Service ids keep the distances of user ids, so the owner's id plus one is user "2", who has no
  // device in this test.
  const played = emma.userId + 1
  await backend.control('calls', { user_id: '2', habit })
  // A call rings again and again, and is answered once.
  for (const _ of [1, 2]) emma.line.say(played, signal('call', emma.userId, played, { sdp: 'v=0' }))
  await backend.control('calls', { user_id: '2', hang_up: true })
  // Two rings with one callId must yield a single answer before the hangUp. A second answer would
  // make the list too long.
  await vi.waitFor(() =>
    expect(emma.heard).toEqual([
      [type, played, info],
      ['hangUp', played, {}],
    ]),
  )
  emma.line.disconnect()
})

// Each row has a source and what writing it again gives; undefined means that it cannot be read,
// as with an unclosed or wrongly closed element. In the fourth row &#x41; turns into A, while the
// unknown entity stays text and so has its ampersand escaped.
test.each([
  ['<a b="1 &lt; 2"><c/>', undefined],
  ['<a></b>', undefined],
  ['', undefined],
  ["<a b='&quot;'>x&#13;&#x41;&amp;&unknown;</a>", '<a b="&quot;">x&#13;A&amp;&amp;unknown;</a>'],
  ['<n:a><b>1</b><b/></n:a>', '<n:a><b>1</b><b/></n:a>'],
])('reads %s', (source, written) => {
  const heard = readXml(source)
  expect(heard && writeXml(heard)).toBe(written)
})
