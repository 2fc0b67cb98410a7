import type { Page } from '@playwright/test'
import { dragFinger, expect, test } from './application'

test.use({ hasTouch: true })

/** Drags from the middle of the screen, in steps as a hand does. */
const drags = {
  async mouse(page: Page, distance: number) {
    await page.mouse.move(180, 300)
    await page.mouse.down()
    await page.mouse.move(180, 300 + distance, { steps: 10 })
    await page.mouse.up()
  },
  finger: (page: Page, distance: number) =>
    dragFinger(page, { x: 180, y: 300 }, { x: 180, y: 300 + distance }),
}

for (const [hand, drag] of Object.entries(drags))
  test(`a list is pulled down at its top with a ${hand}, also when it is empty`, async ({ look, page }) => {
    await look('List/empty')
    const row = page.getByText('Vera Lind 1')
    await expect(page.getByText('Discover more')).toBeVisible()
    await drag(page, 40)
    await expect(page.getByRole('progressbar')).toHaveCount(0)
    await drag(page, 250)
    await expect(page.getByRole('progressbar')).toBeVisible()
    await expect(row).toBeVisible()
    await expect(page.getByRole('progressbar')).toHaveCount(0)
  })

test('a list is refreshed once at a time, and what it brings is at the top', async ({ look, page }) => {
  await look('List/full')
  await expect(page.getByText('Vera Lind 1', { exact: true })).toBeVisible()
  // Two pulls within one moment, however busy the machine is.
  await page.getByText('Vera Lind 1', { exact: true }).evaluate(row => {
    const mouse = (type: string, clientY: number) =>
      row.dispatchEvent(new MouseEvent(type, { bubbles: true, clientX: 180, clientY }))
    for (const _ of ['first', 'second']) {
      mouse('mousedown', 300)
      mouse('mousemove', 310)
      mouse('mousemove', 550)
      mouse('mouseup', 550)
    }
  })
  await expect(page.getByText('Vera Lind -2')).toBeInViewport()
  await expect(page.getByRole('progressbar')).toHaveCount(0)
  await expect(page.getByText('Vera Lind -5')).toHaveCount(0)
})

test('rows that come on top leave what is read in its place, and a scrolled list has a shadow', async ({
  look,
  page,
}) => {
  await look('List/full')
  await expect(page.getByText('Vera Lind 1', { exact: true })).toBeVisible()
  await expect(page.getByTestId('shadow')).toHaveCSS('opacity', '0')
  await drags.mouse(page, 250)
  await page.mouse.wheel(0, 1500)
  await expect(page.getByTestId('shadow')).toHaveCSS('opacity', '1')
  const read = page.getByText('Vera Lind 26')
  const top = async () => (await read.boundingBox())?.y ?? Infinity
  const place = await top()
  await expect(page.getByRole('progressbar')).toHaveCount(0)
  // Rows are seldom whole points high, so the place may differ by one.
  expect(Math.abs((await top()) - place)).toBeLessThan(2)
  await page.mouse.wheel(0, -5000)
  await expect(page.getByTestId('shadow')).toHaveCSS('opacity', '0')
  await expect(page.getByText('Vera Lind -2')).toBeInViewport()
})

test('pages follow until the screen is full, then as the end comes near, past those of which nothing is shown', async ({
  look,
  page,
}) => {
  await look('List pages/full')
  await expect(page.getByText('Vera Lind 22')).toBeVisible()
  await expect(page.getByText('Vera Lind 40')).toHaveCount(0)
  await page.mouse.move(180, 400)
  await expect(async () => {
    await page.mouse.wheel(0, 500)
    await expect(page.getByText('These are all')).toBeInViewport({ timeout: 100 })
  }).toPass()
  await expect(page.getByText('Vera Lind 40')).toBeInViewport()
  await expect(page.getByText('Asked 11')).toBeVisible()
})

test('a list is called empty once it has ended', async ({ look, page }) => {
  await look('List pages/empty')
  await expect(page.getByText('Sorry, nothing matched your specified input')).toBeVisible()
  expect(await page.getByText(/^Asked/).innerText()).toBe('Asked 3')
})

test('a page that fails is asked for again by the user alone', async ({ look, page }) => {
  await look('List pages/failed')
  const refresh = page.getByRole('button', { name: 'Refresh' })
  for (const asked of [2, 4, 6]) {
    await expect(refresh).toBeVisible()
    await page.waitForTimeout(500)
    await expect(page.getByText(`Asked ${asked}`)).toBeVisible()
    await refresh.click()
  }
  await expect(page.getByText('Vera Lind 13')).toBeVisible()
})

test('a search in a list that was scrolled begins with the first match, and so does its end', async ({
  look,
  page,
}) => {
  await look('List search/full')
  const row = (at: number) => page.getByText(`Vera Lind ${at}`, { exact: true })
  const readOn = async () => {
    await page.mouse.move(180, 400)
    await page.mouse.wheel(0, 20_000)
    await expect(row(at)).not.toBeInViewport()
  }
  let at = 1
  await expect(row(at)).toBeInViewport()
  const field = page.getByRole('searchbox').or(page.getByRole('textbox'))
  for (const [text, first] of [
    ['1', 1],
    ['7', 17],
    ['', 1],
  ] as const) {
    await readOn()
    await field.click()
    if (text) await page.keyboard.type(text)
    else await field.fill('')
    at = first
    await expect(row(at)).toBeInViewport({ ratio: 1 })
  }
})
