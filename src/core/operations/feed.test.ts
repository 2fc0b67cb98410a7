/*
 * Drives the feed operations against an application whose server is a table of answers by request
 * name, then checks what the lists show and which requests went out. A test hands its answers to
 * `start`, calls operations on `app`, and reads `shown` for the post ids and `asked` for the
 * parameters sent. Several tests replace an entry of the table halfway, to let the town grow, a
 * page fail or the server recover. Generated posts count down from the newest, so a hole or a
 * repeated page shows in the ids.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { Wire } from '../../api/ServerTypes'
import { failure, startApplication } from '../applicationForTests'

vi.mock('../../api/pagePreview', () => ({ loadPreview: async () => undefined }))

const post = (id: number, extra: Partial<Wire.Post> = {}): Wire.Post => ({ id: String(id), ...extra })
const pictured = { cover: 'a.jpg', attachments: [{ id: 'a', original: 'a.jpg', width: 4, height: 3 }] }
const posts = (count: number, extra?: Partial<Wire.Post>) =>
  Array.from({ length: count }, (_, at) => post(count - at, extra))

/** A town with so many posts, read by page number. */
const town = (count: number) => ({
  // With 13 posts, page 2 is the slice from 10 to 20 and holds the ids 3, 2, 1. Without a number
  // it is page 1.
  getMainNews: ({ page = 1, limit = 10 }: Wire.MainNewsParams) =>
    posts(count).slice((page - 1) * limit, page * limit),
  getEntitySocialStatus: {},
})

/**
 * The position has to be there before anything is read: without one `loadFeed` returns early for
 * every feed but the main one, and no request goes out.
 */
const start = (answers: Parameters<typeof startApplication>[0]) => {
  const started = startApplication({ getEntitySocialStatus: {}, ...answers })
  const { model, sent } = started
  model.geoPosition.load({
    lastPosition: { latitude: 60, longitude: 24 },
    lastPositionUpdateTime: Date.now(),
  })
  const asked = (name: string) => sent.filter(([asked]) => asked === name).map(([, params]) => params)
  const shown = () => model.mainNewsList.mixedPosts.map(({ id }) => Number(id))
  return { ...started, asked, shown }
}

beforeEach(() => void vi.restoreAllMocks())

test('thirteen posts come in two pages, and reading on at the end asks nothing', async () => {
  const { app, model, asked, shown } = start(town(13))
  await app.getMainNews()
  expect(shown()).toHaveLength(10)
  expect(model.mainNewsList.pagination.lastPage).toBe(false)
  // Two calls at once must end in one request for page 2. The call after them finds the last page
  // reached and sends nothing.
  await Promise.all([app.getMoreNews(model.mainNewsList), app.getMoreNews(model.mainNewsList)])
  expect(shown()).toEqual([13, 12, 11, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1])
  await app.getMoreNews(model.mainNewsList)
  expect(asked('getMainNews')).toEqual([
    { limit: 10, page: undefined, space_types: '' },
    { limit: 10, page: 2, space_types: '' },
  ])
})

test('what is deleted while somebody reads takes no other post from them', async () => {
  const { app, model, answers, shown } = start({ ...town(25), deletePost: {} })
  const all = posts(25)
  // The server leaves out what is gone, so its pages shift. Once post 25 is deleted the rest
  // begins at 24, and page 2 by number would be 14 to 5: post 15 would be skipped.
  answers.getMainNews = ({ page = 1, limit = 10 }: Wire.MainNewsParams) =>
    all.filter(({ id }) => !model.posts.goneIds.has(id)).slice((page - 1) * limit, page * limit)
  const list = model.mainNewsList
  await app.getMainNews()
  const [first, second] = list.mixedPosts
  for (const post of [first, second]) {
    if (post) await app.deletePost(post)
    await vi.waitFor(() => expect(list.loading).toBe(false))
    await app.getMoreNews(list)
  }
  expect(shown()).toEqual(all.slice(2).map(({ id }) => Number(id)))
})

