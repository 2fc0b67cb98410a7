/*
 * Runs the advertisement and points screens in a browser against a backend whose state and answers
 * the tests set themselves. A test seeds that state before `open`, so that the application loads
 * the prepared accounts and entries, and then walks to the advertisements with `openMyAds`. From
 * there it compares what the screens show with the seeded numbers. Rules laid on single backend
 * paths make a request fail or change its answer at a chosen moment, so they are set just before
 * the tap that needs them.
 */
import type { Page } from '@playwright/test'
import type { State } from '../backend/state.ts'
import { expect, test } from './application'

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' }).filter({ visible: true })

/** From the profile's menu, as users go. Whoever comes for the first time is welcomed. */
const openMyAds = async (page: Page) => {
  await page.evaluate(() => window.device.signIn('owner'))
  await page.getByRole('tab', { name: 'Profile' }).click()
  await button(page, 'Settings').click()
  await button(page, /^My ads/).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
}

/**
 * Balances are kept in hundredths of a point: 12_345 appears as 123 points, and 100_000 stands for
 * 1,000.
 */
const account = (balance: number) => [{ id: 1, user_id: '1', balance, base_balance: 0, currency: 'POINT' }]

test('a balance is rounded down and a price up; an advertisement ends only when the server says so', async ({
  open,
  page,
  backend,
  expectErrors,
}) => {
  const { ads } = await backend.control<State>('state')
  // An advertisement the owner already has is borrowed, and only its name and price are replaced,
  // so that its other fields stay as the backend made them.
  const [ad] = ads.filter(({ authorId }) => authorId === '1')
  if (!ad) throw new Error('The owner advertises nothing')
  const name = 'Soup for all'
  // One figure serves both sides, which sets the two roundings apart: 123.45 becomes 123 as a
  // balance and 124 as a price.
  const state = { cash_accounts: account(12_345), ads: [{ ...ad, name, price: { basePrice: 12_345 } }] }
  await backend.control('reset', { state })
  await open()
  await openMyAds(page)
  await expect(page.getByText('123 points')).toBeVisible()
  await expect(page.getByText('124', { exact: true })).toBeVisible()

  const end = async () => {
    await button(page, 'More').click()
    await page.getByRole('menuitem', { name: 'End' }).click()
    await page.getByRole('alertdialog').getByRole('button', { name: 'End' }).click()
  }
  expectErrors(/500/)
  const path = '/core/monetization-api/v1/advertising/archive'
  // With `times: 1` the rule is spent on the first attempt, so the second call of `end` reaches
  // the backend's own handler and succeeds.
  await backend.control('rules', { path, method: 'POST', status: 500, times: 1 })
  await end()
  await expect(page.getByRole('alert')).toBeVisible()
  // The alert alone would not show that the advertisement is still listed after the refusal.
  await expect(page.getByText(name)).toBeVisible()
  await end()
  await expect(page.getByText(name)).toHaveCount(0)
  await page.getByRole('tab', { name: 'Ended' }).click()
  await expect(page.getByText(name)).toBeVisible()

  await button(page, 'More').click()
  await page.getByRole('menuitem', { name: 'Statistics' }).click()
  await expect(page.getByText('124 points')).toBeVisible()
  await expect(page.getByText('10 km')).toBeVisible()
})

