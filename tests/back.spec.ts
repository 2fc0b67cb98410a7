/*
 * Leaves a list for a space or another tab, comes back through the device, and checks that scroll
 * position and sheets are as they were. Every test starts signed in with the first rows visible.
 * Several locators take visible elements only, because a screen that is covered by another can
 * stay in the page.
 */
import type { Page } from '@playwright/test'
import { expect, inTown, test } from './application'

test.use(inTown)

const back = (page: Page) => page.evaluate(() => window.device.back())
/**
 * Rows are known by a name that ends in a distance: both "300 m" and "1.2 km" match.
 */
const rows = (page: Page) => page.getByRole('button', { name: / k?m$/ }).filter({ visible: true })

test.beforeEach(async ({ open, page }) => {
  await open()
  await page.evaluate(() => window.device.signIn('owner'))
  await expect(rows(page).first()).toBeVisible()
  await expect(page.getByRole('button', { name: 'Interesting places nearby' })).toBeVisible()
})

/** Down to a row that stands far from the first page. */
const readOn = async (page: Page) => {
  const row = rows(page).filter({ hasText: 'Urban Beekeepers' })
  // Wheel events go to whatever lies under the pointer, so it is put over the list first.
  await page.mouse.move(180, 690)
  // Each round scrolls by 400 and gives the row 200 ms to be wholly in view; otherwise the next
  // round follows 50 ms later.
  await expect(async () => {
    await page.mouse.wheel(0, 400)
    await expect(row).toBeInViewport({ ratio: 1, timeout: 200 })
  }).toPass({ intervals: [50] })
  // The wheel still turns.
  await page.waitForTimeout(500)
  return row
}

test('whoever comes back from a space, or from another tab, reads on where they were', async ({ page }) => {
  const row = await readOn(page)
  const place = await row.boundingBox()
  await row.click()
  await expect(page.getByRole('heading', { name: 'Urban Beekeepers' })).toBeVisible()
  await expect(rows(page)).toHaveCount(0)
  await back(page)
  await expect(row).toBeVisible()
  // Position and size are compared exactly, which is why readOn lets the scrolling settle before
  // the first measurement.
  expect(await row.boundingBox()).toEqual(place)

  await page.getByRole('tab', { name: 'News' }).click()
  await expect(page.getByRole('tab', { name: 'News', selected: true })).toBeVisible()
  await expect(rows(page)).toHaveCount(0)
  await back(page)
  await expect(row).toBeVisible()
  expect(await row.boundingBox()).toEqual(place)
})

test('a second list, opened from a space, leaves the sheet of the first one up', async ({ page }) => {
  const row = await readOn(page)
  await row.click()
  await expect(page.getByRole('heading', { name: 'Urban Beekeepers' })).toBeVisible()
  await page.getByRole('tab', { name: 'Location' }).click()
  await expect(page.getByRole('button', { name: 'Interesting places nearby' })).toBeVisible()
  // The first step back leads from the second list to the space, the next one to the first list.
  await back(page)
  await back(page)
  const first = rows(page).filter({ hasText: 'The Slow Readers' })
  await expect.poll(async () => (await first.boundingBox())?.y).toBeLessThan(200)
  await page.mouse.move(180, 690)
  await page.mouse.wheel(0, 1000)
  await expect(first).not.toBeInViewport()
})

for (const [tab, control, sheet] of [
  ['Location', 'Search', 'Search'],
  ['Profile', 'Looking for help behind the counter', 'Change status'],
] as const)
  test(`the tab ${tab}, once more opened from a space, leaves the first one its sheet`, async ({ page }) => {
    // The locator is resolved anew at every click, so the second click meets the tab on the screen
    // of the space.
    const onTop = page.getByRole('tab', { name: tab }).filter({ visible: true })
    await onTop.click()
    await page.evaluate(() => window.device.push({ screen: 'Space', spaceId: '157' }, 'opened'))
    await expect(page.getByRole('heading', { name: 'Lantern Coffee' })).toBeVisible()
    await onTop.click()
    const button = page.getByRole('button', { name: control }).filter({ visible: true })
    await expect(button).toBeVisible()
    await back(page)
    await expect(page.getByRole('heading', { name: 'Lantern Coffee' })).toBeVisible()
    await back(page)
    // After two steps back this is the control of the first screen, and its own sheet has to open.
    await button.click()
    await expect(page.getByRole('dialog', { name: sheet })).toBeVisible()
  })
