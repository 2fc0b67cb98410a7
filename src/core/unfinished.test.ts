/*
 * Runs the application against a test backend and checks that what a user makes is there exactly
 * once, however its request was interrupted. The makings table describes each thing as steps: open
 * its form, fill it, send it, and find it in the backend's state. The first test starts a second
 * application from the state that the first had written and sends from there, without filling the
 * form again; the second test sends the same form twice in one run. The backend's state at load
 * gives the ids that the rows use, and the backend is reset before each test.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import type { State } from '../../backend/state.ts'
import { startClient } from '../api/clientForTests'
import type { AdsCreateOrEditForm } from '../models/advertising/AdsCreateOrEditForm'
import type { SpaceCreateOrEditForm } from '../models/spaceForms/SpaceCreateOrEditForm'
import { fillTeaHouse } from '../models/spaceForms/teaHouseForTests'
import { pictures } from '../platform/pictures'

const client = await startClient()
// What reads the backend's address waits until there is one.
const { bootstrapApplication } = await import('./bootstrappedForTests')
const { CommentsController } = await import('../models/feed/CommentsController')
const { News } = await import('../models/feed/News')
const { PostCreateOrEditForm } = await import('../models/feed/PostCreateOrEditForm')
const { ComplaintForm } = await import('../models/complaints/ComplaintForm')
const { CreateHighlightForm } = await import('../models/stories/CreateHighlightForm')

beforeEach(() => {
  vi.spyOn(pictures, 'measure').mockResolvedValue({ width: 1, height: 1 })
  // Returned, so that each test waits until the backend is back at its start.
  return client.reset()
})
afterAll(() => client.stop())

/** Emma's application, with what an earlier run has left. */
const start = async (state?: object) => {
  const started = await bootstrapApplication({
    state: state ?? {
      installTime: 1,
      session: {},
      profile: { id: '1', verified: true, profile_space_id: '101' },
    },
    accessToken: 'owner-token',
  })
  started.app.api = client.api
  started.model.setNavigationReady()
  await vi.waitFor(() => expect(started.screens().at(-1)).toBe('Spaces'), 5000)
  await started.app.getProfile()
  // The post row takes its space from the profile, so a start is over only when that space is
  // there.
  await vi.waitFor(() => expect(started.model.profile.space).toBeDefined(), 5000)
  return started
}
type Started = Awaited<ReturnType<typeof start>>

/**
 * The pattern has to cover the whole path: the one that ends in spaces does not match
 * /core/api/v1/spaces/5/stories, while the one with a star in place of the 5 does. A star also
 * runs across slashes.
 */
const matches = (pattern: string, path: string): boolean =>
  new RegExp(`^${pattern.replaceAll('*', '.*')}$`).test(path)

/** The form on top. */
const formOf = <Form>({ history }: Started): Form => {
  const [, params] = history.at(-1) ?? []
  return (params as { form: Form }).form
}

/** Something that the user makes, in the order of their taps. What an earlier run has left stands in its form. */
interface Making {
  /** Opens the form. */
  open(started: Started): Promise<unknown> | unknown
  fill?(form: never, started: Started): void
  send(form: never, started: Started): Promise<unknown>
  /** The request that makes it. */
  path: string
  made(state: State): unknown[]
}
/**
 * Checks a row against its own form type, then drops that type, so that rows with different forms
 * fit one record. From there on the tests must hand a form only to the row that opened it, as the
 * compiler no longer tells them apart.
 */
const making = <Form>(row: {
  open(started: Started): Promise<Form> | Form
  fill?(form: Form, started: Started): void
  send(form: Form, started: Started): Promise<unknown>
  path: string
  made(state: State): unknown[]
}): Making => row as unknown as Making

const core = '/core/api/v1'
const cafe = (state: State) => state.spaces.find(({ name }) => name === 'Lantern Coffee')?.id ?? ''
const aPost = (state: State) => state.posts.find(({ space_id }) => space_id !== cafe(state))?.id ?? ''
/**
 * Read once for the whole file, so the ids taken from it have to be the same after each reset.
 */
