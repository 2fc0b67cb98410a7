/*
 * Tests the tab for discovering posts: opening the feed at a chosen picture, returning to the same
 * place, removing a blocked post everywhere, the rankings and the wait for a location. The
 * discover fixture replaces all posts with a numbered series by one bakery plus a repost, then
 * opens the application, signs in and goes to the tab. Because text and id follow from the number,
 * a test can name a post and know its neighbours. The fixture is called inside each test, so what
 * a test arranges for the browser is in place before it.
 */
import type { Page } from '@playwright/test'
import type { Post, State } from '../backend/state.ts'
import { test as base, expect, inTown } from './application'

const POSTS = 30
const text = (at: number) => `Bread ${at}`

/** A town in which only one bakery writes. Every third of its posts has no picture. */
const test = base.extend<{ discover(): Promise<void> }>({
  discover: async ({ open, page, backend }, use) =>
    use(async () => {
      const { spaces, attachments } = await backend.control<State>('state')
      const bakery = spaces.find(({ name }) => name === 'Little Harbour Bakery')
      // Post number at has the id 1000 + at and is POSTS - at minutes old: number 0 is 30 minutes
      // old, number 29 one minute, so higher numbers are newer. Numbers divisible by 3 have no
      // picture, which is why the tests press 10, 13 and 29.
      const posts = Array.from(
        { length: POSTS },
        (_, at): Post => ({
          id: String(1000 + at),
          space_id: bakery?.id ?? '',
          description: text(at),
          inserted_at: new Date(Date.now() - (POSTS - at) * 60_000).toISOString(),
          attachment_ids: at % 3 ? [attachments[at % 5]?.id ?? ''] : [],
        }),
      )
      // Shares post 1029, which is Bread 29, from another space. The test about blocking relies on
      // that pair.
      const repost: Post = {
        id: '2000',
        space_id: '101',
        original_post_id: '1029',
        inserted_at: new Date().toISOString(),
      }
      // Comments and likes are emptied too, as they belong to the posts that are replaced here.
      await backend.control('reset', { state: { posts: [...posts, repost], comments: [], likes: [] } })
      await open()
      await page.evaluate(() => window.device.signIn('owner'))
      await page.getByRole('tab', { name: 'News' }).click()
      await page.getByRole('tab', { name: 'Discover' }).click()
      await expect(page.getByText('From all over the world')).toBeVisible()
    }),
})

test.use(inTown)

/**
 * The exact match keeps "Bread 1" from also finding "Bread 10". It has no effect on a regular
 * expression.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true })

test('a picture opens the feed at its post, and the way back leads to where it lies', async ({
  discover,
  page,
}) => {
  // The first visible text of a post must be the chosen one, and the whole of it must be on the
  // screen.
  const opensAt = async (at: number) => {
    await expect(page.getByRole('heading', { name: 'Discover' })).toBeVisible()
    const first = page
      .getByText(/^Bread/)
      .filter({ visible: true })
      .first()
    await expect(first).toHaveText(text(at))
    await expect(first).toBeInViewport({ ratio: 1 })
  }
  await discover()
  // The wheel scrolls whatever lies under the mouse, so the mouse is first moved over the list.
  await page.mouse.move(180, 500)
  await page.mouse.wheel(0, 900)
  const picture = button(page, text(10))
  await expect(picture).toBeInViewport()
  const place = async () => (await picture.boundingBox())?.y
  const before = await place()
  await picture.click()
  await opensAt(10)
  // Bread 11 is a minute newer than Bread 10, so it would be its neighbour. That it is missing
  // shows that the feed begins at the chosen post.
  await expect(page.getByText(text(11), { exact: true }).filter({ visible: true })).toHaveCount(0)
  await page.evaluate(() => window.device.back())
  await expect(picture).toBeInViewport()
  // The position must be exactly the same, not merely somewhere in view.
  expect(await place()).toBe(before)

  // What was read there before is no place to begin at.
  await picture.click()
  await opensAt(10)
  await page.mouse.wheel(0, 1500)
  await expect(page.getByText(text(10), { exact: true }).filter({ visible: true })).not.toBeInViewport()
  await page.evaluate(() => window.device.back())
  await button(page, text(13)).click()
  await opensAt(13)
})

test('a blocked post is gone from everywhere at once, and its repost tells only that', async ({
  discover,
  backend,
  page,
}) => {
  await discover()
  const picture = button(page, text(29))
  // Today, nearby and in the world.
  await expect(picture).toHaveCount(3)
  // Names the post by the id 1029 and arrives over the channel, so all three pictures must go
  // without a reload.
  const payload = { id: '1', is_author: true, post: { id: '1029' } }
  await backend.control('channel', { user_id: '1', event: 'new_complaint', payload })
  await expect(picture).toHaveCount(0)
  await page.getByRole('tab', { name: 'My feed' }).click()
  // The repost itself stays in the feed, but carries this notice in place of the words it shared.
  await expect(page.getByText('The post has been deleted or blocked')).toBeVisible()
  await expect(page.getByText(text(29), { exact: true })).toHaveCount(0)
})

test('the best of the world stand in rows, each of which leads to all of them', async ({
  discover,
  page,
}) => {
  await discover()
  const stars = page.getByRole('radio', { name: 'Top People' })
  // Scrolling is done before measuring, because the click would otherwise scroll by itself and
  // move the button.
  await stars.scrollIntoViewIfNeeded()
  const before = await stars.boundingBox()
  await stars.click()
  await expect(button(page, 'Top People')).toBeInViewport()
  // With a precision of 0 digits the two positions may differ by less than half a pixel.
  expect((await stars.boundingBox())?.y).toBeCloseTo(before?.y ?? 0, 0)
  await button(page, 'Top Places').click()
  await expect(page.getByRole('heading', { name: 'Top 20 places in the world' })).toBeVisible()
  await expect(button(page, /@/).first()).toBeVisible()
})

test.describe('before the device tells where it is', () => {
  test.use({ permissions: [] })

  test('the tab is empty, and fills by itself afterwards', async ({ discover, context, page }) => {
    await discover()
    await expect(page.getByText('There is nothing to discover yet')).toBeVisible()
    await context.grantPermissions(['geolocation'])
    // The permission alone changes nothing on the screen. Leaving and returning gives the
    // application the occasion to ask for the place again.
    await page.evaluate(() => window.device.leave())
    await page.evaluate(() => window.device.return())
    await expect(button(page, /^Bread/).first()).toBeVisible()
  })
})
