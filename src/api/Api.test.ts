/*
 * Runs calls through Api and checks what comes of them: results, error texts, opened screens, log
 * entries and the order of requests. The tests share one client, which is started once and reset
 * before each of them. Many first tell it with answerWith() how to answer a path, then make calls
 * by name. Those about waiting replace fetch or XMLHttpRequest and use fake timers, so that
 * minutes pass at once, and put both back in a finally block.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { strings } from '../translations'
import type { ApiError } from './ApiError'
import { startClient } from './clientForTests'
import { processErrorMessage } from './errorMessages'

/**
 * Set in beforeAll, so it is still undefined while the tables of test.each are built. Their rows
 * may hold plain data but nothing taken from the client.
 */
let client: Awaited<ReturnType<typeof startClient>>

beforeAll(async () => {
  client = await startClient()
})
beforeEach(() => client.reset())
afterAll(() => client.stop())

const me = '/core/api/v1/users/me'
const code = { uuid: 'x', password: '1234' }
/**
 * Turns the expected rejection into a value. Both handlers go to one then(), so the error raised
 * for a call that succeeded is not caught by the second handler and fails the test.
 */
const failed = (call: Promise<unknown>): Promise<ApiError> =>
  call.then(
    () => Promise.reject(new Error('The call succeeded')),
    error => error,
  )
/** Whether a promise has settled by the time that a whole exchange with the backend takes. */
const settles = async (call: Promise<unknown>): Promise<boolean> => {
  let settled = false
  const note = () => {
    settled = true
  }
  // Success and failure both count as settled, and a rejection handled here does not surface as an
  // unhandled one.
  call.then(note, note)
  await client.requests()
  await client.requests()
  return settled
}

test('a message about the last attempt goes as soon as the user changes something, and not before', async () => {
  const hide = vi.spyOn(client.app.model.snacksCtrl, 'hidePassing')
  const { api } = client
  // Reading a profile and registering a device are not the user's own change, so neither may hide
  // the message. How the two calls end does not matter here.
  await Promise.allSettled([api.call('getProfile'), api.call('updateFcmRegistration', { fcmToken: 'a' })])
  expect(hide).not.toHaveBeenCalled()
  const change = failed(api.call('deletePost', { id: 'none' }))
  // Nothing is awaited before this check: call() hides the message synchronously, before the
  // request is on its way.
  expect(hide).toHaveBeenCalledTimes(1)
  await change
})

test('a device whose clock is wrong knows when the services date something', async () => {
  // The device's clock now stands still, one hour behind. The Date header of the next answer has
  // to make up for those 3,600,000 milliseconds.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() - 3600_000)
  await client.api.call('getProfile')
  // Read while the clock is still wrong. After the restore, the correction of one hour could be
  // added to a correct clock. The five seconds below leave room for a header that counts in whole
  // seconds.
  const { now } = client.api
  vi.restoreAllMocks()
  expect(Math.abs(Date.now() - now)).toBeLessThan(5000)
})

const noConnection = 'common.internet_connection.error'
const generalText = 'create_password.alert.description'

// Each row holds the answer, the status that the error should carry and the text people should
// see. The status is undefined only where no answer came; an answer with status 200 that cannot be
// decoded keeps its 200. Several messages about one field are joined: alias with "is short" and
// "is taken" becomes "alias: is short;is taken", and the status is put before it.
test.each([
  ['no answer', { drop: 'before' }, undefined, noConnection],
  ['the page of a broken gateway', { status: 502, body: '<html>Bad gateway</html>' }, 502, generalText],
  ['a fault of the server', { status: 500, body: { errors: { detail: 'Oops' } } }, 500, generalText],
  ['nothing where a record should be', { status: 200, body: '' }, 200, generalText],
  [
    'a page where a record should be',
    { status: 200, body: '<html>Sign in to our network</html>', headers: { 'Content-Type': 'text/html' } },
    200,
    generalText,
  ],
  [
    'a refused field',
    { status: 422, body: { errors: { alias: ['is short', 'is taken'] } } },
    422,
    'An error has occurred "422, alias: is short;is taken"',
  ],
  [
    'a purchase beyond their means',
    { status: 422, body: { errors: { balance: ['is not sufficient'] } } },
    422,
    'points.insufficient',
  ],
  [
    'a value that is missing',
    { status: 422, body: { errors: { name: ["can't be blank", 'is too short'] } } },
    422,
    'verification.required',
  ],
  [
    'a refusal without words',
    { status: 403, body: { errors: { detail: 'Forbidden' } } },
    403,
    'common.refused.rights',
  ],
  [
    'a missing record',
    { status: 404, body: { detail: 'No such user' } },
    404,
    'An error has occurred "404, No such user"',
  ],
])('tells people about %s', async (_name, rule, httpStatus, text) => {
  await client.answerWith({ path: me, ...rule })
  const error = await failed(client.api.call('getProfile'))
  expect(error).toMatchObject({ code: 'NetworkError', httpStatus, apiHandler: 'getProfile' })
  expect(processErrorMessage({ error, app: client.app as never })).toBe(strings(text))
  expect(client.screens).toEqual([])
})

