/*
 * Drives the news feed in a browser: reading on, likes, videos, photos, reposts, new posts,
 * mentions, deletions and a failing server. Most tests open it through a fixture that can queue
 * made-up pages as answers; without them the feed shows what the backend holds. Small builders
 * make the posts and videos, and helpers measure where posts stand and which videos run. The
 * backend's log of requests tells what the application has asked for. A rule only affects requests
 * that come after it, so it is laid before the step that sends them.
 */
import type { Page } from '@playwright/test'
import type { LoggedRequest } from '../backend/Backend.ts'
import type { Post } from '../src/api/records/feed.ts'
import { test as base, expect } from './application'

const FEED = '/core/api/v1/users/me/news'
const space = { id: '900', type: 'community', name: 'Harbour Bakery', is_public: true } as const
const date = '2026-12-24T10:00:00Z'
/**
 * The given values are spread last and so replace the defaults. All posts share one date, and the
 * id also appears in the text, by which the tests find a post.
 */
const post = (id: number, values: Partial<Post> = {}): Post => ({
  id: String(id),
  type: 'regular',
  space,
  inserted_at: date,
  data: { date },
  description: `Post number ${id}`,
  ...values,
})
/**
 * Counts down and includes both ends: posts(13, 4) gives 13 - 4 + 1 = 10 posts, from 13 to 4.
 */
const posts = (from: number, to: number) =>
  Array.from({ length: from - to + 1 }, (_, at) => post(from - at, { likes_count: 4, liked: false }))

const test = base.extend<{
  /** Opens the news tab. Given pages take the place of what the town has published. */
  openFeed(...pages: Post[][]): Promise<void>
  /**
   * The page parameter of each request for the feed, in the order of the log. The first request
   * has none and gives '', so two pages read as ['', '2'].
   */
  asked(): Promise<string[]>
}>({
  openFeed: async ({ open, page, backend }, use) =>
    use(async (...pages) => {
      await open()
      if (pages.length) {
        // One rule for each page, used up in the order given: the first answers the first request,
        // the second the next. They are laid before the sign-in, which may already read the feed.
        for (const data of pages) await backend.control('rules', { path: FEED, body: { data } })
        const status = { content_type: 'post', likes: 0, liked: false, comments: 0 }
        // Made-up posts all get this same status. With times: 0 the rule stays in force instead of
        // being used up like those above.
        await backend.control('rules', { path: '/services/social/*', body: status, times: 0 })
      }
      await page.evaluate(() => window.device.signIn('owner'))
      await page.getByRole('tab', { name: 'News' }).click()
    }),

  asked: async ({ backend }, use) =>
    use(async () => {
      const requests = await backend.control<LoggedRequest[]>('requests')
      return requests.filter(({ path }) => path === FEED).map(({ query }) => query.page ?? '')
    }),
})

/** As a finger that flicks and rests. */
const scroll = async (page: Page, by: number) => {
  // The wheel turns whatever lies under the pointer, so the pointer is put over the list first.
  await page.mouse.move(180, 500)
  await page.mouse.wheel(0, by)
}

/** Where the posts stand that are in sight. */
const places = (page: Page) =>
  page.getByRole('button', { name: /^Likes/ }).evaluateAll(all =>
    all
      .map(one => one.getBoundingClientRect().y)
      .filter(y => y > 100 && y < 700)
      .sort((a, b) => a - b),
  )

/**
 * Values to spread into a post. Cover and film share one name and come from the backend's own
 * port.
 */
const video = (port: number, name: string) => ({
  cover: `http://localhost:${port}/media/videos/${name}.jpg`,
  attachments: [
    {
      id: name,
      original: `http://localhost:${port}/media/videos/${name}.mp4`,
      mime_type: 'video/mp4',
      duration: 6,
      width: 720,
      height: 720,
    },
  ],
})

/**
 * Paused videos are left out: [] means that nothing plays, and a single entry means that exactly
 * one does and tells whether it is muted.
 */
const videos = (page: Page) =>
  page
    .locator('video')
    .evaluateAll(all =>
      (all as HTMLVideoElement[]).filter(({ paused }) => !paused).map(({ muted }) => ({ muted })),
    )

