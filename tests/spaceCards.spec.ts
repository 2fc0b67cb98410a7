/*
 * Moves rows of cards, and the labels on a card, by mouse and wheel, and checks by their position
 * on the screen that only the intended one has moved. `openedSpaces` catches the requests that an
 * opened card sends, which tells a drag from a tap. The second test counts how many cards exist
 * before and after the row is scrolled.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './application'

/** The ids of the spaces that the page asks for, which it does when one is opened. */
const openedSpaces = async (page: Page) => {
  // Returned while still empty and filled by the route later, so the caller reads the same array
  // again after each step.
  const ids: string[] = []
  await page.route(/\/spaces\/\d+$/, route => {
    ids.push(route.request().url().split('/').pop() ?? '')
    return route.fulfill({ status: 500, json: {} })
  })
  return ids
}

const drag = async (page: Page, view: ReturnType<Page['getByText']>, distance: number) => {
  const box = await view.boundingBox()
  const [x, y] = [(box?.x ?? 0) + 10, (box?.y ?? 0) + 10]
  await page.mouse.move(x, y)
  await page.mouse.down()
  await page.mouse.move(x + distance, y, { steps: 5 })
  await page.mouse.up()
}

test('a row of cards and the labels on a card are moved each by itself, and a move opens nothing', async ({
  look,
  page,
  expectErrors,
}) => {
  expectErrors(/500/)
  const opened = await openedSpaces(page)
  await look('SpaceCardsRow/full')
  const card = page.getByRole('button', { name: 'Lantern Coffee' }).first()
  const label = page.getByText('Coffee', { exact: true }).first()
  const place = async (view: typeof card) => Math.round((await view.boundingBox())?.x ?? Number.NaN)
  const [cardPlace, labelPlace] = [await place(card), await place(label)]

  await label.click()
  // The label ends 40 to the left and the card stays where it was: a drag that starts on a label
  // belongs to the labels.
  await drag(page, label, -40)
  expect([await place(card), await place(label)]).toEqual([cardPlace, labelPlace - 40])
  await page.getByText('Bakery', { exact: true }).first().hover()
  // A vertical turn of the wheel moves the labels sideways, here back by the same 40.
  await page.mouse.wheel(0, -40)
  await expect.poll(() => place(label)).toBe(labelPlace)

  await drag(page, card, -100)
  expect(await place(card)).toBe(cardPlace - 100)
  expect(opened).toEqual([])

  // A plain click does open the card, which shows that the empty list above was no failure to
  // record.
  await card.click()
  await expect.poll(() => opened).toEqual(['0'])
})

test('a row brings twenty cards, each when its turn comes', async ({ look, page }) => {
  await look('SpaceCardsRow/full')
  const cards = page.getByRole('button', { name: 'Anna Lund' })
  await expect(cards.first()).toBeVisible()
  expect(await cards.count()).toBeLessThan(6)
  await page.mouse.move(180, 200)
  await page.mouse.wheel(10_000, 0)
  await expect(cards.last()).toBeInViewport()
  await expect(cards).toHaveCount(20)
  // Pictures that are at hand are there before anybody waits for them.
  await expect(page.getByRole('progressbar', { includeHidden: true })).toHaveCount(0)
})
