/*
 * Checks countdowns and dates while the phone's clock is wrong or is changed along the way.
 * `page.clock` replaces the time in the browser only; the backend and the test itself keep the
 * real time, against which the results are measured. The clock is installed before `open()`, so
 * that the app never sees the real one.
 */
import type { Page } from '@playwright/test'
import type { BackendForTests } from '../backend/askForTests.ts'
import { askForCode, expect, inTown, secondWindow, signIn, test } from './application'

test.use(inTown)

const DAY = 86_400_000
const choose = async (page: Page, visibility: string) => {
  // `void` drops the promise, so `evaluate` does not wait for the modal that the next line uses.
  await page.evaluate(() => void window.device.application.openProfileVisibleInMapModal())
  await page.getByRole('radio', { name: visibility }).click()
}
/** Until the server hides Emma. */
const minutesLeft = async (backend: BackendForTests) => {
  const { spaces } = await backend.control<{ spaces: { id: string; enabled_until?: string }[] }>('state')
  // Without a date this gives NaN, which fails the comparison with 20 instead of passing it.
  const until = Date.parse(spaces.find(({ id }) => id === '101')?.enabled_until ?? '')
  return (until - Date.now()) / 60_000
}

for (const [name, ahead] of [
  ['a day ahead', DAY],
  ['a day behind', -DAY],
] as const)
  test(`twenty minutes on the map are twenty minutes when the phone's clock is ${name}`, async ({
    open,
    page,
    backend,
  }) => {
    await page.clock.install({ time: Date.now() + ahead })
    await open()
    await signIn(page, 'owner')
    await page.getByRole('tab', { name: 'Map' }).click()
    await choose(page, 'Visible for 20 minutes')
    // A second may pass before the check, so 19 minutes and some seconds count as well.
    await expect(page.getByText(/^(20:00|19:\d\d)$/)).toBeVisible()
    // With 0 digits the difference must stay below 0.5, so from 19.5 to 20.5 minutes will do.
    expect(await minutesLeft(backend)).toBeCloseTo(20, 0)
  })

test('twenty minutes stay twenty when the clock is set right before them', async ({
  open,
  page,
  backend,
}) => {
  await page.clock.install({ time: Date.now() - DAY })
  await open()
  await signIn(page, 'owner')
  await page.getByRole('tab', { name: 'Map' }).click()
  // The map has loaded under the wrong clock before it is corrected, so anything the app has
  // worked out from the old time is now off by a day.
  await expect(page.getByRole('switch', { name: 'Show on the map' })).toBeVisible()
  await page.clock.setSystemTime(Date.now())
  await choose(page, 'Visible for 20 minutes')
  await expect(page.getByText(/^(20:00|19:\d\d)$/)).toBeVisible()
  expect(await minutesLeft(backend)).toBeCloseTo(20, 0)
})

test('whoever is always visible by the word of another phone is not hidden by the end that this one knew', async ({
  open,
  page,
  backend,
  browser,
}) => {
  await page.clock.install()
  await open()
  await signIn(page, 'owner')
  await page.getByRole('tab', { name: 'Map' }).click()
  await choose(page, 'Visible for 20 minutes')
  await expect(page.getByText(/^(20:00|19:\d\d)$/)).toBeVisible()
  const other = await secondWindow(browser, backend.port, 'owner')
  await other.context().grantPermissions(inTown.permissions)
  await other.context().setGeolocation(inTown.geolocation)
  await choose(other, 'Always visible')
  const own = async () =>
    (
      await backend.control<{ spaces: { id: string; enabled: boolean; enabled_until?: string }[] }>('state')
    ).spaces.find(({ id }) => id === '101')
  await expect.poll(async () => (await own())?.enabled_until).toBeFalsy()
  await page.evaluate(() => window.device.leave())
  await page.evaluate(() => window.device.return())
  await expect(page.getByText(/^19:\d\d$/)).toBeHidden()
  // Fires the timers of 21 minutes, one more than the end that this phone knew.
  await page.clock.runFor(21 * 60_000)
  // Real time, in which a mistaken request to hide her could reach the server.
  await page.waitForTimeout(1000)
  expect(await own()).toMatchObject({ enabled: true })
  await other.context().close()
})

test('a clock that is set right while a code is awaited makes nobody wait for a day', async ({
  open,
  page,
}) => {
  await page.clock.install({ time: Date.now() + DAY })
  await open()
  await askForCode(page, '12025550101')
  await expect(page.getByRole('button', { name: / in 5\d$/ })).toBeVisible()
  await page.evaluate(() => window.device.leave())
  await page.clock.setSystemTime(Date.now())
  await page.evaluate(() => window.device.return())
  // The wait must still be between 10 and 59 seconds; reckoned by the old clock it would be 86,400
  // longer.
  await expect(page.getByRole('button', { name: / in [1-5]\d$/ })).toBeVisible()
})

test('"Today" moves on at midnight', async ({ open, page }) => {
  const midnight = new Date(Date.now() + DAY).setHours(0, 0, 0, 0)
  await page.clock.install()
  await open()
  await signIn(page, 'owner')
  await page.evaluate(() =>
    window.device.push({ channel: JSON.stringify({ type: 'space_admins', id: 'admins-1' }) }, 'opened'),
  )
  await page.getByRole('textbox', { name: 'Write a message' }).click()
  await page.keyboard.type('Good night')
  await page.getByRole('button', { name: 'Send message' }).click()
  await expect(page.getByText('Today', { exact: true })).toBeVisible()
  // Jumps to one minute past the next midnight: at 22:00 that is two hours and one minute.
  await page.clock.fastForward(midnight - Date.now() + 60_000)
  await expect(page.getByText('Today', { exact: true })).toBeHidden()
  await expect(page.getByText('Yesterday', { exact: true })).toBeVisible()
})
