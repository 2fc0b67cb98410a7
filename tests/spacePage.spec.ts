/*
 * Opens the pages of places in a town built for the purpose and checks how they fold, switch tabs
 * and keep their scroll position. The `town` fixture copies one bakery of the backend as often as
 * the `bakeries` option says, gives each copy twenty posts and signs a member in. The tests then
 * compare positions on the screen before and after each move. Many locators keep to visible
 * elements, because the same names and texts can be in the document more than once.
 */
import type { Page } from '@playwright/test'
import type { Post, Space, State } from '../backend/state.ts'
import { centre } from '../backend/town/plan.ts'
import { test as base, expect, inTown } from './application'

const BAKERY = 'Little Harbour Bakery'

/**
 * Ten of the twenty posts get a photo by this: 0, 2, 4 and so on up to 18. The count of pictures
 * under Photo relies on it.
 */
const isPhoto = (at: number) => at % 2 === 0

/** A town of bakeries, which begins with so many of them. The even posts of each have a photo. */
const test = base.extend<{ bakeries: number; town: (Space & { name: string })[] }>({
  bakeries: [1, { option: true }],
  town: async ({ backend, bakeries, page, open }, use) => {
    const { spaces, attachments } = await backend.control<State>('state')
    const first = spaces.find(({ name }) => name === BAKERY)
    const town = Array.from({ length: bakeries }, (_, at) => {
      // For the first bakery this is 0, and spreading a number adds nothing, so it keeps its own
      // id and alias. The fourth becomes 9003, Branch 3, branch.3.
      const others = at && { id: `${9000 + at}`, name: `Branch ${at}`, alias: `branch.${at}` }
      return { ...(first as Space), ...centre, name: BAKERY, ...others }
    })
    // Post 0 is from 1 January and post 19 from 20 January, so Bread 19 is the newest of each
    // bakery.
    const posts: Post[] = town.flatMap(({ id, name }) =>
      Array.from({ length: 20 }, (_, at) => ({
        id: `${id}${10 + at}`,
        space_id: id,
        description: `Bread ${at} of ${name}`,
        inserted_at: new Date(Date.UTC(2026, 0, 1 + at)).toISOString(),
        attachment_ids: isPhoto(at) ? [attachments[0]?.id ?? ''] : [],
      })),
    )
    const own = spaces.filter(({ id }) => id === '101' || id === '102')
    // Comes before `open`, so that the application never loads the town as it was.
    await backend.control('reset', { state: { posts, spaces: [...own, ...town] } })
    await open()
    await page.evaluate(() => window.device.signIn('member'))
    await use(town)
  },
})

test.use(inTown)

const card = (page: Page) => page.getByRole('button', { name: `${BAKERY}, @little.harbour.bakery` })
const tab = (page: Page, name: string) => page.getByRole('tab', { name }).filter({ visible: true })
const placeOf = async (page: Page, name: string) => (await tab(page, name).boundingBox())?.y
const visible = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true })

test('a page folds up under the thumb, stays so in its other tabs and opens its posts at a picture', async ({
  town,
  page,
}) => {
  // A fixture is set up only for a test that names it. Without `town` in its parameters the test
  // would run without the posts.
  expect(town).toHaveLength(1)
  await card(page).click()
  await expect(page.getByRole('heading', { name: BAKERY })).toBeVisible()
  await expect(tab(page, 'Posts')).toHaveAttribute('aria-selected', 'true')
  for (const name of ['Description', 'Contacts']) await expect(tab(page, name)).toBeVisible()

  await page.mouse.move(180, 600)
  await page.mouse.wheel(0, 500)
  await expect.poll(() => placeOf(page, 'Posts')).toBeLessThan(80)
  // The folded place of the tabs. Later checks compare with it exactly, so a header that unfolds
  // even a little on a change of tab is noticed.
  const folded = await placeOf(page, 'Posts')
  await expect(page.getByRole('heading', { name: BAKERY })).not.toBeInViewport()
  await expect(visible(page, BAKERY).last()).toBeInViewport()

  await tab(page, 'Contacts').click()
  await expect(visible(page, 'Website')).toBeInViewport()
  expect(await placeOf(page, 'Contacts')).toBe(folded)
  await tab(page, 'Posts').click()
  await expect(visible(page, /^Bread 19/)).toBeInViewport()
  expect(await placeOf(page, 'Posts')).toBe(folded)

  await page.getByRole('radio', { name: 'Photo' }).click()
  const pictures = page.getByRole('button', { name: /^Bread/ }).filter({ visible: true })
  await expect(pictures).toHaveCount(10)
  // The label of the third picture is kept, as the list of posts has to open with just this post
  // at its top.
  const chosen = (await pictures.nth(2).getAttribute('aria-label')) ?? ''
  await pictures.nth(2).click()
  await expect(page.getByRole('heading', { name: 'Posts' })).toBeVisible()
  await expect(visible(page, /^Bread/).first()).toHaveText(chosen)

  await page.evaluate(() => window.device.back())
  await expect(pictures).toHaveCount(10)
  expect(await placeOf(page, 'Posts')).toBe(folded)

  await page.evaluate(() => window.device.application.model.newsFilters.setFilter('self_employed'))
  await expect(visible(page, 'No posts match your filter')).toBeInViewport()
})

test('a page opens with what its card knows, and says later that the place is gone', async ({
  backend,
  town,
  expectErrors,
  page,
}) => {
  expectErrors(/404/)
  await expect(card(page)).toBeVisible()
  const path = `/core/api/v1/spaces/${town[0]?.id}`
  // The answer is held back for 3 seconds, while the heading gets 2 and the nickname 1 more. Both
  // therefore have to come from what was known before the request.
  await backend.control('rules', { path, status: 404, body: {}, delay: 3000 })
  await card(page).click()
  await expect(page.getByRole('heading', { name: BAKERY })).toBeVisible({ timeout: 2000 })
  await expect(visible(page, '@little.harbour.bakery').first()).toBeVisible({ timeout: 1000 })
  await expect(visible(page, 'This community has been deleted')).toBeVisible()
})

test.describe('ten deep', () => {
  test.use({ bakeries: 10 })

  test('pages upon pages are found again as they were left', async ({ town, page }) => {
    const place = async (name: string) => (await visible(page, `Bread 13 of ${name}`).boundingBox())?.y
    const left: [name: string, place?: number][] = []
    await page.mouse.move(180, 600)
    for (const { id, name } of town) {
      await page.evaluate(spaceId => window.device.push({ screen: 'Space', spaceId }, 'opened'), id)
      await expect(visible(page, `Bread 19 of ${name}`)).toBeVisible()
      // Each page is scrolled 20 further than the one before, from 1500 to 1680. A page that got
      // back the position of another would not pass the comparison.
      await page.mouse.wheel(0, 1500 + 20 * left.length)
      await expect(visible(page, `Bread 13 of ${name}`)).toBeVisible()
      // The wheel still turns.
      await page.waitForTimeout(300)
      left.push([name, await place(name)])
    }
    // The page opened last lies on top, so the places are checked in reverse, and each step back
    // uncovers the next one.
    for (const [name, before] of left.reverse()) {
      await expect(visible(page, `Bread 13 of ${name}`)).toBeVisible()
      expect(await place(name)).toBe(before)
      await page.evaluate(() => window.device.back())
    }
  })
})
