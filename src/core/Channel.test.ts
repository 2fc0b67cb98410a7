/*
 * Runs Channel against a real local backend and checks joining, recovery after a break, leaving, a
 * change of user and what gets logged. Each test starts a fresh application with stubbed answers,
 * signs a user in and then uses `control` to make the backend push events, refuse or close
 * connections. Results are read from the model and from captured log lines, mostly by polling,
 * since they arrive over a socket.
 */
import { afterAll, afterEach, beforeEach, expect, test, vi } from 'vitest'
import { startForTests } from '../../backend/askForTests.ts'

const { control, ...backend } = await startForTests()
// Has to come before the dynamic imports below, so that modules which read the variable while
// loading find the test backend.
vi.stubEnv('EXPO_PUBLIC_LOCAL_BACKEND', backend.url)
const { startApplication } = await import('./applicationForTests')
const { Channel } = await import('./Channel')
const { Logger } = await import('./Logger')
afterAll(() => backend.stop())

const soon = (check: () => void) => vi.waitFor(check, 5000)

const decide = (user_id: string, space_id: string) =>
  control('channel', {
    user_id,
    event: 'space_membership_decision',
    payload: { space_id, status: 'accepted' },
  })

/**
 * The tokens share the ending `-token`, which lets the log test search for any of them at once.
 */
const owner = { id: '1', access_token: 'owner-token' }
const member = { id: '2', access_token: 'member-token' }

let started: ReturnType<typeof start>
const start = () => {
  const { app, model } = startApplication({
    getSpacesBySection: [],
    getMySpaces: [],
    getUserComplaints: [{ id: '7', resolution: 'approved' }],
    // Answers `accepted` for whatever id is asked, so a space can become accepted without an
    // event, by being read again.
    getSpace: ({ id }: { id: string }) => ({ id, membership: { id: 'm', status: 'accepted' } }),
  })
  const lines: string[] = []
  const line = (...values: unknown[]) => void lines.push(values.map(value => JSON.stringify(value)).join(' '))
  app.logger = new Logger({ console: { log: line, info: line, warn: line, error: line } })
  const channel = new Channel(model)
  for (const id of ['11', '12']) model.spaces.addFromApi({ id })
  return {
    model,
    channel,
    lines,
    // Counts log lines over the whole test, so joins of different users and rejoins add up.
    joined: () => lines.filter(text => text.includes('joined successfully')).length,
    statusOf: (id: string) => model.spaces.get(id)?.membership.status,
    signIn({ id, access_token }: typeof owner) {
      // Tokens and profile id come first, because joinChannel returns without doing anything while
      // either is missing.
      model.session.setTokens({ access_token, refresh_token: '' })
      model.profile.setFromApi({ id })
      channel.joinChannel()
    },
  }
}
beforeEach(() => {
  started = start()
})
// Also cancels a waiting rejoin, which could otherwise fire during the next test.
afterEach(() => started.channel.disconnect())

test('a user hears what concerns them, however often they join', async () => {
  const { channel, joined, signIn, statusOf } = started
  signIn(owner)
  // Finds the topic `user:1` already held and adds no second channel, hence one listener reached
  // below.
  channel.joinChannel()
  await soon(() => expect(joined()).toBe(1))
  expect(await decide(owner.id, '11')).toEqual({ reached: 1 })
  await soon(() => expect(statusOf('11')).toBe('accepted'))
})

test('a lost connection and a refusal are made up for', async () => {
  const { joined, signIn, statusOf } = started
  // Arranged before signing in, which tries to join straight away.
  await control('channel', { user_id: owner.id, refuse: true })
  signIn(owner)
  await soon(() => expect(joined()).toBe(1))
  await control('channel', { user_id: owner.id, close: true })
  // No event is sent for space 12, so its later `accepted` has to come from the check made after
  // rejoining.
  started.model.spaces.get('12')?.membership.setStatus('processing')
  await soon(() => expect(joined()).toBe(2))
  await decide(owner.id, '11')
  await soon(() => expect(statusOf('11')).toBe('accepted'))
  // What was decided meanwhile.
  await soon(() => expect(statusOf('12')).toBe('accepted'))
  // Complaints are read from the second join on, so the stubbed one appears only after the break.
  await soon(() => expect(started.model.complaints.countUnread).toBe(1))
})

test('a line that broke stays closed when the application is left before it is back', async () => {
  const { channel, joined, signIn } = started
  signIn(owner)
  await soon(() => expect(joined()).toBe(1))
  await control('channel', { user_id: owner.id, close: true })
  // The rejoin is scheduled right after this line is logged, so `disconnect` meets a timer that is
  // already running.
  await soon(() => expect(started.lines.join()).toContain('Socket closed'))
  channel.disconnect()
  const joinedBefore = joined()
  // Longer than the 1000 ms that Channel waits before it rejoins.
  await new Promise(later => setTimeout(later, 1500))
  expect(joined()).toBe(joinedBefore)
})

test('the next user has a line of their own, and nobody hears the last one', async () => {
  const { channel, joined, signIn, statusOf } = started
  signIn(owner)
  await soon(() => expect(joined()).toBe(1))
  channel.disconnect()
  signIn(member)
  await soon(() => expect(joined()).toBe(2))
  expect(await decide(owner.id, '11')).toEqual({ reached: 0 })
  await decide(member.id, '12')
  await soon(() => expect(statusOf('12')).toBe('accepted'))
  // The decision on 11 was sent before the one on 12, which has arrived by now, so a stray
  // delivery would have had its chance to show.
  expect(statusOf('11')).not.toBe('accepted')
})

test('no token reaches the log, even when the connection fails', async () => {
  const { lines, signIn } = started
  signIn({ id: '1', access_token: 'forged-token' })
  await soon(() => expect(lines.join()).toContain('Socket error'))
  expect(lines.join()).not.toContain('-token')
})
