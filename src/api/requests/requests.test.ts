/*
 * Checks what requests send rather than what they return. One client is started for the whole file
 * and reset before each test; a test calls requests by name through it, then asks it what arrived
 * and compares the bodies or queries. Form bodies go through readable first, so that a row of the
 * table can state them as a plain object.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { startClient } from '../clientForTests'
import type { Requests } from '.'

/**
 * Filled in beforeAll, so it can be used inside tests and hooks but not in the rows of the table,
 * which are built earlier, while the file loads.
 */
let client: Awaited<ReturnType<typeof startClient>>

beforeAll(async () => {
  client = await startClient()
})
// The last test compares the whole list of requests, so those of earlier tests must not linger.
beforeEach(() => client.reset())
afterAll(() => client.stop())

type Name = keyof Requests
/**
 * The rows mix names and parameters that the compiler cannot match to each other. The cast borrows
 * the signature of one request for all of them; at run time the real name and parameters are
 * passed on.
 */
const send = (name: Name, params: unknown): Promise<unknown> =>
  client.api.call(name as 'getSpace', params as { id: string })

const picture = { uri: 'data:image/png;base64,iVBORw0KGgo=', type: 'image/png', name: 'me.png' }
/**
 * Twelve base64 characters, one of them padding, make 9 - 1 = 8 bytes.
 */
const sentPicture = { name: 'me.png', type: 'image/png', size: 8 }

/** The parts of a form by their names; repeated ones make a list. */
const readable = (body: unknown): unknown => {
  // JSON bodies are compared as they are; a form arrives as a list of names and values.
  if (!Array.isArray(body)) return body
  const parts: Record<string, unknown> = {}
  // A second value turns the entry into a pair, and flat keeps further ones on the same level:
  // '1', then '2', gives ['1', '2'], and a '3' would give ['1', '2', '3'].
  for (const { name, value } of body) parts[name] = name in parts ? [parts[name], value].flat() : value
  return parts
}

/** What arrives, for requests that leave things out, rename them or turn them into something else. */
test.each<[Name, unknown, unknown]>([
  ['requestOtp', { login: '+11111111111' }, { otp: { login: '+11111111111' } }],
  [
    'updateUser',
    { first_name: 'Emma' },
    { 'user[first_name]': 'Emma', 'user[last_name]': '', 'user[profile_space_id]': '' },
  ],
  [
    'updateUser',
    {
      first_name: 'Emma',
      last_name: 'Lind',
      profile_space_id: '1',
      interest_ids: [],
    },
    {
      'user[first_name]': 'Emma',
      'user[last_name]': 'Lind',
      'user[profile_space_id]': '1',
      'user[interest_ids]': '',
    },
  ],
  ['createSupportRequest', {}, { 'support_request[body]': '' }],
  [
    'createSpace',
    {
      name: 'Bakery',
      type: 'community',
      address: 'Main street',
      access_type: 'verified',
      alias: 'bakery',
      lat: 60,
      lng: 0,
      avatar: picture.uri,
      brandsIds: ['1', '2'],
      tabs: [{ type: 'posts' }, { type: 'contacts' }],
      categories: [{ id: '4' }],
    },
    {
      'space[name]': 'Bakery',
      'space[type]': 'community',
      'space[address]': 'Main street',
      'space[access_type]': 'verified',
      'space[enabled]': 'false',
      'space[alias]': 'bakery',
      'space[avatar]': { name: 'avatar.jpg', type: 'image/jpeg', size: 8 },
      'space[brand_ids][]': ['1', '2'],
      'space[tabs][0][visible]': 'true',
      'space[tabs][0][type]': 'posts',
      'space[tabs][1][visible]': 'true',
      'space[tabs][1][type]': 'contacts',
      'space[space_categories][0][category_id]': '4',
      'space[space_categories][0][primary]': 'false',
    },
  ],
  [
    'updateSpace',
    { id: '1', space: { status: '', website: '', name: '', cover: '' } },
    { 'space[status]': '', 'space[website]': '' },
  ],
  [
    'updateSpaceEnabled',
    { id: '1', space: { enabled: true }, location: { defined: true, latitude: 60.5, longitude: 20 } },
    { 'space[enabled]': 'true', 'space[lat]': '60.5', 'space[lng]': '20' },
  ],
  [
    'createTab',
    { spaceId: '5', data: { type: 'posts', visible: true, space_id: '9' } },
    { tab: { type: 'posts', visible: true, space_id: '5' } },
  ],
  [
    'createPost',
    {
      post: {
        title: 'Hello',
        description: 'Bread',
        attachment_ids: ['1'],
        mentions: [],
        data: { type: 'posts' },
      },
      spaceId: '5',
    },
    {
      post: {
        title: 'title',
        description: 'Bread',
        attachment_ids: ['1'],
        data: { type: 'posts' },
        space_id: '5',
      },
    },
  ],
  ['createSpaceHighlight', { space_id: '5', media: picture }, { 'story[media]': sentPicture }],
  ['updateComment', { comment: 'Yes', comment_id: '42' }, { comment: 'Yes', comment_id: 42 }],
])('%s sends what is meant', async (name, params, body) => {
  // Only the sent body matters here, so a call that fails over its answer is let pass. If nothing
  // was sent at all, the body is undefined and the comparison below fails.
  await send(name, params).catch(() => {})
  expect(readable((await client.requests()).at(-1)?.body)).toEqual(body)
})

test('uploads a picture from the web like one from the device', async () => {
  const avatar = (await client.state()).users[0]?.avatar
  await client.api.call('updateUser', { avatar })
  // A loose match, since updateUser also sends parts that were not set, such as an empty last
  // name, and the size depends on the picture.
  expect(readable((await client.requests()).at(-1)?.body)).toMatchObject({
    'user[avatar]': { name: 'image.jpg', type: 'image/jpg', size: expect.any(Number) },
  })
})

test('asks for lists with what is set', async () => {
  // Plus and equals signs have a meaning of their own in a query, so the cursor arrives unchanged
  // only if it was encoded.
  const cursor = 'a+b='
  await client.api
    .call('getSpaces', { type: '', lat: 60, lng: 0, query: 'tea & cake', after: cursor })
    .catch(() => {})
  await client.api.call('getMainNews', { page: 2, space_types: 'community', limit: 10 }).catch(() => {})
  await client.api.call('getSpaceNews', { tabId: '3', spaceId: '5' }).catch(() => {})
  await client.api.call('getUsersById', { userIds: ['1', 'a/b'] }).catch(() => {})
  // Compares number and order of the requests too. The empty type and the longitude of 0 do not
  // arrive, the tab wins over the space, and the user ids are joined by a comma.
  expect((await client.requests()).map(({ query }) => query)).toEqual([
    { lat: '60', query: 'tea & cake', after: cursor },
    { $limit: '10', page: '2', space_types: 'community' },
    { tab_id: '3' },
    { ids: '1,a/b' },
  ])
})