// Of these refusals only the 423 opens a screen. The 404 brings no words of its own, so the
// general text is expected, unlike the 404 with a detail in the table above.
test.each([
  [{ status: 422, body: { errors: { phone: ['has wrong format'] } } }, 'verification.phone.error', []],
  [{ status: 422, body: { errors: { phone: ['has already been taken'] } } }, 'number.use.description', []],
  [{ status: 423, body: {} }, 'block.account', ['BannedProfileScreen']],
  [{ status: 404, body: {} }, generalText, []],
  [{ drop: 'before' }, noConnection, []],
])('explains a refused sign-in: %j', async (rule, text, screens) => {
  await client.answerWith({ path: '/core/api/v1/sessions', ...rule })
  const error = await failed(client.api.call('checkOtp', code))
  expect(processErrorMessage({ error, app: client.app as never })).toBe(strings(text))
  expect(client.screens).toEqual(screens)
})

// This service can refuse with status 200 and an error member. Even an empty error counts as a
// refusal, since Api compares it with undefined, and it then gets the general text.
test.each([
  [{ status: 200, body: { error: 'duplicate like' } }, true, ''],
  [{ status: 404, body: { error: 'object does not exist' } }, true, ''],
  [{ status: 200, body: { error: 'likes are closed' } }, false, 'An error has occurred "likes are closed"'],
  [{ status: 200, body: { error: '' } }, false, strings(generalText)],
])("knows which refusals of a like are nobody's concern: %j", async (rule, handled, text) => {
  await client.answerWith({ path: '/services/social/v1/like', ...rule })
  const like = { liked: true, content_type: 'post', content_id: '1' } as const
  const error = await failed(client.api.call('setEntityLike', like))
  expect(processErrorMessage({ error, app: client.app as never })).toBe(text)
  expect(error.handled).toBe(handled)
})

test('keeps the session when an earlier token is refused, and ends it when the current one is', async () => {
  const { api, app, screens } = client
  // The delay leaves time to change the token while the answer is still on its way.
  await client.answerWith({ path: me, status: 401, body: {}, delay: 50 })
  const late = failed(api.call('getProfile'))
  // The request already carries the earlier token, since call() reads it synchronously. When the
  // 401 arrives, the refused token differs from this one and the session stays.
  app.model.session.accessToken = 'member-token'
  expect(await late).toMatchObject({ httpStatus: 401 })
  expect(screens).toEqual([])

  // Both requests carry the current token and both are refused, but the session may end only once.
  await client.answerWith({ path: me, status: 401, body: {}, times: 2 })
  const refused = [api.call('getProfile'), api.call('getProfile')]
  await vi.waitFor(() => expect(screens).toEqual(['Welcome']))
  // The session that asked is over, so its callers get neither a result nor an error. Waiting for
  // this also gives the second 401 time to arrive before the screens are checked again.
  expect(await Promise.all(refused.map(settles))).toEqual([false, false])
  expect(screens).toEqual(['Welcome'])
})

