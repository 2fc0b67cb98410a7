/*
 * Runs the backend's routes over real requests and checks the answers, from signing in to buying
 * advertising. One backend serves all the tests and is reset before each of them, so what a test
 * creates is meant for that test alone. A request goes through `ask` as a method with an address,
 * plus options for who asks (`as`), the body (`json` or `form`) and the headers, and comes back as
 * a status and a body. Within a test the steps build on each other, so their order matters.
 */
import { afterAll, beforeEach, expect, test } from 'vitest'
import { startForTests } from '../askForTests.ts'
import { centre } from '../town/plan.ts'

/**
 * Awaited at the top level, so the backend is up before the first test is registered, and the
 * hooks and tests below can share its functions.
 */
const backend = await startForTests()
const { ask, reset } = backend
beforeEach(() => reset())
afterAll(() => backend.stop())

const v1 = '/core/api/v1'
/**
 * The position is part of the query because `nearby` takes every distance as 0 when it has no
 * position, and then neither the radius nor the order would be tested.
 */
const here = `lat=${centre.lat}&lng=${centre.lng}`

/**
 * Gives the created space as its owner sees it. Entries in `more` win over the defaults because
 * they are spread last. The form says nothing of `space[enabled]` by default, so `create` leaves
 * the space switched off unless a test asks otherwise.
 */
const createSpace = async (more: Record<string, string> = {}) => {
  const form = {
    'space[name]': 'Kiosk',
    'space[type]': 'community',
    'space[access_type]': 'verified',
    ...more,
  }
  return (await ask(`POST ${v1}/spaces`, { form })).body.data
}

// Each row holds the title, the request, its options and the expected status. An empty `as` stands
// for the application's own credential without a user, while leaving `as` out asks as the default
// user, who is neither support nor in charge of everything.
test.each([
  ['a list without any credential', `GET ${v1}/spaces`, { headers: { Authorization: '' } }, 401],
  ['a list with the application’s credential', `GET ${v1}/spaces`, { as: '' }, 401],
  ['a public space with the application’s credential', `GET ${v1}/public/spaces/101`, { as: '' }, 200],
  ['a public space with an outlived token', `GET ${v1}/public/spaces/101`, { as: 'old' }, 401],
  ['a change of somebody else’s space', `PATCH ${v1}/spaces/101`, { as: 'member', form: {} }, 403],
  ['a brand decision of somebody else than support', `PATCH ${v1}/brand_requests/1/accept`, {}, 403],
  ['a brand decision of support', `PATCH ${v1}/brand_requests/1/accept`, { as: 'support' }, 200],
  ['the phone book without its keys', 'GET /chat/api/v1/user/contacts', {}, 401],
  [
    'a form without its boundary',
    `PATCH ${v1}/users/me`,
    { json: 1, headers: { 'Content-Type': 'multipart/form-data' } },
    400,
  ],
  ['an address that nobody knows', `GET ${v1}/ships`, {}, 404],
])('answers %s', async (_, request, given, status) => {
  // Only the status is compared; the title in the first column is there for the test's name.
  expect(await ask(request, given)).toMatchObject({ status })
})

test('lets in who knows the code, and nobody whose account is closed', async () => {
  // Signing in takes two requests: the first creates a code and gives its uuid, the second redeems
  // that uuid with the password. The uuid is read with `?.` so that a refused first step still
  // reaches the second and shows up as its answer.
  const signIn = async (login: string, password: string) => {
    const { body } = await ask(`POST ${v1}/otps`, { as: '', json: { otp: { login } } })
    return ask(`POST ${v1}/sessions`, {
      as: '',
      json: { session: { uuid: body.data?.uuid, type: 'otp', password } },
    })
  }
  // A wrong password does not use the code up. The later sign-in with the same number therefore
  // adds a second code, which passes only while `otp_limit` is at least 2.
  expect(await signIn('+12025550102', '9999')).toMatchObject({
    status: 422,
    body: { errors: { password: ['wrong or unexisting'] } },
  })
  // The password is right here, so the refusal comes from the account and not from the code.
  expect(await signIn('+12025550104', '1234')).toMatchObject({ status: 423 })
  // The token goes into the header by hand instead of through `as`, which proves that a token just
  // handed out opens the user's own record.
  const { access_token } = (await signIn('+12025550102', '1234')).body.data
  const { body } = await ask(`GET ${v1}/users/me`, { headers: { Authorization: `Bearer ${access_token}` } })
  expect(body.data).toMatchObject({ id: '2', first_name: 'Daniel' })
  // The login needs a plus sign and 7 to 15 digits, so `12` fails before any code is made.
  expect(await ask(`POST ${v1}/otps`, { as: '', json: { otp: { login: '12' } } })).toMatchObject({
    body: { errors: { phone: ['has wrong format'] } },
  })
})

