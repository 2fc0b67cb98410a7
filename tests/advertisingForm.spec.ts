/*
 * Takes an advertisement from the choice of a place through photo, price and preview to payment,
 * with a backend that can be told to fail, to be late or to drop an answer. The tests share one
 * fixture that opens the form for Lantern Coffee and another that reads the log of requests.
 * Amounts in the backend are hundredths of the points on the screen, so 8400 there is 84 here.
 * Rules have to be set before the request that they are meant for.
 */
import type { Page } from '@playwright/test'
import type { LoggedRequest } from '../backend/Backend.ts'
import type { State } from '../backend/state.ts'
import { test as base, expect, signIn } from './application'

const SERVICE = '/core/monetization-api/v1'
const PRICE = `${SERVICE}/advertising/story/price`
const STORY = `${SERVICE}/advertising/story`

const test = base.extend<{
  /** Emma has begun an advertisement of her café. */
  begin(): Promise<void>
  /**
   * The POST requests to exactly this path so far, oldest first as the log has them.
   */
  posted(path: string): Promise<LoggedRequest[]>
}>({
  begin: async ({ open, page }, use) =>
    use(async () => {
      await open()
      await page.evaluate(() => window.device.signIn('owner'))
      await page.getByRole('tab', { name: 'Business' }).click()
      await page.getByRole('button', { name: 'Lantern Coffee' }).first().click()
      await button(page, 'Create an ad').click()
      await expect(page.getByRole('textbox', { name: 'Title' })).toBeVisible()
    }),
  posted: async ({ backend }, use) =>
    use(async path => {
      const requests = await backend.control<LoggedRequest[]>('requests')
      return requests.filter(request => request.method === 'POST' && request.path === path)
    }),
})

/**
 * Screens underneath stay in the page, so hidden buttons of the same name are left out. The
 * fixture above may use this constant because it runs only after the module has loaded.
 */
const button = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true })

const addPhoto = async (page: Page) => {
  await button(page, 'Add photo').click()
  // The wait begins before the click that opens the chooser; begun after it, it could miss the
  // event.
  const asked = page.waitForEvent('filechooser')
  await page.getByRole('menuitem', { name: 'Open Image Library' }).click()
  await (await asked).setFiles('backend/media/stories/06.jpg')
  await page.getByRole('dialog', { name: 'Crop photo' }).getByRole('button', { name: 'Done' }).click()
}

test('the sheet of places stays until the form opens, and shows that it waits', async ({
  open,
  backend,
  page,
}) => {
  await open()
  await signIn(page, 'owner')
  await page.evaluate(() => window.device.application.navigateToMyAds())
  await button(page, 'Create an ad').click()
  const sheet = page.getByRole('dialog', { name: 'Create ad from' })
  await sheet.getByRole('radio', { name: 'Lantern Coffee', exact: true }).waitFor()
  // Set once the places are listed, so that the delay falls on the opening of the form.
  await backend.control('rules', { path: `${SERVICE}/*`, delay: 2000, times: 0 })
  await sheet.getByRole('radio', { name: 'Lantern Coffee', exact: true }).click()
  await expect(page.getByRole('progressbar', { name: 'Loading' })).toBeVisible()
  await expect(sheet).toBeVisible()
  await expect(page.getByRole('textbox', { name: 'Title' })).toBeVisible()
  await expect(sheet).toHaveCount(0)
})

test('from a new advertisement to the paid one', async ({ begin, posted, backend, expectErrors, page }) => {
  expectErrors(/500/, /ERR_EMPTY_RESPONSE/)
  await begin()
  await backend.control('rules', { path: `${SERVICE}/content/upload`, status: 500 })
  await addPhoto(page)
  await expect(page.getByText(/^Unable to upload advertising thumbnail/)).toBeVisible()
  // Without an uploaded photo there is no going on.
  await expect(button(page, 'Continue')).toBeDisabled()
  await button(page, 'Refresh, Photo').click()
  // The name without "Refresh" shows that the second upload went through.
  await expect(button(page, 'Photo')).toBeVisible()
  await page.getByRole('textbox', { name: 'Title' }).fill('Fresh buns')
  await expect(button(page, 'Continue')).toBeEnabled()

  // The price of the first move comes after that of the second.
  await backend.control('rules', { path: PRICE, delay: 2000 })
  const [radius, lifetime] = [
    page.getByRole('slider', { name: 'Radius' }),
    page.getByRole('slider', { name: 'Duration' }),
  ]
  // Waits for the price asked for by the first move, which still has the lifetime of 86400
  // seconds, or 24 hours. The wait is set up before the key is pressed, so the answer cannot slip
  // by.
  const overtaken = page.waitForResponse(
    answer =>
      answer.url().endsWith('/price') && answer.request().postData()?.includes('"lifetime":86400') === true,
  )
  await radius.press('ArrowRight')
  // The second request is the one of the radius. Moving the other slider earlier could leave the
  // late answer to the wrong request.
  await expect.poll(() => posted(PRICE)).toHaveLength(2)
  await lifetime.press('End')
  await expect(page.getByText('48 h').first()).toBeVisible()
  await expect(page.getByText('84 points')).toBeVisible()
  await overtaken
  // The late answer has come by now and must not have replaced the newer price.
  await expect(page.getByText('84 points')).toBeVisible()

  await button(page, 'Continue').click()
  await expect(page.getByText('Fresh buns')).toBeVisible()
  await button(page, 'More').click()
  await expect(page.getByText(/^This is a preview/)).toBeVisible()
  // The advertisement is made, but its answer never comes.
  await backend.control('rules', { path: STORY, drop: 'after' })
  // The button pays nothing before anybody can have looked at the preview.
  await page.waitForTimeout(1000)
  // The second click must not pay again.
  await button(page, 'Create an ad').dblclick()
  await expect(page.getByText('Your ad is live')).toBeVisible()
  await expect(page.getByRole('heading', { name: 'Lantern Coffee' })).toBeVisible()
  const leftOver = await page.evaluate(() => {
    const { snacksCtrl } = window.device.application.model
    snacksCtrl.hidePassing()
    return snacksCtrl.message
  })
  expect(leftOver).toBe('')

  const { ads, cash_accounts } = await backend.control<State>('state')
  // The list has to match in length too, so a second advertisement would fail here. 48 * 3600 is
  // 172800 seconds.
  expect(ads.filter(({ name }) => name === 'Fresh buns')).toMatchObject([
    { radius: 3500, lifetime: 48 * 3600, price: { basePrice: 8400 } },
  ])
  expect(cash_accounts[0]?.balance).toBe(125_000 - 8400)
  // 125000 - 8400 leaves 116600 in the backend, which the application holds as 1166 points.
  expect(await page.evaluate(() => window.device.application.model.profile.cash.balance)).toBe(1166)
})

