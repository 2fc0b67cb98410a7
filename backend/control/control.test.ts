/*
 * Checks the control routes against a running backend: resetting, the request log, rules, removals
 * and the separation of two instances. The tests share one backend, which is reset before each of
 * them. Rules are set through a control route and then met by ordinary requests, while `firstName`
 * reads the stored state by a route that rules do not touch.
 */
import { afterAll, beforeEach, expect, test } from 'vitest'
import { startForTests } from '../askForTests.ts'

const backend = await startForTests()
const { ask, reset, url } = backend
beforeEach(() => reset())
afterAll(() => backend.stop())

const me = 'GET /core/api/v1/users/me'
const rename = (name: string) => ask('PATCH /core/api/v1/users/me', { form: { 'user[first_name]': name } })
const firstName = async () => (await ask('GET /_control/state')).body.users[0].first_name

test('replaces whole collections and seeds the others', async () => {
  await rename('Eve')
  // Only the named collections are replaced; the rename is undone because `users` is seeded again.
  await reset({ posts: [], categories: [{ id: '7', name: 'Ships' }] })
  const { posts, categories, users, spaces } = (await ask('GET /_control/state')).body
  expect([posts, categories]).toEqual([[], [{ id: '7', name: 'Ships' }]])
  expect([users[0].first_name, spaces.length]).toEqual(['Emma', 200])
  expect(await reset({ ships: [] })).toMatchObject({ status: 422 })
})

test('logs what arrives, with readable bodies and without preflights', async () => {
  await fetch(`${url}/core/api/v1/otps`, { method: 'OPTIONS' })
  await ask('POST /core/api/v1/otps?from=test', { as: '', json: { otp: { login: '+12025550101' } } })
  const picture = new File(['pixels'], 'me.jpg', { type: 'image/jpeg' })
  await ask('PATCH /core/api/v1/users/me', { form: { 'user[last_name]': 'Lund', 'user[avatar]': picture } })
  const { body: log } = await ask('GET /_control/requests')
  // Arrays must match in length too, so a logged OPTIONS request would fail this. The size 6 is
  // the length of "pixels".
  expect(log).toMatchObject([
    {
      method: 'POST',
      path: '/core/api/v1/otps',
      query: { from: 'test' },
      headers: { authorization: 'Basic YXBwOmFwcA==' },
      body: { otp: { login: '+12025550101' } },
    },
    {
      method: 'PATCH',
      body: [
        { name: 'user[last_name]', value: 'Lund' },
        { name: 'user[avatar]', value: { name: 'me.jpg', type: 'image/jpeg', size: 6 } },
      ],
    },
  ])
  await ask('DELETE /_control/requests')
  expect((await ask('GET /_control/requests')).body).toEqual([])
})

// Without `times` a rule serves one request, and 0 sets no limit. The path is matched whole, so
// `/core/api/v1/users` does not catch `/core/api/v1/users/me`.
test.each([
  ['once', { path: '/core/api/v1/users/me', status: 500 }, [500, 200, 200]],
  ['as often as it says', { path: '/core/*', times: 2, status: 500 }, [500, 500, 200]],
  ['always', { path: '/core/*/me', times: 0, status: 500 }, [500, 500, 500]],
  ['only for its method', { method: 'POST', path: '/core/*', status: 500 }, [200, 200, 200]],
  ['only for its path', { path: '/core/api/v1/users', status: 500 }, [200, 200, 200]],
])('a rule answers %s', async (_, rule, statuses) => {
  await ask('POST /_control/rules', { json: rule })
  // A preflight must not use a rule up; otherwise the first case would give 200 three times.
  await fetch(`${url}/core/api/v1/users/me`, { method: 'OPTIONS' })
  const answers = [await ask(me), await ask(me), await ask(me)]
  expect(answers.map(answer => answer.status)).toEqual(statuses)
})

// In turn: no path, an unknown member, and a value that `drop` does not take.
test.each([{ status: 500 }, { path: '/core/*', statuss: 500 }, { path: '/core/*', drop: 'later' }])(
  'refuses the rule %j, which would do nothing',
  async rule => {
    expect(await ask('POST /_control/rules', { json: rule })).toMatchObject({ status: 422 })
  },
)

test('a rule gives the answer that it holds, and is gone when removed', async () => {
  const headers = { 'Content-Type': 'text/html' }
  const page = { path: '/core/*', status: 502, body: '<h1>Bad gateway</h1>', headers, times: 0 }
  await ask('POST /_control/rules', { json: page })
  expect(await ask(me)).toEqual({ status: 502, body: '<h1>Bad gateway</h1>' })
  await ask('DELETE /_control/rules')
  expect(await ask(me)).toMatchObject({ status: 200 })
})

// Both rules last 150 ms. With `delay` the request is handled at once and only its answer waits,
// so it tells the old name; with `hold` the handling waits, the rename comes first, and the answer
// tells the new one.
test.each([
  ['answer tells what held when the request came', 'delay', 'Emma'],
  ['request is answered by what holds when it arrives', 'hold', 'Eve'],
])('a late %s', async (_title, kind, name) => {
  await ask('POST /_control/rules', { json: { path: '/core/*', [kind]: 150 } })
  const started = performance.now()
  const late = ask(me)
  // Waits until the late request has arrived, so that the rename cannot overtake it and take the
  // rule, which serves only once.
  await expect.poll(async () => (await ask('GET /_control/requests')).body).toHaveLength(1)
  await rename('Eve')
  expect((await late).body.data.first_name).toBe(name)
  // Five ms below the rule's 150, which leaves room for timers that fire slightly early.
  expect(performance.now() - started).toBeGreaterThan(145)
})

test.each([
  ['before', 'Emma'],
  ['after', 'Eve'],
])('a connection that drops %s storing leaves %s', async (drop, name) => {
  await ask('POST /_control/rules', { json: { path: '/core/*', drop } })
  // The caller sees a failure in both cases; only the stored name tells whether the change was
  // kept.
  await expect(rename('Eve')).rejects.toThrow()
  expect(await firstName()).toBe(name)
})

test('takes away what somebody looks at, and ends his session', async () => {
  const post = 'GET /core/api/v1/posts/1300'
  expect(await ask(post)).toMatchObject({ status: 200 })
  await ask('POST /_control/removals', { json: { posts: '1300' } })
  expect(await ask(post)).toMatchObject({ status: 404 })
  await ask('POST /_control/removals', { json: { sign_ins: '1' } })
  expect(await ask(me)).toMatchObject({ status: 401 })
})

test('two backends know nothing of each other', async () => {
  const other = await startForTests()
  await rename('Eve')
  expect((await other.ask(me)).body.data.first_name).toBe('Emma')
  // `afterAll` stops only the shared backend.
  await other.stop()
})