const before = await client.state()
const PLACE = cafe(before)
const POST = aPost(before)
/** It is still there after a restart. */
const PICTURE = before.stories[0]?.media ?? ''

const advertise = async (started: Started, id = '') => {
  const space = await started.app.getSpace(PLACE)
  await started.app.getMyAdvertisingList()
  if (space) await started.app.onCopyAdvertising(space, id)
  // Whoever has paid already hears that, and sees no form.
  if (started.screens().at(-1) !== 'AdvertisingCreateScreen') return undefined
  const form = formOf<AdsCreateOrEditForm>(started)
  await vi.waitFor(() => expect(form.isPriced).toBe(true), 5000)
  return form
}
/** Looks at the preview before paying. */
const pay = async (form?: AdsCreateOrEditForm) => {
  // Without a form nothing is sent, and the count in the test decides whether that was right.
  if (!form) return
  form.onContinue()
  await new Promise(resolve => setTimeout(resolve, 800))
  await form.onCreate()
}
/**
 * User 1 is the one whose profile start puts in place.
 */
const ended = before.ads.find(({ authorId, spaceId }) => authorId === '1' && spaceId === PLACE)

const makings: Record<string, Making> = {
  post: making({
    open({ model }) {
      const post = new News(model)
      if (model.profile.space) post.setSpace(model.profile.space)
      return new PostCreateOrEditForm(post)
    },
    fill: form => form.setDescription('Fresh bread'),
    send: form => form.onSave(),
    path: `${core}/posts`,
    made: ({ posts }) => posts.filter(({ description }) => description === 'Fresh bread'),
  }),
  comment: making({
    open: ({ model }) => new CommentsController(model, POST),
    fill: ctrl => ctrl.setMessage('Fresh?'),
    send: ctrl => ctrl.onMessageAdd(),
    path: '/services/social/v1/comment',
    made: ({ comments }) => comments.filter(({ comment }) => comment === 'Fresh?'),
  }),
  community: making({
    async open(started) {
      started.app.navigateToCreateSpace()
      const form = formOf<SpaceCreateOrEditForm>(started)
      await vi.waitFor(() => expect(form.categoriesField.loading).toBe(false), 5000)
      return form
    },
    fill(form) {
      fillTeaHouse(form)
      form.avatarField.setValue(PICTURE)
    },
    send: form => form.save(),
    path: `${core}/spaces`,
    made: ({ spaces }) => spaces.filter(({ alias }) => alias === 'tea.house'),
  }),
  advertisement: making({
    open: advertise,
    fill(form) {
      form?.nameField.setValue('Buns')
      form?.advertising.setThumbnailFile({ id: before.media_files[0]?.id ?? '' })
    },
    send: pay,
    path: '/core/monetization-api/v1/advertising/story',
    made: ({ ads }) => ads.filter(({ name }) => name === 'Buns'),
  }),
  'advertisement that runs again': making({
    open: started => advertise(started, ended?.id),
    send: pay,
    path: '/core/monetization-api/v1/advertising/story',
    // The new one has the name of the one it repeats, so that one is left out by its id.
    made: ({ ads }) => ads.filter(({ name, id }) => name === ended?.name && id !== ended?.id),
  }),
  story: making({
    async open({ model }) {
      const space = model.spaces.addFromApi({ id: PLACE, type: 'community' })
      // The draft key is the one that showStoryPhotoMenu uses, and the space has the same id in
      // both runs, so the second run can take up the draft of the first.
      const form = model.editDrafts.take(`story of ${PLACE}`, CreateHighlightForm, space)
      await form.findUnsent()
      return form
    },
    fill: ({ highlight }) =>
      highlight.setMediaSelectorFile({
        ...{ url: PICTURE, filename: 'a.png', mime: 'image/png' },
        ...{ width: 1, height: 1, size: 1 },
      }),
    send: form => form.onCreate(),
    path: `${core}/spaces/*/stories`,
    made: ({ stories }) => stories.filter(({ id }) => !before.stories.some(known => known.id === id)),
  }),
  repost: making({
    open: () => {},
    // No form is involved, so a second send repeats the same call with the same post and place.
    send: (_form, { app }) => app.makeRepost(POST, PLACE),
    path: `${core}/posts/*/repost`,
    made: ({ posts }) => posts.filter(({ original_post_id }) => original_post_id === POST),
  }),
  complaint: making({
    open: () => new ComplaintForm({ contentType: 'postPreview', backToParams: { post: { id: POST } } }),
    send: form => form.send(),
    path: `${core}/users/me/complaints`,
    made: ({ complaints }) => complaints.filter(({ post_id }) => post_id === POST),
  }),
}