test('gives each space once on the way through the pages, also when one is added meanwhile', async () => {
  const all: string[] = []
  // The first request sends an empty cursor; each later one sends the cursor of the page before
  // it.
  let after = ''
  for (;;) {
    const { data, page } = (await ask(`GET ${v1}/spaces?${here}&limit=25&after=${encodeURIComponent(after)}`))
      .body
    // An empty page is the end of the list and the only way out of the loop.
    if (!data.length) break
    all.push(...data.map(({ id }: { id: string }) => id))
    // True once, after the first full page of 25. The new space lies at the centre itself, at
    // distance 0, so it sorts in among the spaces already given. Paging by a plain offset would
    // then shift by one and give the 25th space again on the second page.
    if (all.length === 25)
      await createSpace({
        'space[enabled]': 'true',
        'space[lat]': String(centre.lat),
        'space[lng]': String(centre.lng),
      })
    after = page.cursor
  }
  // With 25 to a page, more than 150 spaces take at least seven pages, so the check for repeats
  // below really spans several cursors.
  expect(all.length).toBeGreaterThan(150)
  expect(new Set(all).size).toBe(all.length)
})

test('filters spaces by kind, words, radius, brand and category', async () => {
  const find = async (filter: string) => (await ask(`GET ${v1}/spaces?${here}&${filter}`)).body.data
  // The names on the left follow the order of the filters, since Promise.all keeps it. `2%2C3`
  // arrives as `2,3` and lets through a space with either brand, and a type that no space has
  // gives an empty list instead of an error.
  const [communities, none, coffee, near, branded, music] = await Promise.all(
    ['type=community', 'type=none', 'query=LANTERN', 'radius=400', 'brand_ids=2%2C3', 'category_ids=4'].map(
      find,
    ),
  )
  expect(communities.every((space: { type: string }) => space.type === 'community')).toBe(true)
  expect(none).toEqual([])
  // The capitals of the query must not matter. Both sides are in alphabetical order because the
  // answer itself comes sorted by distance.
  expect(coffee.map((space: { name: string }) => space.name).sort()).toEqual([
    'Lantern Coffee',
    'Lantern Coffee North',
    'Lantern Coffee at the Station',
    'Lantern Coffee by the River',
  ])
  expect(Math.max(...near.map((space: { distance: number }) => space.distance))).toBeLessThanOrEqual(400)
  expect(branded).toHaveLength(8)
  expect(music.length).toBeGreaterThan(5)
})

