/*
 * Tests the user channels with the real Phoenix client against a running backend. Each join opens
 * a socket of its own and collects one kind of event, while the control interface sends events,
 * refuses joins or cuts lines.
 */
import { Socket } from 'phoenix'
import { afterAll, afterEach, expect, test } from 'vitest'
import { startForTests } from './askForTests.ts'

const backend = await startForTests()
afterAll(() => backend.stop())

const sockets: Socket[] = []
// Taking the sockets out of the list leaves it empty for the next test. A socket left connected
// would keep trying to come back.
afterEach(() => {
  for (const socket of sockets.splice(0)) socket.disconnect()
})

/** Joins a user's channel as the application does and gives the events that arrive. */
const join = (token: string, userId: string) => {
  const address = `${backend.url.replace('http', 'ws')}/core/socket`
  // The short wait before reconnecting keeps the test of a dropped line quick.
  const socket = new Socket(address, { params: { access_token: token }, reconnectAfterMs: () => 20 })
  sockets.push(socket)
  socket.connect()
  const channel = socket.channel(`user:${userId}`, {})
  const events: unknown[] = []
  channel.on('new_complaint', payload => {
    events.push(payload)
  })
  // A refusal resolves too, with its reason, so tests compare plain words. Later answers to a
  // repeated join change nothing.
  const joined = new Promise<string>(resolve => {
    channel
      .join()
      .receive('ok', () => resolve('ok'))
      .receive('error', ({ reason }) => resolve(reason))
  })
  return { joined, events }
}

const say = (json: object) => backend.ask('POST /_control/channel', { json })

test('brings events to the user whose token it is', async () => {
  const own = join('owner-token', '1')
  const foreign = join('owner-token', '2')
  expect([await own.joined, await foreign.joined]).toEqual(['ok', 'unauthorized'])
  expect(await say({ user_id: '1', event: 'new_complaint', payload: { id: '9' } })).toMatchObject({
    body: { reached: 1 },
  })
  await expect.poll(() => own.events).toEqual([{ id: '9' }])
  // The refused join left no topic behind, so nobody is reached.
  expect(await say({ user_id: '2', event: 'new_complaint' })).toMatchObject({ body: { reached: 0 } })
})

test('refuses a join and drops a line when told to, and lets the client come back', async () => {
  // One refusal is spent by one join, so the second socket gets in.
  await say({ user_id: '1', refuse: true })
  expect(await join('owner-token', '1').joined).toBe('unauthorized')
  const { joined, events } = join('owner-token', '1')
  expect(await joined).toBe('ok')
  await say({ user_id: '1', close: true })
  // An event sent while the line is down is lost, so each poll sends another until the client has
  // joined again.
  await expect
    .poll(async () => {
      await say({ user_id: '1', event: 'new_complaint', payload: {} })
      return events.length
    })
    .toBeGreaterThan(0)
})