test('whoever returns to the feed finds everything that they had read', async () => {
  const { app, model, asked, shown } = start(town(40))
  await app.getMainNews()
  await app.getMoreNews(model.mainNewsList)
  const [, second] = model.mainNewsList.mixedPosts
  app.navigateToNews()
  // `navigateToNews` gives no promise to wait for. A look at `loading` alone might come before the
  // read has begun, so the third request is awaited first.
  await vi.waitFor(() => expect(asked('getMainNews')).toHaveLength(3))
  await vi.waitFor(() => expect(model.mainNewsList.loading).toBe(false))
  expect(shown()).toHaveLength(20)
  expect(model.mainNewsList.mixedPosts[1]).toBe(second)
})

test('whoever returns to the feed finds the post at which they were, below all new ones', async () => {
  const { app, model, answers, shown } = start(town(40))
  await app.getMainNews()
  await app.getMoreNews(model.mainNewsList)
  Object.assign(answers, town(45))
  await app.getMainNews('again')
  // Two pages had shown 40 to 21. Read again, the feed gains 45 to 41 above and still reaches down
  // to 21, which makes 25.
  expect([shown().length, shown().at(-1)]).toEqual([25, 21])
  await app.getMoreNews(model.mainNewsList)
  // Counted in tens, page 3 of the grown town is 25 to 16. Five of those are shown already, so the
  // feed grows by 20 to 16.
  expect([shown().length, shown().at(-1)]).toEqual([30, 16])
})

test('another filter begins anew, and what was on its way never shows', async () => {
  const answers: ((posts: Wire.Post[]) => void)[] = []
  const { model, app, asked, shown } = start({
    getMainNews: () => new Promise(answer => answers.push(answer)),
  })
  void app.getMainNews()
  model.mainNewsList.setFilter('self_employed')
  await vi.waitFor(() => expect(answers).toHaveLength(2))
  // The newer request is answered first. The answer to the older one comes after it and must be
  // dropped, or post 1 would show under the wrong filter.
  answers[1]?.([post(2)])
  answers[0]?.([post(1)])
  await vi.waitFor(() => expect(shown()).toEqual([2]))
  expect(model.mainNewsList.pagination.currentPage).toBe(1)
  expect(asked('getMainNews')[1]).toMatchObject({ space_types: 'self_employed' })
})

test('a failed page can be asked for again', async () => {
  const { app, model, answers, shown } = start(town(13))
  await app.getMainNews()
  const { getMainNews } = answers
  answers.getMainNews = failure()
  await app.getMoreNews(model.mainNewsList).catch(() => {})
  expect(model.mainNewsList.pagination).toMatchObject({ failed: true, loadingMore: false })
  answers.getMainNews = getMainNews
  await app.getMoreNews(model.mainNewsList)
  expect(shown()).toHaveLength(13)
})

test('whatever the user has blocked leaves every feed at once, and a repost of it has nothing to show', async () => {
  const bakery = { id: 's1', user_id: 'u1', is_public: true }
  const kiosk = { id: 's2', user_id: 'u2', is_public: true }
  const original = post(1, { space: bakery, ...pictured })
  const records = [
    post(4, { space: kiosk, type: 'repost', original_post: original, cover: 'a.jpg' }),
    post(3, { space: kiosk }),
    post(2, { space: bakery, ...pictured }),
    original,
  ]
  const { app, model, shown } = start({
    getMainNews: records,
    getWorldInterestingList: { data: records, page: {} },
  })
  await Promise.all([app.getMainNews(), app.getWorldInterestingList()])
  const repost = model.mainNewsList.get('4')
  expect(repost?.isRepostBlockedOrDeleted).toBe(false)
  // The grid takes the posts 4, 2 and 1 and leaves out 3, which has no photo.
  expect(model.worldInterestingList.interestingPosts).toHaveLength(3)

  // The complaint names only the user `u1`, so posts have to be matched through the owner of their
  // space. The repost stays in the main feed because the kiosk posted it, but it leaves the grid,
  // though it has a cover of its own.
  app.addComplaint({ id: 'c1', is_author: true, user: { id: 'u1' } })
  expect(shown()).toEqual([4, 3])
  expect(model.worldInterestingList.interestingPosts).toEqual([])
  expect(repost?.isRepostBlockedOrDeleted).toBe(true)

  app.addComplaint({ id: 'c2', is_author: true, space: { id: 's2' } })
  expect(model.mainNewsList.isEmptyFilteredList).toBe(true)
})

