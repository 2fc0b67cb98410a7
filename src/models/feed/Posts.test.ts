/*
 * Runs the application on scripted server answers and checks that a post has one state wherever it
 * is listed. `start` loads the same post through the main news, a repost and a space's news, and
 * hands each test that object with a way to look up its other places. The tests then edit it, let
 * outdated answers arrive after a change, and page through many posts until unused ones leave the
 * store.
 */
import { setFlagsFromString } from 'node:v8'
import { runInNewContext } from 'node:vm'
import { expect, test, vi } from 'vitest'
import type { Wire } from '../../api/ServerTypes'
import { startApplication } from '../../core/applicationForTests'
import { PostCreateOrEditForm } from './PostCreateOrEditForm'

// Vitest lifts this above the imports, so the form already gets the replaced module when it loads.
vi.mock('../../api/pagePreview', () => ({ loadPreview: async () => undefined }))

const bakery: Wire.Space = { id: '5', type: 'community', tabs: [{ id: 't', type: 'posts' }] }
const old: Wire.Post = { id: '1', space: bakery, description: 'Old', likes_count: 4, reposts_count: 1 }

/** A post in the feed, on its page, and in a repost. */
const start = async (answers: Parameters<typeof startApplication>[0] = {}) => {
  const started = startApplication({
    getEntitySocialStatus: {},
    getMainNews: () => [{ id: '2', type: 'repost', original_post: old }, old],
    getSpaceNews: () => [old],
    getPost: old,
    ...answers,
  })
  const { app, model } = started
  const { newsList } = model.spacePages.open('5')
  await Promise.all([app.getMainNews(), app.loadSpaceNews(newsList)])
  const post = newsList.get('1')
  if (!post) throw new Error('It is there')
  // Looked up anew at each call, so an edit that put another object in the lists would show.
  const copies = () => [model.mainNewsList.get('1'), model.mainNewsList.get('2')?.originalPost]
  return { ...started, newsList, post, copies }
}

test('whatever shows a post shows the same one, also after an edit', async () => {
  const { post, copies } = await start({ updatePost: { id: '1', description: 'Better' } })
  expect(copies()).toEqual([post, post])
  const form = new PostCreateOrEditForm(post)
  form.setDescription('Better')
  expect(post.description).toBe('Old')
  expect(await form.onSave()).toBe(post)
  expect(copies()).toEqual([post, post])
  // The answer to the edit names no likes, so the 4 from the first load has to survive it.
  expect(post).toMatchObject({ description: 'Better', likesCount: 4 })
})

test.each<
  [
    string,
    Parameters<typeof startApplication>[0],
    (started: Awaited<ReturnType<typeof start>>) => unknown,
    object,
  ]
>([
  [
    'a like',
    { setLike: { likes: 5 } },
    ({ app, post }) => app.setLike4Post(post),
    { likesCount: 5, liked: true },
  ],
  ['a deletion', { deletePost: undefined }, ({ app, post }) => app.deletePost(post), { isGone: true }],
  [
    'a comment',
    { sendComment: { comments: 7 } },
    ({ app }) => app.sendComment({ content_id: '1', content_type: 'post', comment: 'Yes', space_id: 's' }),
    { commentsCount: 7 },
  ],
])('%s stays when an answer comes that was asked for before', async (_what, answers, change, expected) => {
  const started = await start(answers)
  const { app, post, answers: server } = started
  const late: (() => void)[] = []
  // The answer is a promise whose resolver waits in `late`, which lets the test decide when it
  // arrives.
  const later = (answer: unknown) => () => new Promise(resolve => late.push(() => resolve(answer)))
  Object.assign(server, {
    getMainNews: later([{ ...old, liked: false }]),
    getPost: later(old),
    getEntitySocialStatus: later({ comments: 6 }),
  })
  void app.getMainNews('again')
  const reads = [app.getSinglePost('1'), app.getPostSocialStatus('1')]
  // The reads must have asked by now. A request that comes later, such as one set off by the
  // change, is not in this copy and gets no answer from the loop below.
  const before = [...late]
  await change(started)
  expect(post).toMatchObject(expected)
  for (const answer of before) answer()
  await Promise.all(reads)
  expect(post).toMatchObject(expected)
  // A read that begins after the change does count: likes go to 9, comments to 8, and a deleted
  // post is back.
  Object.assign(server, { getPost: { ...old, likes_count: 9 }, getEntitySocialStatus: { comments: 8 } })
  await app.getSinglePost('1')
  await vi.waitFor(() => expect(post).toMatchObject({ likesCount: 9, commentsCount: 8, isGone: false }))
})

test('a post that nothing shows any longer leaves the store, and its comments too', async () => {
  setFlagsFromString('--expose_gc')
  // V8 gives `gc` only to contexts made after the flag was set, hence the new one.
  const collect = runInNewContext('gc') as () => void
  let first = 0
  const { app, model } = startApplication({
    getEntitySocialStatus: { comments: 1 },
    getEntityComments: { comments: [{ comment_id: 1 }] },
    // Ten new ids a round, so 100 rounds bring 1000 different posts.
    getMainNews: () => Array.from({ length: 10 }, () => ({ id: String(first++) })),
  })
  for (let round = 0; round < 100; round++) {
    await app.getMainNews()
    // What an answer holds on to goes with the next turn.
    await new Promise(resolve => setTimeout(resolve))
    if (round % 10 === 0) collect()
  }
  collect()
  expect(model.posts.list.length).toBeLessThan(50)
  // `size` gets more room than `list`, 400 against 50, yet stays well below the 1000 ids that came
  // through.
  for (const { size } of [model.posts, model.entityComments]) expect(size).toBeLessThanOrEqual(400)
})