test('the feed is read to its end, which leads on to what others write', async ({
  openFeed,
  asked,
  page,
}) => {
  // Thirteen posts on two pages, ten and then three.
  await openFeed(posts(13, 4), posts(3, 1))
  await expect(page.getByText('Post number 13')).toBeVisible()
  const link = page.getByRole('link', { name: 'Discover more' })
  // The second page arrives only while scrolling, so one turn of the wheel may stop short of the
  // end. The short timeout lets each failed try lead quickly to the next.
  await expect(async () => {
    await scroll(page, 1500)
    await expect(link).toBeInViewport({ timeout: 200 })
  }).toPass()
  // The comparison is exact, so a request for a third page would fail the test.
  expect(await asked()).toEqual(['', '2'])
  await link.click()
  await expect(page.getByRole('tab', { name: 'Discover' })).toHaveAttribute('aria-selected', 'true')
})

test('a double tap likes a post and never takes a like back, and the heart does both', async ({
  openFeed,
  backend,
  page,
  expectErrors,
}) => {
  // The 500 comes from the refused like at the end, the 404 from reading post 1, which the backend
  // does not have.
  expectErrors(/status of (500|404)/)
  await openFeed([post(2, { likes_count: 4 }), post(1)])
  const heart = page.getByRole('button', { name: 'Likes', exact: true }).first()
  const likers = page.getByRole('button', { name: /^Who likes this/ }).first()
  // What each request to like or unlike has carried, in order.
  const likes = async () => {
    const requests = await backend.control<LoggedRequest[]>('requests')
    return requests.filter(({ path }) => path.endsWith('/likes/like')).map(({ body }) => body)
  }
  await backend.control('rules', { path: '/core/api/v1/social/likes/like', body: { likes: 5 } })
  await page.getByText('Post number 2').dblclick()
  await expect(likers).toHaveText('5')
  await expect(heart).toHaveAttribute('aria-pressed', 'true')
  // The post is already liked, so this must send nothing. A request would show up as an additional
  // entry in the log below.
  await page.getByText('Post number 2').dblclick()
  // Laid only after the second double tap, for the heart alone: 5 likes go back to 4.
  await backend.control('rules', { path: '/core/api/v1/social/likes/like', body: { likes: 4 } })
  await heart.click()
  await expect(likers).toHaveText('4')
  expect(await likes()).toEqual([
    { post_id: '2', liked: true },
    { post_id: '2', liked: false },
  ])

  await backend.control('rules', { path: '/core/api/v1/social/likes/like', status: 500 })
  await page.getByText('Post number 1').dblclick()
  // It is read again, and this server has none.
  await expect(page.getByText('Post number 1')).toBeHidden()
})

test('one video plays at a time, without sound until that is wanted, and none behind another screen', async ({
  openFeed,
  backend,
  page,
}) => {
  // The post without a video stands on top, so the videos begin further down and a short scroll
  // brings the first one into play.
  await openFeed([post(3), post(2, video(backend.port, 'ride')), post(1, video(backend.port, 'coffee'))])
  await scroll(page, 100)
  await expect.poll(() => videos(page)).toEqual([{ muted: true }])
  await page.getByRole('button', { name: 'Unmute' }).click()
  await expect.poll(() => videos(page)).toEqual([{ muted: false }])
  await scroll(page, 500)
  await expect(page.getByRole('button', { name: 'Mute' })).toBeInViewport()
  // Sound was turned on for the first video, and the next one keeps it.
  await expect.poll(() => videos(page)).toEqual([{ muted: false }])
  await page.evaluate(() => window.device.leave())
  await expect.poll(() => videos(page)).toEqual([])
  await page.evaluate(() => window.device.return())
  // After the return the test taps the video before it expects it to run again.
  await page.getByRole('button', { name: 'Video', exact: true }).last().click()
  await expect.poll(() => videos(page)).toEqual([{ muted: false }])
  // A call covers the feed and stops the video. Once the call has ended, the video goes on without
  // a tap.
  await backend.control('calls', { user_id: '2', call: '1' })
  await expect(page.getByRole('dialog', { name: 'incoming call' })).toBeVisible()
  await expect.poll(() => videos(page)).toEqual([])
  await page.getByRole('button', { name: 'End', exact: true }).click()
  await expect.poll(() => videos(page)).toEqual([{ muted: false }])
  await page
    .getByRole('button', { name: /^Comments/ })
    .last()
    .click()
  await expect.poll(() => videos(page)).toEqual([])
})

