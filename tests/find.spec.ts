/*
 * Tests how places are looked for in the list and on the map, first with a known position and then
 * without one. Fixtures sign the user in, allow the location and read from the backend's log what
 * the lists were asked for. Many tests empty that log just before the step that matters, so that
 * the exact list of entries shows both what was asked and how often. Rules on the backend delay or
 * refuse answers where a test needs them late or failing.
 */
import type { Page } from '@playwright/test'
import type { LoggedRequest } from '../backend/Backend.ts'
import { test as base, expect, inTown } from './application'

const test = base.extend<{
  signIn(): Promise<void>
  /** What the lists of spaces were asked for since the log of requests was last emptied. */
  asked(parameter: 'query' | 'brand_ids' | 'category_ids'): Promise<string[]>
  /** The user lets the application know where they are, and the log of requests begins anew. */
  allowLocation(): Promise<void>
}>({
  signIn: async ({ open, page }, use) =>
    use(async () => {
      await open()
      await page.evaluate(() => window.device.signIn('owner'))
      // Signing in counts as done once the tabs are there.
      await expect(page.getByRole('tab', { name: 'List' })).toBeVisible()
    }),

  asked: async ({ backend }, use) =>
    use(async parameter => {
      const requests = await backend.control<LoggedRequest[]>('requests')
      // The pattern ends at the path's end: /v1/spaces and /v2/spaces/search count, while
      // /v2/spaces/around_me/interesting does not. A request without the parameter gives '', so
      // each matching request leaves one entry.
      return requests.filter(({ path }) => listPaths.test(path)).map(({ query }) => query[parameter] ?? '')
    }),

  allowLocation: async ({ backend, context }, use) =>
    use(async () => {
      // Emptied before the permission is given, because the application may ask for the list as
      // soon as it has it.
      await backend.control('requests', undefined, 'DELETE')
      // The position is set first, so that there is one to find when the permission arrives.
      await context.setGeolocation(inTown.geolocation)
      await context.grantPermissions(inTown.permissions)
    }),
})

/** Spaces nearby, and a text everywhere. */
const listPaths = /\/v\d\/spaces(\/search)?$/

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