test.each(['getInterestingList', 'getInterestingTodayList', 'getWorldInterestingList'] as const)(
  '%s: whoever walks on reads on around the place where the list was begun',
  async request => {
    const { app, model, asked } = start({ [request]: { data: posts(50), page: { cursor: 'a' } } })
    await app[request]()
    // The user moves between two pages. The second must still be asked for around 60/24, where its
    // cursor comes from; a new first page takes 61/25.
    model.geoPosition.setPosition({ latitude: 61, longitude: 25 })
    const list = [model.interestingList, model.interestingTodayList, model.worldInterestingList].find(
      ({ isEmpty }) => !isEmpty,
    )
    await list?.loadMore()
    await app[request]()
    expect(asked(request)).toMatchObject([
      { lat: 60, lng: 24 },
      { lat: 60, lng: 24, after: 'a' },
      { lat: 61, lng: 25 },
    ])
  },
)

test('a feed that was opened at a post begins there until it is refreshed', async () => {
  const data = [3, 9, 5, 1].map(id => post(id, id === 5 ? {} : pictured))
  const { app, model } = start({ getWorldInterestingList: { data, page: {} } })
  const list = model.worldInterestingList
  await app.getWorldInterestingList()
  const shown = () => list.configuredListData.map(({ id }) => id)
  list.setPostId('9')
  // Opened at 9, the feed drops 3, which comes before it, and 5, which has no photos.
  expect(shown()).toEqual(['9', '1'])
  app.forgetPost('9')
  expect(shown()).toEqual(['1'])
  app.forgetPost('1')
  // Nothing with photos is left from the starting point on, so the whole list is back, with 5 in
  // it, too.
  expect(shown()).toEqual(['3', '5'])
  list.setPostId('3')
  expect(shown()).toEqual(['3'])
  list.setListIsUpdated(true)
  expect(shown()).toEqual(['3', '5'])
})

test.each([undefined, ''])(
  'what has lost its photos leaves the grids, but not the feed opened at it: cover %j',
  async cover => {
    const repost = post(3, { type: 'repost', original_post: post(1, pictured), cover: 'a.jpg' })
    const data = [repost, post(2, pictured), post(1, pictured)]
    const { app, model } = start({
      getWorldInterestingList: { data, page: {} },
      getPost: post(2, { attachments: [], cover }),
    })
    const list = model.worldInterestingList
    const shown = () => list.interestingPosts.map(({ id }) => id)
    await app.getWorldInterestingList()
    expect(shown()).toEqual(['3', '2', '1'])
    list.openAt('2')
    await app.getSinglePost('2')
    expect(shown()).toEqual(['3', '1'])
    // Post 2 stays here without photos because the feed was opened at it; the grid has already let
    // it go.
    expect(list.configuredListData.map(({ id }) => id)).toEqual(['2', '1'])
    // Post 1 is also the original of the repost 3, so both leave the grid.
    app.forgetPost('1')
    expect(shown()).toEqual([])
  },
)

test('without a position nothing is asked about what is around it', async () => {
  const { app, sent } = startApplication()
  await app.loadDiscoverFeeds()
  expect(sent).toEqual([])
})

test('the posts of a space come by the tab that holds them', async () => {
  const { model, app, asked } = start({ getSpaceNews: posts(12) })
  model.spaces.addFromApi({ id: 's1', tabs: [{ id: 't1', type: 'posts' }] })
  model.myNewsList.setSpaceId('s1')
  await app.loadSpaceNews(model.myNewsList)
  await app.getMoreNews(model.myNewsList)
  // The tab is found through the space, by its type. All 12 posts come in one answer, so
  // `getMoreNews` has nothing left to ask for.
  expect(asked('getSpaceNews')).toEqual([{ tabId: 't1', spaceId: 's1' }])
  expect(model.myNewsList.mixedPosts).toHaveLength(12)
})

test('only a post that is gone is called deleted', async () => {
  const told = async (status?: number) => {
    const { app, model } = start({ getPost: failure(status) })
    await app.openPost('1')
    return model.snacksCtrl.message
  }
  expect(await told(404)).toBe('The post has been deleted or blocked')
  // Neither a failure without a status nor a 500 tells whether the post still exists, so the
  // message must not be empty and must not speak of deletion.
  for (const status of [undefined, 500]) expect(await told(status)).not.toMatch(/^$|deleted/)
})