test('the posts of a page play their videos as soon as they are opened from its pictures', async ({
  openFeed,
  backend,
  page,
}) => {
  // The feed itself gets a post without a video, so whatever plays later belongs to the page.
  await openFeed([post(4)])
  // The ids fall with the place in the list: ride is post 3, coffee 2 and party 1.
  const data = ['ride', 'coffee', 'party'].map((name, at) => post(3 - at, video(backend.port, name)))
  // Any list of posts gets this answer, whichever page is opened.
  await backend.control('rules', { path: '/core/api/v1/posts', body: { data }, times: 0 })
  await page.evaluate(() => window.device.application.navigateToSpaceScreen('169'))
  await page.getByRole('radio', { name: 'Photo' }).click()
  await page.getByRole('button', { name: 'Post number 3' }).click()
  await expect(page.getByRole('heading', { name: 'Posts' })).toBeVisible()
  await scroll(page, 50)
  await expect.poll(() => videos(page)).toEqual([{ muted: true }])
})

test('a video that a lost network has kept back is started by another tap', async ({
  openFeed,
  expectErrors,
  backend,
  page,
}) => {
  expectErrors(/ERR_INTERNET_DISCONNECTED/)
  const original = `http://localhost:${backend.port}/media/videos/ride.mp4`
  const video = { id: 'ride', original, mime_type: 'video/mp4', duration: 6, width: 720, height: 720 }
  // Only the film is cut off; the feed and all else still arrive.
  await page.route(original, route => route.abort('internetdisconnected'))
  await openFeed([post(1, { attachments: [video] })])
  const control = page.getByRole('button', { name: 'Video', exact: true })
  // Listening starts before the click and is awaited after it. The failure could otherwise pass
  // unnoticed between the two.
  const tried = page.waitForEvent('requestfailed')
  await control.click()
  await tried
  // The failed video must not be left looking as if it played, or the next tap would mean a pause.
  await expect(control).toHaveAttribute('aria-pressed', 'false')
  await page.unroute(original)
  // Two quick taps would like the post.
  await page.waitForTimeout(1000)
  await control.click()
  await expect.poll(() => videos(page)).toEqual([{ muted: true }])
})

test('photos are turned by a swipe, and the feed keeps its place', async ({ openFeed, backend, page }) => {
  const attachments = ['01', '02', '03'].map(name => ({
    id: name,
    original: `http://localhost:${backend.port}/media/posts/${name}.jpg`,
    mime_type: 'image/jpeg',
    width: 900,
    height: 900,
  }))
  await openFeed([post(3), post(2, { attachments }), post(1, { attachments })])
  // The photo beside it counts along.
  const counter = page.getByText('2/3').nth(1)
  // The counters have to be there before anything is moved.
  await page.getByText('1/3').first().waitFor()
  await scroll(page, 100)
  await page.mouse.move(320, 400)
  await page.mouse.down()
  // A swipe of 200 pixels to the left that drifts 4 pixels down, as a finger does. The eight steps
  // give the page movements in between instead of one jump.
  await page.mouse.move(120, 404, { steps: 8 })
  await page.mouse.up()
  await expect(counter).toBeInViewport()

  const place = await counter.boundingBox()
  await page.getByRole('tab', { name: 'Chats' }).click()
  await page.evaluate(() => window.device.back())
  await expect(counter).toBeInViewport()
  // The place must be the same to the pixel, not just somewhere in sight.
  expect((await counter.boundingBox())?.y).toBe(place?.y)
})

test('a repost leaves the feed where it is, and a new post is shown at its top', async ({
  openFeed,
  asked,
  page,
}) => {
  await openFeed()
  // Hides the helper of the same name above and measures something else: the boxes of the repost
  // buttons with the given count, as far as they lie between 120 and 650 pixels down. Buttons
  // without a box are dropped.
  const places = async (reposts: number) => {
    const buttons = await page.getByRole('button', { name: `Reposts ${reposts}` }).all()
    const boxes = await Promise.all(buttons.map(button => button.boundingBox()))
    return boxes.flatMap(box => (box && box.y > 120 && box.y < 650 ? box : []))
  }
  // Scrolls until the third page has been asked for and a post without reposts is in sight, so
  // that the feed is well away from its top.
  await expect(async () => {
    await scroll(page, 900)
    expect(await asked()).toContain('3')
    expect(await places(0)).not.toEqual([])
  }).toPass()
  // The default only serves the types, since the loop above has made sure that there is a box. The
  // click lands 10 pixels inside its corner.
  const [{ x, y } = { x: 0, y: 0 }] = await places(0)
  await page.mouse.click(x + 10, y + 10)
  await page.getByText('Lindhaven Runners', { exact: true }).last().click()
  // The same button now counts 1 and must be the only such one in sight, at the same x and y.
  // Width and height are not compared.
  await expect.poll(() => places(1)).toMatchObject([{ x, y }])

  await page.getByRole('button', { name: 'What’s new?' }).click()
  // Typing goes to whatever has the focus, so the editor must have taken it by itself.
  await page.keyboard.type('Fresh bread')
  await page.getByRole('button', { name: 'Publish' }).click()
  // The editor must have closed first, as the text could otherwise be found in it.
  await expect(page.getByRole('textbox', { name: /^Enter post text/ })).toHaveCount(0)
  await expect(page.getByText('Fresh bread')).toBeInViewport()
})