test.describe('with a position', () => {
  test.use(inTown)

  test('a text that is typed quickly is looked for once, and a step back ends the search', async ({
    signIn,
    asked,
    backend,
    page,
  }) => {
    await signIn()
    await button(page, 'Search').click()
    // The tabs give way while the search is open.
    await expect(page.getByRole('tab', { name: 'News' })).toHaveCount(0)
    await page.mouse.click(180, 200)
    await button(page, 'Everywhere').click()

    const field = page.getByRole('textbox', { name: 'Search' })
    await expect(field).toBeFocused()
    await expect(button(page, 'Brands')).toBeHidden()
    // Drops what was asked up to here, so that only the typing counts.
    await backend.control('requests', undefined, 'DELETE')
    await page.keyboard.type('caf')
    // Three keys, one request: entries for 'c' or 'ca' would fail the comparison.
    await expect.poll(() => asked('query')).toEqual(['caf'])

    // The first step back closes only the field and leaves the search on; the second ends it,
    // which brings the list without a text, hence the '' at the end.
    await page.keyboard.press('Escape')
    await expect(field).toHaveCount(0)
    await expect(button(page, 'Search')).toHaveAttribute('aria-pressed', 'true')
    await page.keyboard.press('Escape')
    await expect(button(page, 'Search')).toHaveAttribute('aria-pressed', 'false')
    await expect.poll(() => asked('query')).toEqual(['caf', ''])
  })

  test('a chosen brand stands over the list until it is taken back', async ({
    signIn,
    asked,
    backend,
    page,
  }) => {
    await signIn()
    await button(page, 'Brands').click()
    await page
      .getByRole('checkbox', { name: /Casa Marina/ })
      .first()
      .click()
    // Choosing alone is not what is tested: the log starts anew just before the choice is applied.
    await backend.control('requests', undefined, 'DELETE')
    await button(page, 'Apply').click()
    await expect(page.getByRole('dialog')).toHaveCount(0)
    const chip = button(page, 'Close Casa Marina')
    await expect(chip).toBeVisible()
    // A brand is shown by its chip and does not count as a filter here.
    await expect(button(page, 'Filters')).toHaveAttribute('aria-pressed', 'false')
    await chip.click()
    await expect(chip).toHaveCount(0)
    // One request with the brand's number, and one without it after the chip is closed.
    await expect.poll(() => asked('brand_ids')).toEqual([expect.stringMatching(/^\d+$/), ''])
  })

  test('chosen categories narrow the list until all are shown again, and the button says so', async ({
    signIn,
    asked,
    backend,
    page,
  }) => {
    await signIn()
    const filters = button(page, 'Filters')
    await filters.click()
    const all = page.getByRole('checkbox', { name: 'Display all categories' })
    // Takes back the choice of all, so that the single category picked next is the only one.
    await all.click()
    await page.getByRole('checkbox', { name: 'Restaurants' }).click()
    await backend.control('requests', undefined, 'DELETE')
    await button(page, 'Apply').click()
    await expect(filters).toHaveAttribute('aria-pressed', 'true')
    await filters.click()
    // Choosing all again sends no category, which gives the '' in the second entry.
    await all.click()
    await button(page, 'Apply').click()
    await expect(filters).toHaveAttribute('aria-pressed', 'false')
    await expect.poll(() => asked('category_ids')).toEqual([expect.stringMatching(/^\d+$/), ''])
  })

  test('what was looked for on the map lies open in the list', async ({ signIn, page }) => {
    await signIn()
    await page.getByRole('tab', { name: 'Map' }).click()
    await button(page, 'Search').click()
    await button(page, 'Location').click()
    await page.keyboard.type('club')
    // Closes the field, but the text stays in force and goes along to the list.
    await page.keyboard.press('Escape')
    await page.getByRole('tab', { name: 'List' }).click()
    await expect(page.getByText('Lens Club')).toBeInViewport()
  })

  test('what is looked for early is drawn up once the rows behind it have come', async ({
    signIn,
    backend,
    page,
  }) => {
    const path = '/core/api/v2/spaces/around_me/interesting'
    // The rows come six seconds late, and on every request, so that the search begins while they
    // are missing.
    await backend.control('rules', { path, delay: 6000, times: 0 })
    await signIn()
    await button(page, 'Search').click()
    await button(page, 'Location').click()
    await page.keyboard.type('club')
    await expect(page.getByText('Rowing Club North')).toBeVisible()
    // Being in the document is not enough: the match must have been brought into view.
    await expect(page.getByText('Lens Club')).toBeInViewport()
  })

  test('late people do not push the places away under the finger', async ({ signIn, backend, page }) => {
    // They are asked for first.
    await backend.control('rules', { path: '/core/api/v2/spaces/around_me/interesting', delay: 2000 })
    await signIn()
    await expect(button(page, 'Interesting places nearby')).toBeVisible()
    // Asked once and without waiting, unlike the line above. If the people came later than the
    // places, a waiting check would pass all the same and miss the shift.
    expect(await button(page, 'Interesting people nearby').isVisible()).toBe(true)
  })

  test('a search on the map that came to no answer does not say that there is nothing', async ({
    signIn,
    backend,
    page,
    expectErrors,
  }) => {
    expectErrors(/500/)
    await signIn()
    await backend.control('rules', { path: '/core/api/v1/spaces', times: 0, status: 500 })
    // Listening starts before the map is opened, so that a quick refusal is not missed.
    const refusal = page.waitForResponse(response => response.status() === 500)
    await page.getByRole('tab', { name: 'Map' }).click()
    await refusal
    // It asks again only seconds later.
    await page.waitForTimeout(300)
    // Checked at once, between two attempts: the map must still show that it is busy.
    expect(await page.getByRole('progressbar').isVisible()).toBe(true)
    await button(page, 'Search').click()
    await button(page, 'Location').click()
    await page.keyboard.type('coffee')
    // With a text typed in, the refusal offers another try, which is not the same as an answer
    // without matches.
    await expect(button(page, 'Refresh')).toBeVisible()
    await expect(page.getByText('nothing matched')).toHaveCount(0)
    await backend.control('rules', undefined, 'DELETE')
    // Nothing is pressed here: the map has to recover through its own next attempt.
    await expect(button(page, 'Zoom in')).toBeVisible()
  })

  test('a cancelled search leaves nothing behind', async ({ signIn, page }) => {
    await signIn()
    await button(page, 'Search').click()
    await button(page, 'Location').click()
    await page.keyboard.type('bakery')
    await button(page, 'Cancel').click()
    await expect(page.getByRole('tab', { name: 'List' })).toBeVisible()
    await expect(button(page, 'Search')).toHaveAttribute('aria-pressed', 'false')
  })
})

