import type { Page } from '@playwright/test'
import type { LoggedRequest } from '../backend/Backend.ts'
import type { State } from '../backend/state.ts'
import { test as base, expect } from './application'

const core = '/core/api/v1'
const photo = 'backend/media/people/03.jpg'

const test = base.extend<{
  /** Signs a newcomer in and opens the slides. */
  openSlides(): Promise<void>
  /** The pages that the newcomer has on the server. */
  pages(): Promise<State['spaces']>
}>({
  openSlides: async ({ open, page }, use) =>
    use(async () => {
      await open()
      await page.evaluate(() => window.device.signIn('newcomer'))
      await page.evaluate(() => window.device.push({ screen: 'Slider' }, 'opened'))
      await expect(page.getByText('See what is around you.')).toBeInViewport()
    }),
  pages: async ({ backend }, use) =>
    use(async () => {
      const { spaces } = await backend.control<State>('state')
      return spaces.filter(({ user_id }) => user_id === '3')
    }),
})

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()
const sheet = (page: Page) => page.getByRole('dialog')
const form = { name: 'Verify your profile' }

const passSlides = async (page: Page) => {
  for (const text of ['See what', 'Keep up', 'Talk to', 'Share your']) await page.getByText(text).click()
  await press(page, 'Start')
}

test('a step that fails keeps everything typed, and the next attempt reaches the tabs with one page', async ({
  openSlides,
  page,
  pages,
  backend,
  expectErrors,
}) => {
  await openSlides()
  await passSlides(page)
  await expect(page.getByRole('heading', form)).toBeVisible()
  const chooser = page.waitForEvent('filechooser')
  await press(page, 'Add photo')
  await (await chooser).setFiles(photo)

  await press(page, '@Create a nickname')
  await expect(sheet(page).getByRole('textbox', { name: 'Nickname' })).toBeFocused()
  for (const text of ['anna.lund', 'Anna', 'Lund', 'Potter']) {
    await page.keyboard.type(text)
    await page.keyboard.press('Enter')
  }
  await page.keyboard.type('Bowls and cups')
  await press(page, 'Next')
  await expect(sheet(page)).toHaveCount(0)

  await backend.control('rules', { path: `${core}/verification_requests`, status: 500 })
  expectErrors(/status of 500/)
  await press(page, 'Continue')
  await expect(page.getByRole('alert')).toContainText('An error has occurred')
  for (const text of ['@anna.lund', 'Anna', 'Lund', 'Potter', 'Bowls and cups'])
    await expect(page.getByRole('button', { name: text, exact: true })).toBeVisible()

  await press(page, 'Continue')
  await expect(page.getByRole('tab', { name: 'Location' })).toHaveAttribute('aria-selected', 'true')
  expect(await pages()).toMatchObject([{ name: 'Anna Lund', avatar: expect.stringContaining('uploads') }])
  const created = (await backend.control<LoggedRequest[]>('requests')).filter(
    ({ method, path }) => method === 'POST' && path === `${core}/spaces`,
  )
  expect(created).toHaveLength(1)
})

test('the sheet says what is wrong, and the back button leaves the sheet alone', async ({
  openSlides,
  page,
}) => {
  await openSlides()
  await passSlides(page)
  await press(page, '@Create a nickname')
  const nickname = sheet(page).getByRole('textbox', { name: 'Nickname' })
  await expect(nickname).toBeFocused()
  await nickname.pressSequentially('anna-lund')
  await expect(sheet(page).getByRole('alert')).toHaveCount(0)
  await sheet(page).getByText('Next').click({ force: true })
  await expect(sheet(page).getByRole('alert')).toContainText('Nicknames can only use letters')
  await expect(nickname).toBeFocused()
  await nickname.fill('@anna_lund')
  await press(page, 'Next')
  await expect(sheet(page).getByRole('textbox', { name: 'First name' })).toBeFocused()

  await page.evaluate(() => window.device.back())
  await expect(sheet(page)).toHaveCount(0)
  await expect(page.getByRole('heading', form)).toBeVisible()
  await expect(page.getByRole('button', { name: '@anna_lund' })).toBeVisible()
  await expect(page.getByText('Fill required field')).toHaveCount(2)
})
