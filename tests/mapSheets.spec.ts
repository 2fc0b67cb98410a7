/*
 * Follows the height of the sheets over the map while they are pulled, show the way there and
 * close. heightOf measures from the sheet's upper edge, drag starts from that same edge, and the
 * tests poll the height because the sheet may still be moving. Both tests run once with motion and
 * once with reduced motion.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './application'

// The samples show the sheets as the map does.

test.beforeEach(({ page, backend }) =>
  page.route(/google\/maps/, route => {
    // Only the origin is exchanged; the path and the query reach the backend as the page wrote
    // them.
    const { pathname, search } = new URL(route.request().url())
    return route.continue({ url: `${backend.url}${pathname}${search}` })
  }),
)

/**
 * Positions down the page. An edge at 582 means a height of 722 - 582 = 140.
 */
const MAP = { top: 44, bottom: 722 }

const close = (page: Page) => page.getByRole('button', { name: 'Close' })
const route = (page: Page) => page.getByRole('button', { name: 'Route' })

/** How much of the map the sheet covers, as far as it says so itself. */
const heightOf = (page: Page) => async () =>
  MAP.bottom - ((await page.getByTestId('edge').boundingBox())?.y ?? 0)

/** Takes the sheet where the space's name stands. */
const drag = async (page: Page, by: number) => {
  // Turns the height back into the edge's position and goes 35 pixels below it: at a height of 140
  // that is 722 - 140 + 35 = 617. A negative way pulls the sheet up, a positive one down.
  const from = MAP.bottom - (await heightOf(page)()) + 35
  await page.mouse.move(180, from)
  await page.mouse.down()
  await page.mouse.move(180, from + by, { steps: 10 })
  await page.mouse.up()
}

for (const reducedMotion of ['no-preference', 'reduce'] as const)
  test.describe(`with the motion ${reducedMotion}`, () => {
    test.use({ contextOptions: { reducedMotion } })

    test('a space stands low over the map, tells more when pulled up, and makes room for the way there', async ({
      look,
      page,
    }) => {
      await look('Map sheet/full')
      const phone = page.getByRole('link', { name: '+1 202 555 0143' })
      await expect(route(page)).toBeInViewport()
      await expect.poll(heightOf(page)).toBeLessThan(150)
      await expect(phone).not.toBeInViewport()
      await drag(page, -350)
      // From below 150, a pull of 350 ends short of 500, so the sheet has to go on by itself after
      // it is let go.
      await expect.poll(heightOf(page)).toBeGreaterThan(500)
      await expect(phone).toBeInViewport()
      await expect(page.getByText('... — 13:00')).toBeInViewport()
      await expect(page.getByText('Sunday')).toHaveCount(0)

      await route(page).click()
      await expect(page.getByText(/\d min/)).toBeVisible()
      await expect.poll(heightOf(page)).toBe(140)
      await page.keyboard.press('Escape')
      await expect(close(page)).toHaveCount(0)
    })

    test('the spaces at one address are listed, and go with the way there', async ({ look, page }) => {
      await look('Map cluster/full')
      await expect(page.getByText('3 businesses and profiles')).toBeVisible()
      // Nearly the whole button must be in view, so a row cut off by the edge of the screen fails.
      for (const name of ['The small bakery', 'Blue Room', 'Vera Lind'])
        await expect(page.getByRole('button', { name })).toBeInViewport({ ratio: 0.99 })
      await route(page).click()
      await expect(page.getByText(/\d min/)).toBeVisible()
      await expect.poll(heightOf(page)).toBe(140)
      // Pulls down 120 of the 140 pixels, which has to close the sheet.
      await drag(page, 120)
      await expect(close(page)).toHaveCount(0)
    })
  })
