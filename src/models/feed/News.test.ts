/*
 * Checks posts through the real model: how records merge into shared objects, what reposts show,
 * and how media, link previews, deletion and reposting behave. Only the page reader and the server
 * answers are replaced. `asked` records the addresses requested from the fake reader, and
 * `isOffline` makes that reader fail.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { Wire } from '../../api/ServerTypes'
import { failure, startApplication } from '../../core/applicationForTests'
import { News } from './News'
import { NewsList } from './NewsList'

const asked: string[] = []
let isOffline = false
// Vitest lifts this call above the imports. The factory may still name `asked` and `isOffline`, as
// they are read only when a preview is loaded.
vi.mock('../../api/pagePreview', () => ({
  loadPreview: async (url: string) => {
    // Noted before the failure, so attempts without a network count too.
    asked.push(url)
    if (isOffline) throw new Error('No network')
    return { title: 'Bakery', images: [] }
  },
}))

let { app, model } = startApplication()
// Spaces, posts and links are kept by the model. With an old one, an address that an earlier test
// had looked up would not be asked for again.
beforeEach(() => {
  asked.length = 0
  ;({ app, model } = startApplication())
})

const bakery: Wire.Space = { id: '5', name: 'Bakery', type: 'community', is_public: true, user_id: '1' }
const film = { id: 'f', mime_type: 'video/mp4', original: 'f.mp4', timestamp: 10 }
const photo = { id: 'p', mime_type: 'image/jpeg', original: 'p.jpg', width: 640, height: 360, timestamp: 20 }

test('all posts of a space share its object, and a short record takes nothing from it', () => {
  const one = new News(model, { id: '1', space: bakery })
  // This record has no `is_public` or `user_id`, so both keep their values while the name is
  // replaced.
  const other = new News(model, { id: '2', space: { id: '5', name: 'The Bakery' } })
  expect(one.space).toBe(other.space)
  expect(one.space).toMatchObject({ name: 'The Bakery', isPublic: true, userId: '1' })
})

test('a repost shows the other post, and answers for itself', () => {
  const original = {
    id: '1',
    space: bakery,
    description: 'Fresh bread',
    attachments: [photo],
    likes_count: 9,
  }
  const inserted_at = '2030-01-02T10:00:00Z'
  const repost = new News(model, {
    id: '2',
    type: 'repost',
    original_post: original,
    likes_count: 3,
    inserted_at,
  })
  expect(repost.content.description).toBe('Fresh bread')
  expect(repost.hasMedia).toBe(true)
  expect(repost).toMatchObject({ likesCount: 3, dateFormatted: '2 January, 2030' })
  // A repost record without `original_post` clears the original, unlike other absent fields, which
  // mostly keep what was there.
  repost.setFromApi({ id: '2', type: 'repost' })
  expect(repost.isRepostBlockedOrDeleted).toBe(true)
})

test('what the server counts down to nothing is nothing', () => {
  const post = new News(model, { id: '1', reposts_count: 5, cover: 'a.jpg', likes_count: 2, liked: true })
  // Zero, an empty string and false are values here. Merging with `||` instead of `??` would keep
  // 5, "a.jpg", 2 and true.
  post.setFromApi({ id: '1', reposts_count: 0, cover: '', likes_count: 0, liked: false })
  expect(post).toMatchObject({ repostsCount: 0, cover: '', likesCount: 0, liked: false })
})

test('media keep the order in which they were sent, and their place when the post is read again', () => {
  const turned = { ...photo, id: 't', rotate: 90, timestamp: 30 }
  // Sent in reverse, so the expected order can come only from the timestamps 10, 20 and 30.
  const post = new News(model, { id: '1', attachments: [turned, photo, film] })
  const [first, , third] = post.media.list
  expect(post.media.ids).toEqual(['f', 'p', 't'])
  // A turn by 90 degrees swaps 640 by 360 into 360 by 640.
  expect(third).toMatchObject({ width: 360, height: 640 })
  first?.setProgressTime(14)
  first?.play(post)
  // The same film object must survive the second reading, or its progress and the post it plays in
  // would be lost.
  post.setFromApi({ id: '1', attachments: [film] })
  expect(post.media.list).toEqual([first])
  expect(first).toMatchObject({ progress: 14, playingIn: post })
})

test('the page behind an address is asked for once, however it is written and whoever names it', async () => {
  const text = 'Look: https://Bakery.example/Menu?A=1, bakery.com/menu or me@bakery.example'
  const post = new News(model, { id: '1', description: text })
  const other = new News(model, { id: '2', description: 'HTTPS://BAKERY.example/Menu?A=1' })
  // Creating posts asks for nothing; reading `links` does.
  expect(asked).toEqual([])
  expect(post.links.map(({ url }) => url)).toEqual([
    'https://Bakery.example/Menu?A=1',
    'http://bakery.com/menu',
  ])
  // Scheme and host are lowercased for the lookup, so both spellings share one `Link`. The path
  // keeps its capitals, as they may matter there.
  expect(other.links[0]).toBe(post.links[0])
  expect(asked).toHaveLength(2)
  await vi.waitFor(() => expect(post.links[0]).toMatchObject({ title: 'Bakery', loading: false }))
})

test('a text full of addresses has a few pages asked for', () => {
  const addresses = Array.from({ length: 30 }, (_, at) => `https://bakery.example/${at}`)
  const post = new News(model, { id: '3', description: addresses.join(' ') })
  expect(post.links.map(({ url }) => url)).toEqual(addresses.slice(0, 5))
  expect(asked).toHaveLength(5)
})

test('a deleted repost no longer counts for what it shared', async () => {
  const started = startApplication({ deletePost: undefined })
  const list = new NewsList(started.model, { paginationLimit: 10 })
  // The repost brings in post 1 first, without a count. The second record then sets the count to 1
  // on that same object, so the deletion can lower it to 0.
  list.syncFromApi([
    { id: '3', type: 'repost', original_post: { id: '1' } },
    { id: '1', reposts_count: 1 },
  ])
  const repost = list.get('3')
  if (repost) await started.app.deletePost(repost)
  expect(list.list.map(({ id }) => id)).toEqual(['1'])
  expect(list.get('1')?.repostsCount).toBe(0)
})

test.each([
  ['stays, and the user hears why', 500, ['1']],
  ['is gone when somebody else was faster', 404, []],
])('a post that cannot be deleted %s', async (_, status, left) => {
  const { app, model } = startApplication({ deletePost: failure(status), getPost: failure(status) })
  const list = new NewsList(model)
  list.syncFromApi([{ id: '1' }])
  const [post] = list.list
  if (post) await app.deletePost(post).catch(() => {})
  expect(list.list.map(({ id }) => id)).toEqual(left)
  // A message is expected exactly when the post is left: after 500, but not after 404.
  expect(model.snacksCtrl.message !== '').toBe(left.length > 0)
})

test('only what everybody may see can be reposted, and the page that shows it decides', () => {
  const post = new News(model, { id: '1', space: { ...bakery, is_public: false } })
  const shownAs = () => app.modal.lastEntry?.type
  post.showChoosePlaceForRepostModal()
  expect(shownAs()).toBe('dialog')
  // The passed space takes the place of the post's own private one, so the choice of a place opens
  // instead of the notice.
  post.showChoosePlaceForRepostModal(model.spaces.addFromApi({ id: '6', is_public: true }))
  expect(shownAs()).toBe('bottom')
})

test('a page that was looked for without a network shows itself when there is one', async () => {
  isOffline = true
  const post = new News(model, { id: '1', description: 'See https://bakery.example' })
  const [link] = post.links
  // A failed read also ends loading, which shows that the first attempt is over and the link waits
  // for a repeat.
  await expect.poll(() => link?.loading).toBe(false)
  isOffline = false
  app.missedReads.repeat()
  await expect.poll(() => link?.title).toBe('Bakery')
  // The link stopped listening at the first repeat, so this one asks for nothing: one failed read
  // and one good one make 2.
  app.missedReads.repeat()
  expect(asked).toHaveLength(2)
})