/** What is still written or unsure. */
const left = ({ model }: Started) => {
  // A store that serializes to nothing adds no entry, so an empty list means that none of these
  // five holds a draft or an attempt.
  const { attempts, commentDrafts, editDrafts, newSpace, postDrafts } = model
  const stores = [attempts, commentDrafts, editDrafts, newSpace, postDrafts]
  return stores.flatMap(store => Object.entries(store.serialize() ?? {}))
}

// Eleven cases: all eight makings lose their answer, and three of them also lose the application.
// Only the first kind has a drop in its rule, by which the test tells them apart.
test.each([
  ...Object.keys(makings).map(what => ({ what, lost: 'its answer', rule: { hold: 1000, drop: 'after' } })),
  ...['post', 'comment', 'advertisement'].map(what => ({
    ...{ what, lost: 'the application while it is on its way' },
    rule: { hold: 2000 },
  })),
])('$what: what loses $lost, and is sent again after a restart, is there once', async ({ what, rule }) => {
  const { open, fill, send, path, made } = makings[what] as Making
  const first = await start()
  const begun = (await open(first)) as never
  fill?.(begun, first)
  await client.answerWith({ method: 'POST', path, ...rule })
  // Not awaited, as the state for the second run has to be taken while this one is still waiting.
  const sending = send(begun, first)
  await vi.waitFor(async () => {
    const asked = await client.requests()
    expect(asked.some(({ method, path: to }) => method === 'POST' && matches(path, to))).toBe(true)
  }, 5000)
  // Whoever is told afterwards that it is there has nothing left to send.
  const [, state] = first.written.findLast(([file]) => file.endsWith('appData.json')) ?? []
  // With a drop the first run finishes before the restart; without one its request is still on its
  // way while the second application starts.
  if ('drop' in rule) await sending
  // The copy through JSON keeps the two applications from sharing objects, as after a real
  // restart.
  const second = await start(JSON.parse(JSON.stringify(state)))
  // Nothing is filled in here: the content has to come from the restored state.
  await send((await open(second)) as never, second)
  expect(made(await client.state())).toHaveLength(1)
  expect(left(second)).toEqual([])
  // The request of the first run may still take effect late, so the count is taken again once it
  // has ended.
  await sending
  expect(made(await client.state())).toHaveLength(1)
})

test.each(Object.keys(makings))(
  '%s: what the server finishes only after its line has broken is there once, though it is sent again at once',
  async what => {
    const { open, fill, send, path, made } = makings[what] as Making
    const started = await start()
    const form = (await open(started)) as never
    fill?.(form, started)
    await client.answerWith({ method: 'POST', path, drop: 'meanwhile', hold: 1000 })
    await send(form, started)
    // The server has not finished yet, so the second send sets out before there is anything to
    // find.
    expect(made(await client.state())).toEqual([])
    await send(form, started)
    expect(made(await client.state())).toHaveLength(1)
    expect(left(started)).toEqual([])
  },
)
