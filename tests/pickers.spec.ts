/*
 * Scrolls, searches and ticks the lists in which kinds, categories, brands and places are picked,
 * and checks what stays within reach meanwhile. Each test opens its own sample and finds the rows
 * by their accessible names, so nothing carries over between them.
 */
import { expect, test } from './application'

test('categories take the room of the kinds while they are scrolled, and give it back', async ({
  look,
  page,
}) => {
  await look('Filters with categories/full')
  const kinds = page.getByRole('checkbox', { name: 'Display businesses' })
  await expect(kinds).toBeVisible()
  // The wheel goes to whatever is under the pointer, here the categories.
  await page.mouse.move(180, 600)
  await page.mouse.wheel(0, 300)
  await expect(kinds).toHaveCount(0)
  await page.mouse.wheel(0, -300)
  // The click waits until the kinds are back. It also has to take their categories away, which the
  // next check shows.
  await kinds.click()
  await expect(page.getByRole('checkbox', { name: 'Food 1', exact: true })).toHaveCount(0)
})

test('the last of few categories comes into reach, and the kinds stay', async ({ look, page }) => {
  await look('Filters with few categories/full')
  const last = page.getByRole('checkbox', { name: 'Food 9' })
  // As the tab key does.
  await last.evaluate(row => row.scrollIntoView({ block: 'center' }))
  await last.click()
  await expect(last).toBeChecked()
  // A trial click checks that the button could be hit, with nothing lying over it, but does not
  // press it.
  await page.getByRole('button', { name: 'Apply' }).click({ trial: true })
  await expect(page.getByRole('checkbox', { name: 'Display businesses' })).toBeInViewport()
})

test('what is ticked stays in sight when a search hides its row', async ({ look, page }) => {
  await look('Brands/full')
  // The word boundary keeps out Lantern 10 while letting the name go on after the number.
  await page.getByRole('checkbox', { name: /^Lantern 1\b/ }).click()
  await page.getByRole('textbox', { name: 'Search' }).fill('Market 2')
  // Waits until the search has changed the rows, so that the ticked brand can no longer be found
  // among them.
  await expect(page.getByRole('checkbox').first()).toHaveAccessibleName(/^Harbour Market 2/)
  await page.getByRole('button', { name: 'Close Lantern 1' }).click()
  await expect(page.getByRole('button', { name: 'Create a brand' })).toBeVisible()
})

test('every own place is offered to publish in, whatever is searched among them elsewhere', async ({
  look,
  page,
}) => {
  await look('ChoosePlaceForRepostModal/full')
  const place = page.getByRole('radio', { name: 'Lantern Coffee' })
  await expect(place).toBeVisible()
  await page.evaluate(() => window.device.application.model.mySpacesList.setSearchString('runners 12'))
  // Proves that the search has taken effect, wherever its result is kept in the document. Without
  // this wait the last check could pass too early.
  await expect(page.getByRole('radio', { name: 'Lindhaven Runners 12' })).toBeAttached()
  await expect(place).toBeVisible()
})