test('whoever writes far down on their page is shown the new post at its top', async ({ openFeed, page }) => {
  await openFeed()
  await page.getByRole('tab', { name: 'Profile' }).click()
  const add = page.getByRole('button', { name: 'Add a post' })
  await expect(add).toBeVisible()
  // A post on the page that serves as a mark: once it is out of sight, the user is far enough down
  // for the jump to the top to be noticed.
  const first = page.getByText(/^First frost/).filter({ visible: true })
  await expect(async () => {
    await scroll(page, 900)
    await expect(first).not.toBeInViewport({ timeout: 500 })
  }).toPass()
  await add.click()
  await page.keyboard.type('Fresh bread')
  await page.getByRole('button', { name: 'Publish' }).click()
  await expect(page.getByText('Fresh bread').filter({ visible: true })).toBeInViewport()
})

test('whoever reads keeps their place, below their own new post and all that others have written', async ({
  openFeed,
  asked,
  backend,
  page,
}) => {
  await openFeed()
  await expect(async () => {
    await scroll(page, 900)
    expect(await asked()).toContain('3')
  }).toPass()
  await page.getByRole('button', { name: 'What’s new?' }).click()
  await page.keyboard.type('Fresh bread')
  // The answer is held back so that the user leaves the editor while the post is still on its way.
  await backend.control('rules', { method: 'POST', path: '/core/api/v1/posts', hold: 5000 })
  await page.getByRole('button', { name: 'Publish' }).click()
  await page.evaluate(() => window.device.back())
  await expect(page.getByRole('textbox', { name: /^Enter post text/ })).toHaveCount(0)
  // Measured only after the editor has closed and before the new post is expected in the list.
  const before = await places(page)
  // First waits until the newest post heads the list, then gives the screen another second, so
  // that a late shift is caught too. The posts in sight must not have moved at all.
  const expectToBeBelow = async (newest: string) => {
    // Read from the model, because the new post stands above what is in sight.
    const first = () =>
      page.evaluate(() => window.device.application.model.mainNewsList.mixedPosts[0]?.description)
    await expect.poll(first).toBe(newest)
    await page.waitForTimeout(1000)
    expect(await places(page)).toEqual(before)
  }
  await expectToBeBelow('Fresh bread')

  await page.getByRole('tab', { name: 'Chats' }).click()
  // Written through the interface while another tab is open. Each call is awaited before the next,
  // so 'Five' is the newest.
  await page.evaluate(async () => {
    const data = { date: new Date().toISOString(), type: 'posts' }
    for (const description of ['One', 'Two', 'Three', 'Four', 'Five']) {
      const post = { title: '', description, attachment_ids: [], mentions: [], data }
      await window.device.application.api.call('createPost', { post, spaceId: '157' })
    }
  })
  await page.getByRole('tab', { name: 'News' }).click()
  await expectToBeBelow('Five')
})

test('a long text unfolds, and whoever it mentions is a tap away', async ({
  openFeed,
  expectErrors,
  backend,
  page,
}) => {
  // Neither the mentioned space nor its page exists on the backend, so opening it ends in a 404.
  expectErrors(/404/)
  const mentioned = { ...space, id: '901', name: 'Night Bus Friends' }
  // Twelve times 30 characters put the mention behind 360 characters of text, out of sight until
  // the post unfolds. The bracket in the term would break a pattern built from it unescaped.
  const description = `${'Every evening at the harbour. '.repeat(12)}Ask @a(b for a seat.`
  await openFeed([post(1, { description, mentions: [{ term: '@a(b', space: mentioned }] })])
  // The link carries the name of the space, not the term in the text.
  const mention = page.getByRole('link', { name: 'Night Bus Friends' })
  await expect(mention).not.toBeInViewport()
  await page.getByRole('button', { name: '...More' }).click()
  await expect(mention).toBeInViewport()
  // An impatient finger likes nothing with it.
  await mention.dblclick()
  const asked = async () => (await backend.control<LoggedRequest[]>('requests')).map(({ path }) => path)
  await expect.poll(asked).toContain('/core/api/v1/spaces/901')
  // A double tap on a post's text likes it, but here both taps fall on the link.
  expect((await asked()).filter(path => path.includes('/likes/'))).toEqual([])
})