test('a space is founded, joined and left to another owner', async () => {
  const space = await createSpace({ 'space[alias]': 'kiosk', 'space[space_categories][0][category_id]': '1' })
  expect(space).toMatchObject({
    membership: { role: 'owner' },
    categories: [{ id: '1' }],
    followed_by_viewer: [],
  })
  expect(space.tabs.map(({ type }: { type: string }) => type)).toEqual(['contacts', 'posts', 'work_schedule'])
  // The alias differs from the first one only by its capital letter, and `checkAlias` compares in
  // lower case.
  const again = await ask(`POST ${v1}/spaces`, {
    form: { 'space[name]': 'Kiosk', 'space[type]': 'community', 'space[alias]': 'Kiosk' },
  })
  expect(again).toMatchObject({ status: 422, body: { errors: { alias: ['has already been taken'] } } })

  // The space was created with verified access, so joining leaves the membership waiting for a
  // decision.
  const joined = (await ask(`POST ${v1}/spaces/${space.id}/membership`, { as: 'member' })).body.data
  expect(joined).toMatchObject({ status: 'processing', user: { id: '2' } })
  const requests = await ask(`GET ${v1}/users/me/space_memberships?status=processing&subset=incoming`)
  // The owner's incoming request has to equal the member's own answer in every field, with the
  // short form of the space added.
  expect(requests.body.data).toContainEqual({ ...joined, space: { id: space.id, name: 'Kiosk' } })

  const membership = `${v1}/spaces/${space.id}/memberships/${joined.id}`
  // Accepting somebody as owner hands the space over: `user_id` moves to the member and the
  // founder stays on as admin.
  await ask(`PATCH ${membership}`, { json: { space_membership: { status: 'accepted', role: 'owner' } } })
  const { body } = await ask(`GET ${v1}/spaces/${space.id}`)
  expect(body.data).toMatchObject({ user_id: '2', members_count: 2, membership: { role: 'admin' } })
  // An admin may change a space but not delete it, so the founder is refused first and the new
  // owner succeeds afterwards.
  expect(await ask(`DELETE ${v1}/spaces/${space.id}`)).toMatchObject({ status: 403 })
  expect(await ask(`DELETE ${v1}/spaces/${space.id}`, { as: 'member' })).toMatchObject({ status: 204 })
})

test('a deleted space leaves nothing to decide, to follow or to advertise', async () => {
  // Takes the space of the first membership in the list; the test needs it to be advertised as
  // well, which the first count below makes sure of.
  const [asked] = (await ask(`GET ${v1}/users/me/space_memberships`)).body.data
  const { id } = asked.space
  const advertised = async () =>
    (
      await ask(`GET /core/monetization-api/v1/advertising/story/distribution?${here}&radius=9999`, {
        as: 'member',
      })
    ).body.filter(({ spaceId }: { spaceId: string }) => spaceId === id).length
  // Without this count beforehand, the 0 at the end would also pass for a space that never had an
  // advertisement.
  expect(await advertised()).toBeGreaterThan(0)
  await ask(`DELETE ${v1}/spaces/${id}`)
  const left = (await ask(`GET ${v1}/users/me/space_memberships`)).body.data
  expect(left.filter(({ space }: typeof asked) => space.id === id)).toEqual([])
  // The space can still be read by its address after deletion, marked as deleted and without
  // followers.
  expect((await ask(`GET ${v1}/spaces/${id}`)).body.data).toMatchObject({ deleted: true, followers_count: 0 })
  expect(await advertised()).toBe(0)
})

test('choosing to be visible always ends the twenty minutes', async () => {
  const [{ profile_space_id }] = (await ask('GET /_control/state')).body.users
  const show = async (more: object) =>
    (await ask(`PATCH ${v1}/spaces/${profile_space_id}`, { form: { 'space[enabled]': 'true', ...more } }))
      .body.data
  // One minute ahead is far enough not to pass during the test. The text is compared exactly, so
  // the backend has to give the end back as it was sent.
  const soon = new Date(Date.now() + 60_000).toISOString()
  expect(await show({ 'space[enabled_until]': soon })).toMatchObject({ enabled: true, enabled_until: soon })
  // The form switches the space on again without naming an end, and `update` then drops the
  // earlier one.
  expect((await show({})).enabled_until).toBeUndefined()
  // The form says `true`, but the end lies in 1970, so the answer has to show the space as
  // switched off.
  expect(await show({ 'space[enabled_until]': new Date(0).toISOString() })).toMatchObject({ enabled: false })
})

/** A JPEG file's beginning: 640 wide, 480 high. */
const jpeg = Buffer.from('ffd8ffe000104a46494600010100000100010000ffc000110801e00280', 'hex')