test.describe('without a position', () => {
  const ask = 'Let the app see your location'

  // The pause gives a second, needless request time to turn up; the exact comparison then fails on
  // it. It relies on the log having been emptied when the location was allowed.
  const expectListAskedForOnce = async (page: Page, asked: (parameter: 'query') => Promise<string[]>) => {
    await expect(page.getByText(ask)).toHaveCount(0)
    await expect(button(page, 'Interesting people nearby')).toBeVisible()
    await page.waitForTimeout(800)
    expect(await asked('query')).toEqual([''])
  }

  test('the screen says what it lacks, and one press brings the list', async ({
    signIn,
    asked,
    allowLocation,
    page,
  }) => {
    await signIn()
    await expect(page.getByText(ask)).toBeVisible()
    const map = page.getByRole('tab', { name: 'Map' })
    await map.click()
    await expect(map).toHaveAttribute('aria-selected', 'true')
    await expect(page.getByText(ask)).toBeVisible()
    await page.getByRole('tab', { name: 'List' }).click()
    // Without a permission, this press leads to a question, which is cancelled here so that the
    // state stays as it was.
    await button(page, 'Refresh').click()
    await button(page, 'Cancel').click()

    await allowLocation()
    await button(page, 'Refresh').click()
    await expectListAskedForOnce(page, asked)
  })

  test('whoever allows it in the settings finds the list loaded', async ({
    signIn,
    asked,
    allowLocation,
    page,
  }) => {
    await signIn()
    await expect(page.getByText(ask)).toBeVisible()
    // Leaving and coming back stands for the visit to the settings. The permission changes in
    // between, and the return alone has to bring the list.
    await page.evaluate(() => window.device.leave())
    await allowLocation()
    await page.evaluate(() => window.device.return())
    await expectListAskedForOnce(page, asked)
  })

  test('whoever has allowed it and is not found hears so, and the list comes with the first position', async ({
    signIn,
    allowLocation,
    page,
  }) => {
    // Installed before the application is opened, so that its timers run on this clock and can be
    // moved on below.
    await page.clock.install()
    // Runs before the page's own scripts, so the application only ever meets the replaced
    // functions.
    await page.addInitScript(() => {
      const { geolocation } = navigator
      // Bound to its object, as the browser's function refuses to run without it.
      const watch = geolocation.watchPosition.bind(geolocation)
      // Never answers, neither with a position nor with an error.
      geolocation.getCurrentPosition = () => {}
      geolocation.watchPosition = (...listeners) => {
        // The listeners are kept back until the test sends this event; only then does the real
        // watching begin.
        window.addEventListener('outdoors', () => void watch(...listeners))
        return 0
      }
    })
    await allowLocation()
    await signIn()
    await expect(page.getByText('GPS signal is unstable')).toBeVisible()
    await expect(page.getByText(ask)).toHaveCount(0)
    // Moves the page's clock on by ten seconds, so that the wait for a signal runs out without the
    // test having to sit through it.
    await page.clock.runFor(10_000)
    await expect(page.getByText(ask)).toBeVisible()
    await page.getByRole('tab', { name: 'Map' }).click()
    // The map can be used without a position, while the list still says what it lacks.
    await expect(button(page, 'Zoom in')).toBeVisible()
    await page.getByRole('tab', { name: 'List' }).click()
    await expect(page.getByText(ask)).toBeVisible()
    // The first position arrives now, and the list has to follow without a press.
    await page.evaluate(() => void window.dispatchEvent(new Event('outdoors')))
    await expect(page.getByText(ask)).toHaveCount(0)
    await expect(button(page, 'Interesting people nearby')).toBeVisible()
  })

  test('whoever has refused it for good is led to the settings, and finds the list afterwards', async ({
    signIn,
    asked,
    allowLocation,
    page,
  }) => {
    await signIn()
    await button(page, 'Refresh').click()
    const settings = button(page, 'Open settings')
    await expect(settings).toBeVisible()
    // Given before the press, so that the permission is already there when the application looks
    // again after the settings.
    await allowLocation()
    await settings.click()
    await expectListAskedForOnce(page, asked)
  })
})