test('whoever leaves while it is paid for pays once, and hears what came of it', async ({
  begin,
  backend,
  page,
}) => {
  await begin()
  await addPhoto(page)
  await page.getByRole('textbox', { name: 'Title' }).fill('Fresh buns')
  await button(page, 'Continue').click()
  await page.waitForTimeout(1000)
  // Two seconds in which the user can leave the preview and the form before the answer comes.
  await backend.control('rules', { method: 'POST', path: STORY, hold: 2000 })
  await button(page, 'Create an ad').click()
  await button(page, 'Back').click()
  await expect(page.getByRole('textbox', { name: 'Title' })).toBeVisible()
  await button(page, 'Close').click()
  await expect(page.getByRole('heading', { name: 'Lantern Coffee' })).toBeVisible()
  // The same again is still the first one.
  await button(page, 'Create an ad').click()
  await expect(page.getByRole('textbox', { name: 'Title' })).toHaveValue('Fresh buns')
  // The answer arrives while the form is open again, and closes it.
  await expect(page.getByText('Your ad is live')).toBeVisible()
  await expect(page.getByRole('textbox', { name: 'Title' })).toHaveCount(0)
  const { ads } = await backend.control<State>('state')
  // Coming back to the form has not made a second advertisement.
  expect(ads.filter(({ name }) => name === 'Fresh buns')).toHaveLength(1)
})

test('a point too few keeps the button off and leads to support', async ({ begin, backend, page }) => {
  await begin()
  // 12399 would cover a price of 12345, but the price is rounded up to 124 points and the balance
  // down to 123, so a point is missing.
  const account = { id: 1, balance: 12_399, currency: 'POINT' }
  await backend.control('rules', { path: `${SERVICE}/cash/accounts`, body: [account] })
  await backend.control('rules', { path: PRICE, body: { basePrice: 12_345, views: 40 } })
  // The form has already asked for price and balance; opened anew, it asks again and meets the
  // rules.
  await button(page, 'Close').click()
  await button(page, 'Create an ad').click()
  await addPhoto(page)
  await page.getByRole('textbox', { name: 'Title' }).fill('Fresh buns')
  await expect(page.getByText('124 points')).toBeVisible()
  await expect(page.getByText('123 points')).toBeVisible()
  await expect(button(page, 'Photo')).toBeVisible()
  await expect(button(page, 'Continue')).toBeDisabled()

  await button(page, 'Close').click()
  await button(page, 'Cancel').click()
  await button(page, 'Support').click()
  await expect(page.getByRole('heading', { name: 'Report a problem' })).toBeVisible()
  await page.evaluate(() => window.device.back())
  // What was filled in has to survive the way to support and back.
  await expect(page.getByRole('textbox', { name: 'Title' })).toHaveValue('Fresh buns')
  // Support has given some meanwhile.
  await expect(button(page, 'Continue')).toBeEnabled()

  const visitAnotherApplication = () =>
    page.evaluate(() => {
      window.device.leave()
      window.device.return()
    })
  // Again for one answer: the first return finds the small balance and the second the real one, so
  // the button follows what each return reads.
  await backend.control('rules', { path: `${SERVICE}/cash/accounts`, body: [account] })
  await visitAnotherApplication()
  await expect(button(page, 'Continue')).toBeDisabled()
  await visitAnotherApplication()
  await expect(button(page, 'Continue')).toBeEnabled()
})