test('at sign-out drops what was to be read and still sends what was to be changed, as the old user', async () => {
  const { api, app } = client
  await client.answerWith({ path: me, delay: 300, times: 0 })
  // Reads may start while fewer than four requests run, so four of the six start and two wait. The
  // change below has room for a fifth and leaves at once.
  const reading = Array.from({ length: 6 }, () => api.call('getProfile'))
  const changing = api.call('verifyUser')
  app.logout()
  // The next user's token is set while the old requests are still open, so one that picked up its
  // token late would show it.
  app.model.session.accessToken = 'member-token'
  expect(await api.call('getSystemSettings')).toEqual({ otp_captcha_required: false })
  expect(await Promise.all([...reading, changing].map(settles))).not.toContain(true)
  const arrived = (await client.requests()).map(({ method, path, headers }) => [
    method,
    path,
    headers.authorization,
  ])
  // The token was taken when the call was made, so the change arrives in the name of the user who
  // asked for it.
  expect(arrived).toContainEqual(['POST', '/core/api/v1/verification_requests', 'Bearer owner-token'])
  // The two reads that were still waiting at sign-out must not arrive at all. Fewer than four is
  // fine too, as those under way are cancelled.
  expect(arrived.filter(([, path]) => path === me).length).toBeLessThanOrEqual(4)
})

test('writes slow and failed exchanges to the log without any secret', async () => {
  const { api, log } = client
  // The member's name is in mixed case on purpose: masking must not depend on how a service writes
  // it.
  await client.answerWith({ path: '/*', status: 422, body: { Access_Token: 'SECRET' }, times: 0 })
  const secret = 'SECRET'
  const file = { uri: `data:image/png,${secret}`, type: 'image/png', name: 'me.png' }
  const contacts = [
    { recordId: '1', firstName: secret, lastName: secret, phoneNumbers: [secret], emailAddresses: [] },
  ]
  await Promise.all(
    [
      api.call('requestOtp', { login: secret, recaptcha_token: secret }),
      api.call('checkOtp', { uuid: 'x', password: secret }),
      api.call('updateDevice', {
        udid: 'd',
        platform: 'ios',
        environment: 'DEVELOPMENT',
        firebaseToken: secret,
        voipToken: secret,
      }),
      api.call('saveUserContacts', { country: 'GB', contacts }),
      api.call('createSupportRequest', { message: secret, images: [file] }),
      api.call('getProfile'),
    ].map(failed),
  )
  // One entry for each of the six refused calls. Without this count the next check would also pass
  // on an empty log.
  expect(log).toHaveLength(6)
  expect(log.join()).not.toMatch(/SECRET|owner-token|Basic/)
  // Of a form only the names of its fields are written, neither the text nor the file.
  expect(log.join()).toContain('"body":["support_request[body]","support_request[attachments][]"]')
})

test('gives every request its whole time, however long it waits for others', async () => {
  vi.useFakeTimers()
  // Makes a new Response for each request, because the body of one can be read only once.
  const answer = () => new Response('{"data":{"id":7}}', { headers: { 'Content-Type': 'application/json' } })
  const network = vi.fn(
    (_url: string, { signal }: RequestInit) =>
      new Promise<Response>((resolve, reject) => {
        // Like the real fetch, this one has to reject when its signal is aborted, or a timeout
        // would go unnoticed.
        signal?.addEventListener('abort', reject)
        setTimeout(() => resolve(answer()), 50_000)
      }),
  )
  vi.stubGlobal('fetch', network)
  try {
    const calls = Promise.all(Array.from({ length: 9 }, () => client.api.call('getProfile')))
    await vi.advanceTimersByTimeAsync(0)
    expect(network).toHaveBeenCalledTimes(4)
    // Nine reads go out four at a time, at 0, 50 and 100 seconds, and the last is answered at 150.
    // If the 60 seconds of patience ran while a request waits its turn, the later ones would fail.
    await vi.advanceTimersByTimeAsync(150_000)
    expect(await calls).toEqual(Array(9).fill({ id: '7' }))

    const comments = failed(client.api.call('getEntitySocialStatus', { entityId: '1' }))
    // This service is given 20 seconds instead of 60, so the call ends long before its answer at
    // 50 seconds, and the error has no status.
    await vi.advanceTimersByTimeAsync(20_000)
    expect(await comments).toMatchObject({ code: 'NetworkError', httpStatus: undefined })
  } finally {
    vi.useRealTimers()
    vi.unstubAllGlobals()
  }
})