test('a post is written, liked, discussed, shared and deleted', async () => {
  const file = new File([jpeg], 'bread.jpg', { type: 'image/jpeg' })
  const attachment = (await ask(`POST ${v1}/post_attachments`, { form: { 'attachment[file]': file } })).body
    .data
  // The form carries nothing but the file, so the width and height have to be read from its bytes.
  expect(attachment).toMatchObject({ width: 640, height: 480, mime_type: 'image/jpeg' })
  expect(Buffer.from(await (await fetch(attachment.original)).arrayBuffer())).toEqual(jpeg)

  const words = { description: 'Fresh bread', attachment_ids: [attachment.id] }
  const post = (await ask(`POST ${v1}/posts`, { json: { post: words } })).body.data
  // The whole post is compared, so the news must show it exactly as it was answered on creation,
  // and in first place.
  expect((await ask(`GET ${v1}/users/me/news`)).body.data[0]).toEqual(post)

  const like = { liked: true, content_id: post.id, content_type: 'post' }
  // The like is given through one address and repeated through the other. The refusal of the
  // second shows that both work on the same likes.
  await ask(`POST ${v1}/social/likes/like`, { as: 'member', json: { post_id: post.id, liked: true } })
  expect((await ask('POST /services/social/v1/like', { as: 'member', json: like })).body).toEqual({
    error: 'duplicate like',
  })
  const comment = { content_id: post.id, content_type: 'post', comment: 'Is there more?' }
  expect((await ask('POST /services/social/v1/comment', { as: 'member', json: comment })).body).toEqual({
    comments: 1,
  })
  expect((await ask(`GET /services/social/v1/${post.id}`, { as: 'member' })).body).toMatchObject({
    content_type: 'post',
    likes: 1,
    liked: true,
    comments: 1,
  })

  const member = (await ask(`GET ${v1}/users/me`, { as: 'member' })).body.data.profile_space_id
  // The repost goes into the member's own profile space, while the original belongs to the default
  // user.
  const share = { as: 'member', json: { post: { space_id: member } } }
  const repost = (await ask(`POST ${v1}/posts/${post.id}/repost`, share)).body.data
  expect(repost).toMatchObject({ type: 'repost', original_post: { id: post.id, reposts_count: 1 } })
  expect(await ask(`DELETE ${v1}/posts/${post.id}`, { as: 'member' })).toMatchObject({ status: 403 })
  expect(await ask(`DELETE ${v1}/posts/${post.id}`)).toMatchObject({ status: 204 })
  // Likes and comments are reached through the post's id, so once the post is gone `kindOf` no
  // longer finds anything to report on.
  expect(await ask(`GET /services/social/v1/${post.id}`)).toEqual({
    status: 404,
    body: { error: 'object does not exist' },
  })
})

test('points are bought once and spent on advertising', async () => {
  // The account counts in hundredths of a point, so the sums below are in whole points.
  const balance = async () =>
    (await ask(`GET ${v1}/users/me/cash_account`, { as: 'member' })).body.data.balance / 100
  // The elements are evaluated in order, so the balance is read before the payment begins.
  const [before, { body }] = [
    await balance(),
    await ask('POST /core/monetization-api/v1/payment', { as: 'member', json: { paymentPackageId: 1 } }),
  ]
  // The page that ends the payment is opened twice, as when somebody reloads it, and may credit
  // the 500 points only once.
  const end = body.iframeUrl.replace('checkout', 'success')
  await fetch(end)
  await fetch(end)
  expect(await balance()).toBe(before + 500)

  const media = new File([jpeg], 'cover.jpg', { type: 'image/jpeg' })
  const { id } = (
    await ask('POST /core/monetization-api/v1/content/upload', { as: 'member', form: { file: media } })
  ).body
  const spaceId = (await ask(`GET ${v1}/users/me`, { as: 'member' })).body.data.profile_space_id
  const story = { name: 'Jazz', lifetime: 36_000, radius: 2000, mediaFileIds: [id], spaceId, ...centre }
  const advertise = (more: object) =>
    ask('POST /core/monetization-api/v1/advertising/story', { as: 'member', json: { ...story, ...more } })
  expect((await advertise({})).body).toMatchObject({
    name: 'Jazz',
    currentViews: 0,
    price: { basePrice: 1000 },
  })
  // The price of 1000 hundredths is 10 points: 500 bought less 10 spent leaves 490 more than
  // before.
  expect(await balance()).toBe(before + 490)
  // A lifetime a thousand times the accepted one is refused.
  expect(await advertise({ lifetime: 36_000_000 })).toMatchObject({ status: 422 })
  const nearby = await ask(
    `GET /core/monetization-api/v1/advertising/story/distribution?${here}&radius=5000000`,
  )
  expect(nearby.body.map(({ name }: { name: string }) => name)).toContain('Jazz')
})
