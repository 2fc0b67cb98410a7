/*
 * Tests the form in which the signed-in owner edits the profile, which is opened anew before each
 * test. Changes in a sheet are gathered in the form and reach the backend with its own Save, while
 * a confirmed phone number is stored at once. The tests leave or save at both levels and then read
 * the backend's state or its log of requests.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './application'

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' })
const sheet = (page: Page) => page.getByRole('dialog')

test.beforeEach(async ({ open, page }) => {
  await open()
  await page.evaluate(() => window.device.signIn('owner'))
  await page.getByRole('tab', { name: 'Profile' }).click()
  await button(page, 'Settings').click()
  await button(page, 'Edit profile').click()
  await expect(button(page, /^First name/)).toBeVisible()
})

test('a profile is changed step by step, and what was confirmed on the way stays without saving', async ({
  page,
  backend,
}) => {
  await expect(button(page, 'Save')).toBeDisabled()
  await button(page, /^Profession/).click()
  await sheet(page).getByRole('textbox', { name: 'Profession' }).fill('Roaster')
  await page.keyboard.press('Enter')
  await page.keyboard.press('Tab')
  await button(page, 'Next').click()

  const number = sheet(page).getByRole('textbox', { name: 'Phone number' })
  await number.fill('+12025550177')
  await button(page, 'Confirm').click()
  await expect(button(page, 'Confirm')).toHaveCount(0)
  // Nothing is clicked first, so the code field must have taken the focus. The fourth digit
  // completes the step without a button.
  await page.keyboard.type('1234')
  await expect(sheet(page)).toHaveCount(0)
  await expect(button(page, /\+1 202 555 0177$/)).toBeVisible()

  await button(page, 'Discard changes').click()
  await button(page, 'Reset').click()
  await expect(button(page, /^First name/)).toHaveCount(0)
  const { users, spaces } = await backend.control<{
    users: { phone: string }[]
    spaces: { profession?: string }[]
  }>('state')
  // Discarding takes back the profession only; the number was already stored when its code was
  // accepted.
  expect(users[0]?.phone).toBe('+12025550177')
  expect(spaces.filter(({ profession }) => profession === 'Roaster')).toEqual([])
})

test('interests are chosen up to ten, and saved with the profile', async ({ page, backend }) => {
  await button(page, /interests$/).click()
  const chips = page.getByRole('checkbox')
  // `count` does not wait, so the chips must be there before the chosen ones are counted.
  await expect(chips.nth(12)).toBeVisible()
  const free = page.getByRole('checkbox', { checked: false, disabled: false })
  const chosen = page.getByRole('checkbox', { checked: true })
  // Counting starts from what is already chosen: with three, seven clicks follow. Each click takes
  // a chip out of `free`, so `first` is a new one every time.
  for (let count = await chosen.count(); count < 10; count++) await free.first().click()
  // At ten the remaining chips are disabled and `free` finds none, until one choice is taken back.
  await expect(free).toHaveCount(0)
  await chosen.first().click()
  await expect(free.first()).toBeVisible()

  await page.evaluate(() => window.device.back())
  await button(page, 'Leave without saving').click()
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
  await expect(button(page, 'Save')).toBeDisabled()

  await button(page, /interests$/).click()
  // The choices left unsaved are gone, so there is room for one more.
  await free.first().click()
  await button(page, 'Save').click()
  // Here no free chips means that the list has closed.
  await expect(free).toHaveCount(0)
  await button(page, 'Save').click()
  await expect(button(page, /^First name/)).toHaveCount(0)
  const requests = await backend.control<{ method: string; path: string }[]>('requests')
  // The first Save must send nothing itself: one request carries the whole profile. Changes of the
  // location are not counted.
  const changes = requests.filter(({ method, path }) => method === 'PATCH' && !path.endsWith('location'))
  expect(changes.map(({ path }) => path)).toEqual(['/core/api/v1/users/me'])
})