test('what the user does overtakes a hundred requests in the background, and of those the latest come first', async () => {
  vi.useFakeTimers()
  const sent: string[] = []
  vi.stubGlobal('fetch', async (url: string) => {
    sent.push(url.split('/').at(-1) ?? '')
    await new Promise(answer => setTimeout(answer, 2000))
    return new Response('{"likes":1}', { headers: { 'Content-Type': 'application/json' } })
  })
  const sentWithin = async (time: number) => {
    await vi.advanceTimersByTimeAsync(time)
    // Empties the list as it returns it, so that each check sees only what was sent since the one
    // before.
    return sent.splice(0)
  }
  const { api } = client
  const load = (...ids: string[]) => {
    for (const entityId of ids) void api.call('getEntitySocialStatus', { entityId }, { background: true })
  }
  try {
    load(...Array.from({ length: 100 }, (_, at) => String(at)))
    // Background requests start while fewer than three run. The hundred were asked for in one go,
    // so they keep their order.
    expect(await sentWithin(0)).toEqual(['0', '1', '2'])
    void api.call('getEntityComments', { entityId: '7' })
    void api.call('getBrands')
    void api.call('setLike', { post_id: '7', liked: true })
    // The comments are a read and take the fourth place, the like is a change and takes the fifth.
    // The brands, also a read, find four running and wait at the head of the queue.
    expect(await sentWithin(100)).toEqual(['get-comments', 'like'])
    load('new 1', 'new 2')
    // At 2000 milliseconds all five are done. The brands go first, having more room than
    // background requests, then the two newest of those, ahead of the 97 that have waited longer.
    expect(await sentWithin(1900)).toEqual(['brands', 'new%201', 'new%202'])
    expect(await sentWithin(2000)).toEqual(['3', '4', '5'])
    client.app.logout()
    // All that still waits is only to be read, so after sign-out none of it is sent.
    expect(await sentWithin(4000)).toEqual([])
  } finally {
    vi.useRealTimers()
    vi.unstubAllGlobals()
  }
})

test.each([
  ['is empty', { body: '' }],
  ['is a text', { body: 'OK', headers: { 'Content-Type': 'text/plain; charset=utf-8' } }],
  ['is a page', { body: '<html>Done</html>', headers: { 'Content-Type': 'text/html' } }],
])('an accepted change whose answer %s is a success, and a list is not', async (_name, answer) => {
  // An empty body reaches the decoder as an empty answer, the text and the page as an unreadable
  // one. A change that returns nothing has to accept all three, while a call that needs a record
  // must fail.
  await client.answerWith({ path: '/*', status: 200, times: 0, ...answer })
  const { api } = client
  expect(await api.call('verifyUser')).toBeUndefined()
  expect(await api.call('joinSpace', { id: '1' })).toBeUndefined()
  expect(await api.call('setLike', { post_id: '1', liked: true })).toBeUndefined()
  expect(await failed(api.call('createSpaceAdministrationRequest', { id: '1' }))).toMatchObject({
    httpStatus: 200,
  })
  // What a list makes of an empty body is left open here; only the unreadable answers have to
  // fail.
  if (answer.body) expect(await failed(api.call('getBrands'))).toMatchObject({ httpStatus: 200 })
})

/** Sends a piece every forty seconds, as often as it is told to, and then says nothing or answers. */
const slowNetwork = (pieces: number, answers: boolean) =>
  class {
    upload: { onprogress?(event: object): void } = {}
    onload?(): void
    onabort?(): void
    status = 200
    responseText = '{"data":{"id":7}}'
    open() {}
    setRequestHeader() {}
    getResponseHeader = () => 'application/json'
    abort = () => this.onabort?.()
    /**
     * Two parameters set the course: with 3 pieces and no answer, progress comes at 40, 80 and 120
     * seconds and then stops. With 10 pieces and an answer, the load follows at 401 seconds.
     */
    send() {
      for (let sent = 1; sent <= pieces; sent++)
        setTimeout(() => this.upload.onprogress?.({ loaded: sent, total: 10 }), sent * 40_000)
      if (answers) setTimeout(() => this.onload?.(), pieces * 40_000 + 1000)
    }
  }

