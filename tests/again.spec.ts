/*
 * Makes requests fail, checks what the user sees meanwhile, and then waits for the content to
 * arrive after a press on Refresh or once the device reports that it is online. Failures come from
 * backend rules or from aborted routes. They also reach the console, so each test names the
 * expected message first; the automatic check at the end would otherwise fail it.
 */
import type { Locator } from '@playwright/test'
import type { State } from '../backend/state.ts'
import { curtainLifted, expect, inTown, saved, test } from './application'

test.use(inTown)

test('brands and categories that could not be loaded are there after a press on Refresh', async ({
  backend,
  expectErrors,
  open,
  page,
}) => {
  expectErrors(/500/)
  await open()
  await page.evaluate(() => window.device.signIn('owner'))
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  const failure = page.getByText(/^No connection to the server/)

  // Nothing takes this rule back before Refresh is pressed, so the test relies on it covering just
  // the first request.
  await backend.control('rules', { path: '/core/api/v1/brands', status: 500 })
  await button('Brands').click()
  await expect(failure).toBeVisible()
  await button('Refresh').click()
  const brand = page.getByRole('checkbox', { name: /Casa Marina/ }).first()
  await brand.click()
  await expect(brand).toBeChecked()
  await page.keyboard.press('Escape')

  await backend.control('rules', { path: '/core/api/v1/categories', status: 500 })
  await button('Filters').click()
  await page.getByRole('checkbox', { name: 'Display all categories' }).click()
  await expect(failure).toBeVisible()
  await button('Refresh').click()
  await expect(page.getByRole('checkbox', { name: 'Restaurants' })).toBeVisible()
})

test('after a start without a network the whole first screen comes back with it', async ({
  expectErrors,
  open,
  page,
}) => {
  expectErrors(/ERR_INTERNET_DISCONNECTED/)
  await open()
  await page.evaluate(() => window.device.signIn('owner'))
  // A reload could cut off a write that is still pending, so the stored data is awaited before the
  // network goes.
  await saved(page, 'Emma')
  await page.route(/\/core\//, route => route.abort('internetdisconnected'))
  // This start bypasses `open`, so the test has to wait for the curtain itself.
  await page.reload({ waitUntil: 'commit' })
  await curtainLifted(page)
  await page.evaluate(() => window.device.offline())
  await expect(page.getByText(/^No Internet connection/)).toBeVisible()
  await expect(page.getByText(/^No connection to the server/)).toBeVisible()

  // The route goes first: requests prompted by the online event would otherwise be aborted again.
  await page.unroute(/\/core\//)
  await page.evaluate(() => window.device.online())
  // One pattern covers both messages asserted above.
  await expect(page.getByText(/^No /)).toHaveCount(0)
  for (const name of ['Interesting people nearby', 'Interesting places nearby', /The Slow Readers/])
    await expect(page.getByRole('button', { name }).first()).toBeVisible()
  // What waits for the user's decision.
  await expect(page.getByRole('tab', { name: /Business\s*7/ })).toBeVisible()
})

test('pictures that a lost network has kept back come with it', async ({
  expectErrors,
  backend,
  open,
  page,
}) => {
  expectErrors(/ERR_INTERNET_DISCONNECTED/)
  await open()
  await page.route(/\/media\//, route => route.abort('internetdisconnected'))
  await page.evaluate(() => window.device.signIn('owner'))
  const row = page.getByRole('button', { name: /The Slow Readers/ })
  await expect(row).toBeVisible()
  await expect(row.locator('img')).toHaveCount(0)
  const { posts } = await backend.control<State>('state')
  // A missing list and an empty one (length 0) are both falsy, so the post found has at least one
  // attachment.
  const post = posts.find(({ attachment_ids }) => attachment_ids?.length)
  await page.evaluate(id => window.device.push({ screen: 'SingleNews', post_id: id }, 'opened'), post?.id)
  await expect(page.getByRole('heading', { name: 'Publication' })).toBeVisible()
  const photo = page.locator('img[src*="/media/posts/"]').last()
  await expect(photo).toHaveCount(0)
  await page.unroute(/\/media\//)
  await page.evaluate(() => window.device.online())
  // An image element can exist before its picture does; naturalWidth stays 0 until the data has
  // arrived.
  const isDrawn = (picture: Locator) =>
    expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0)
  await isDrawn(photo)
  await page.evaluate(() => window.device.back())
  await isDrawn(row.locator('img'))
})
