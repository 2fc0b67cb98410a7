import type { Page } from '@playwright/test'
import type { LoggedRequest } from '../backend/Backend.ts'
import { test as base, expect, inTown } from './application'

const HELD_BACK = 4000

const test = base.extend<{
  /** Holds back the next answer to the list of spaces, and has it bring nothing but this one. */
  holdBack(name: string): Promise<void>
  /** What the list of spaces has been asked for since then. */
  asked(): Promise<Record<string, string>[]>
}>({
  holdBack: async ({ backend }, use) =>
    use(async name => {
      const body = { data: [{ id: '9000', name, lat: 55.68, lng: 12.57 }], page: { cursor: 'end' } }
      await backend.control('rules', { path: '/core/api/v1/spaces', delay: HELD_BACK, status: 200, body })
      await backend.control('requests', undefined, 'DELETE')
    }),

  asked: async ({ backend }, use) =>
    use(async () => {
      const requests = await backend.control<LoggedRequest[]>('requests')
      return requests.filter(({ path }) => path === '/core/api/v1/spaces').map(({ query }) => query)
    }),
})

test.use(inTown)

const nearest = (page: Page) => page.getByText('The Slow Readers').filter({ visible: true }).first()

test.beforeEach(async ({ open, page }) => {
  await open()
  await page.evaluate(() => window.device.signIn('owner'))
  await expect(nearest(page)).toBeVisible()
})

const startSearch = async (page: Page): Promise<void> => {
  await page.getByRole('button', { name: 'Search', exact: true }).click()
  await page.getByRole('button', { name: 'Location', exact: true }).click()
  await expect(page.getByRole('textbox', { name: 'Search' })).toBeFocused()
}

/** Whatever was held back has come by then, and would be on the screen if anything took it. */
const expectNever = async (page: Page, name: string): Promise<void> => {
  await page.waitForTimeout(HELD_BACK + 1000)
  await expect(page.getByText(name)).toHaveCount(0)
}

test('what fewer letters find late never shows once more letters have their answer', async ({
  page,
  holdBack,
  asked,
}) => {
  await startSearch(page)
  await holdBack('Found by L')
  await page.keyboard.type('l')
  await expect.poll(asked).toContainEqual(expect.objectContaining({ query: 'l' }))
  await page.keyboard.type('antern')
  await expect(page.getByText('Lantern Coffee').first()).toBeVisible()
  await expectNever(page, 'Found by L')
  await expect(page.getByText('Lantern Coffee').first()).toBeVisible()
})

test('a further page never joins what the user has looked for since', async ({ page, holdBack, asked }) => {
  await holdBack('On the second page')
  await page.mouse.move(180, 690)
  await expect(async () => {
    await page.mouse.wheel(0, 2000)
    expect(await asked()).toContainEqual(expect.objectContaining({ after: expect.anything() }))
  }).toPass()
  await startSearch(page)
  await page.keyboard.type('lantern')
  await expect(page.getByText('Lantern Coffee').first()).toBeVisible()
  await expectNever(page, 'On the second page')
})

test('what one user waits for never reaches the next', async ({ page, holdBack, asked }) => {
  await holdBack('Left behind')
  await page.getByRole('tab', { name: 'News' }).click()
  await page.getByRole('tab', { name: 'Location' }).click()
  await expect.poll(asked).toHaveLength(1)
  await page.evaluate(() => window.device.signOut())
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible()
  await page.evaluate(() => window.device.signIn('member'))
  await expect(nearest(page)).toBeVisible()
  await expectNever(page, 'Left behind')
  await expect(nearest(page)).toBeVisible()
})

test('a space that comes late never tears anybody away from the tab they have gone to', async ({
  page,
  backend,
}) => {
  await backend.control('rules', { path: '/core/api/v1/spaces/*', delay: HELD_BACK })
  await nearest(page).click()
  await page.getByRole('tab', { name: 'News' }).click()
  const news = page.getByRole('tab', { name: 'News', selected: true })
  await expect(news).toBeVisible()
  await page.waitForTimeout(HELD_BACK + 1000)
  await expect(news).toBeVisible()

  await page.getByRole('tab', { name: 'Location' }).click()
  await nearest(page).click()
  await expect(page.getByRole('tab', { name: 'Posts' })).toBeVisible()
})