test('points are paid for, declined or left alone, and the balance follows', async ({
  open,
  page,
  backend,
}) => {
  await backend.control('reset', { state: { cash_accounts: account(100_000) } })
  await open()
  await openMyAds(page)
  await button(page, 'Buy points').click()
  // A frame locator is looked up anew at each use, so this one serves all three checkouts,
  // although no frame is open yet.
  const checkout = page.frameLocator('iframe')
  const choose = async () => {
    // Two quick taps must begin one payment only. The state read further down would otherwise hold
    // more than three.
    await button(page, /^Advanced features/).dblclick()
    await expect(checkout.getByText('2,000 points')).toBeVisible()
  }
  await choose()
  await checkout.getByRole('link', { name: 'Decline the payment' }).click()
  await expect(page.getByText('The payment was declined')).toBeVisible()
  await expect(page.locator('iframe')).toHaveCount(0)

  await choose()
  // Going back settles nothing, so this payment stays `NEW`, between the declined one and the paid
  // one.
  await page.evaluate(() => window.device.back())
  await expect(button(page, /^Advanced features/)).toBeVisible()

  await choose()
  await checkout.getByRole('link', { name: 'Pay', exact: true }).click()
  await expect(page.getByText('Payment received')).toBeVisible()
  await expect(button(page, /^Advanced features/)).toBeVisible()
  await button(page, 'Back').click()
  // The 1,000 points from the start plus the 2,000 bought; the two payments that did not succeed
  // add nothing.
  await expect(page.getByText('3 000 points')).toBeVisible()
  const { payments, payment_packages } = await backend.control<State>('state')
  expect(payments.map(({ state }) => state)).toEqual(['FAIL', 'NEW', 'SUCCESS'])

  // Whoever leaves a checkout may have paid all the same.
  await button(page, 'Buy points').click()
  await choose()
  // The rule is set while the checkout is open, so the packages count as active only when they are
  // asked for again after going back. The disabled button shows that this happens.
  const body = payment_packages.map(sold => ({ ...sold, active: true }))
  await backend.control('rules', { path: '/core/monetization-api/v1/payment/packages', body })
  await page.evaluate(() => window.device.back())
  await expect(button(page, /^Advanced features/)).toBeDisabled()
})

test.describe('west of Greenwich', () => {
  test.use({ timezoneId: 'America/Los_Angeles' })

  test('the history shows the two days that were chosen, from the first minute to the last', async ({
    open,
    page,
    backend,
  }) => {
    const now = new Date()
    // Months count from zero, so 10 is November. Taking last year keeps the dates in the past on
    // whatever day the test runs.
    const month = (day: number, hour: number, minute: number) =>
      new Date(Date.UTC(now.getUTCFullYear() - 1, 10, day, hour, minute)).toISOString()
    // At eight hours behind UTC, 3 November begins at 08:00 UTC and 4 November ends with 07:59 UTC
    // on the 5th. The second and third moments are then just inside the two days, the first and
    // last one minute outside.
    const at = [month(3, 7, 59), month(3, 8, 0), month(5, 7, 59), month(5, 8, 0)]
    // The amounts number the entries from 101 to 104, so the visible text tells which ones passed
    // the filter. Unlike balances they are shown undivided.
    const transactions = at.map((inserted_at, index) => ({
      id: `${index}`,
      cash_account_id: 1,
      amount: 101 + index,
      inserted_at,
    }))
    await backend.control('reset', { state: { transactions } })
    await open()
    await openMyAds(page)
    await button(page, 'Buy points').click()
    await button(page, 'Transactions').click()
    const amounts = page.getByText(/^10\d$/).filter({ visible: true })
    await expect(amounts).toHaveText(['104', '103', '102', '101'])
    await button(page, /^All time/i).click()
    const year = now.getUTCFullYear() - 1
    // The calendar is turned by the first button named after a month and a year, until the heading
    // shows the November in question.
    while (!(await page.getByRole('heading', { name: `November ${year}` }).isVisible()))
      await page
        .getByRole('button', { name: /^[A-Z][a-z]+ \d{4}$/ })
        .first()
        .click()
    // The later day is ticked first, and the range must still read from the 3rd to the 4th.
    for (const day of [4, 3])
      await page.getByRole('checkbox', { name: `${day} November, ${year}`, exact: true }).click()
    await button(page, 'Accept').click()
    await expect(amounts).toHaveText(['103', '102'])
    await expect(page.getByText(`3 November, ${year} - 4 November, ${year}`)).toBeVisible()
    // All the seeded amounts are positive, so this tab has nothing to list.
    await page.getByRole('tab', { name: 'Expenses' }).click()
    await expect(page.getByText('No expenses in this period')).toBeVisible()
  })
})