test.each([
  ['arrives however long it takes', 10, true, { id: '7' }],
  ['is given up when nothing moves for a minute', 3, false, { code: 'NetworkError', httpStatus: undefined }],
])('an upload %s', async (_name, pieces, answers, outcome) => {
  vi.useFakeTimers()
  vi.stubGlobal('XMLHttpRequest', slowNetwork(pieces, answers))
  try {
    const onProgress = vi.fn()
    const attachment = { uri: 'data:video/mp4,film', type: 'video/mp4', name: 'film.mp4' }
    const upload = client.api
      .call('createPostAttachment', { attachment, timestamp: 1 }, { onProgress })
      .catch((error: ApiError) => error)
    // The clock may jump only once send() has set its timers, as pieces planned after the jump
    // would not arrive within it.
    await vi.waitFor(() => expect(vi.getTimerCount()).toBeGreaterThan(1))
    // The finished upload needs 401 of these 460 seconds, far beyond a minute, but is never silent
    // for longer than 40. The other falls silent at 120 seconds and is given up at 180, just when
    // this time ends.
    await vi.advanceTimersByTimeAsync(pieces * 40_000 + 60_000)
    expect(await upload).toMatchObject(outcome)
    expect(onProgress.mock.calls).toEqual(Array.from({ length: pieces }, (_, at) => [at + 1, 10]))
  } finally {
    vi.useRealTimers()
    vi.unstubAllGlobals()
  }
})

test('an upload ends with its user and makes room for those of the next', async () => {
  vi.useFakeTimers()
  vi.stubGlobal('XMLHttpRequest', slowNetwork(10, true))
  try {
    const { api, app } = client
    const attachment = { uri: 'data:video/mp4,film', type: 'video/mp4', name: 'film.mp4' }
    const onProgress = vi.fn()
    const settled = vi.fn()
    const upload = () => api.call('createPostAttachment', { attachment, timestamp: 1 }, { onProgress })
    // Two uploads run at a time, so the third is still waiting when the user signs out.
    for (let count = 0; count < 3; count++) upload().finally(settled)
    await vi.waitFor(() => expect(vi.getTimerCount()).toBeGreaterThan(2))
    await vi.advanceTimersByTimeAsync(40_000)
    app.logout()
    // Forgets the old uploads' progress, so that the count below belongs to the next one alone.
    onProgress.mockClear()
    const next = upload()
    // Enough for one upload of 401 seconds that starts right away. Had the old ones kept their
    // places, they would have run for some 360 seconds more, and the next would not be done in
    // time.
    await vi.advanceTimersByTimeAsync(410_000)
    expect(await next).toEqual({ id: '7' })
    expect(onProgress).toHaveBeenCalledTimes(10)
    // The old uploads neither succeed nor fail for their callers, not even the one that never
    // started.
    expect(settled).not.toHaveBeenCalled()
  } finally {
    vi.useRealTimers()
    vi.unstubAllGlobals()
  }
})

test('looks up addresses and places', async () => {
  const lookUps = await import('./addressLookUps')
  const { predictions = [] } = await lookUps.fetchGoogleMapAutocomplete('a')
  // Members may be missing from an answer. The defaults let the test go on to the checks below
  // instead of stopping at a TypeError.
  const address = predictions[0]?.description ?? ''
  const { results = [] } = await lookUps.fetchGoogleMapGeoLocation(address)
  const { lat = 0, lng = 0 } = results[0]?.geometry?.location ?? {}
  const found = await lookUps.fetchGoogleMapsAddress({ latitude: lat, longitude: lng })
  // Needed for the last check, since every string contains an empty one.
  expect(address).not.toBe('')
  expect(found.status).toBe('OK')
  expect(found.results?.[0]?.formatted_address).toContain(address)
})