test('a feed that does not come says so, and comes when it is pulled', async ({
  open,
  expectErrors,
  backend,
  page,
}) => {
  expectErrors(/500/)
  await open()
  // Laid before the sign-in, which is why this test does not use the fixture. The rule stays, so
  // repeated attempts fail as well.
  await backend.control('rules', { path: FEED, status: 500, times: 0 })
  await page.evaluate(() => window.device.signIn('owner'))
  await page.getByRole('tab', { name: 'News' }).click()
  await expect(page.getByText('No connection to the server')).toBeVisible()
  // Takes away all rules, so that the pull that follows reaches the backend's own feed.
  await backend.control('rules', undefined, 'DELETE')
  await page.mouse.move(180, 200)
  await page.mouse.down()
  // Drags 300 pixels down in ten steps, as a finger pulls the list.
  await page.mouse.move(180, 500, { steps: 10 })
  await page.mouse.up()
  await expect(page.getByRole('button', { name: 'Likes', exact: true }).first()).toBeVisible()
})

test('whoever runs a space deletes its post, also where the post stands alone', async ({
  openFeed,
  backend,
  page,
}) => {
  // The post belongs to a space in which the user is the owner.
  const mine = { ...space, membership: { id: '1', role: 'owner' as const } }
  const own = post(2, { space: mine })
  // It is read again once that is done.
  await openFeed([own, post(1)], [post(1)])
  // Reading and deleting use the same path, so each rule names its method.
  await backend.control('rules', { path: '/core/api/v1/posts/2', method: 'GET', body: { data: own } })
  await backend.control('rules', { path: '/core/api/v1/posts/2', method: 'DELETE', status: 204 })
  await page.evaluate(() => window.device.push({ screen: 'SingleNews', post_id: '2' }, 'opened'))
  await expect(page.getByText('Publication')).toBeVisible()
  // The feed behind this screen has such buttons too; the last one belongs to the screen on top.
  await page.getByRole('button', { name: 'More' }).last().click()
  await page.getByText('Delete post').click()
  await page.getByRole('button', { name: 'Delete', exact: true }).click()
  await expect(page.getByText('Publication')).toHaveCount(0)
  await expect(page.getByText('Post number 2')).toHaveCount(0)
  await expect(page.getByText('Post number 1')).toHaveCount(1)
})

test('a shared post that is slowly deleted fades, and closes nothing that its author has gone on to', async ({
  openFeed,
  backend,
  page,
}) => {
  const own = post(2, { space: { ...space, membership: { id: '1', role: 'owner' as const } } })
  await openFeed([own])
  await backend.control('rules', { path: '/core/api/v1/posts/2', method: 'GET', body: { data: own } })
  // The delay leaves time to go on to another screen before the deletion is answered.
  await backend.control('rules', { path: '/core/api/v1/posts/2', method: 'DELETE', status: 204, delay: 2500 })
  await page.evaluate(() => window.device.push({ screen: 'SingleNews', post_id: '2' }, 'opened'))
  await expect(page.getByText('Publication')).toBeVisible()
  const menu = page.getByRole('button', { name: 'More' }).last()
  await menu.click()
  await page.getByText('Delete post').click()
  await page.getByRole('button', { name: 'Delete', exact: true }).click()
  // While the deletion is under way, the post takes no more taps.
  await expect(menu).toHaveCSS('pointer-events', 'none')
  await page.evaluate(() => window.device.application.navigateToSupport())
  await page.getByRole('textbox').fill('Half a')
  // Longer than the delay of 2500, so the answer has come by the time the field is checked. Had it
  // closed the screen on top, the text would be gone.
  await page.waitForTimeout(3000)
  await expect(page.getByRole('textbox')).toHaveValue('Half a')
  await page.evaluate(() => window.device.back())
  // Going back with half a text asks first, and this button gives the text up. The deleted post
  // must then be gone from beneath as well.
  await page.getByRole('button', { name: 'Reset', exact: true }).click()
  await expect(page.getByText('Publication')).toHaveCount(0)
})
