import { expect, test } from './application'

// The samples of the kit are the pages of these tests.

test('an input in a sheet takes the focus as the sheet rises', async ({ look, page }) => {
  await look('Modal tall sheet/full')
  await expect(page.getByPlaceholder('Search')).toBeFocused()
})

test('clearing a search keeps the focus, cancelling gives it up', async ({ look, page }) => {
  await look('Inputs/failed')
  const search = page.getByPlaceholder('Search').first()
  await expect(search).toBeFocused()
  await page.getByRole('button', { name: 'Reset' }).click()
  await expect(search).toHaveValue('')
  await expect(search).toBeFocused()
  await search.pressSequentially('bread')
  await page.getByRole('button', { name: 'Cancel' }).click()
  await expect(search).toHaveValue('')
  await expect(search).not.toBeFocused()
})

test('an error that shows when an input is left never moves a button away from its press', async ({
  look,
  page,
}) => {
  await look('Inputs/failed')
  const error = page.getByText('Check the email address')
  await page.getByRole('textbox').first().focus()
  await expect(error).toHaveCount(0)
  const tab = page.getByRole('tab', { name: 'Businesses' })
  await tab.click({ position: { x: 20, y: 3 }, delay: 100 })
  await expect(tab).toHaveAttribute('aria-selected', 'true')
  await expect(error).toBeVisible()
})

test('a text longer than its room leaves what stands beside it alone', async ({ look, page }) => {
  await look('Headers/full')
  const title = page.getByText('The small bakery').nth(1)
  const [box, back] = [await title.boundingBox(), await page.getByRole('button').first().boundingBox()]
  expect(box?.x).toBeGreaterThan((back?.x ?? 375) + (back?.width ?? 0) - 1)

  await look('Buttons/full')
  const button = page.getByRole('button', { name: 'Зарегистрироваться' })
  const spill = await button.evaluate(view =>
    [...view.querySelectorAll('*')].map(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth),
  )
  expect(Math.max(...spill)).toBe(0)
  const [outline, word] = [
    await button.boundingBox(),
    await button.getByText('Зарегистрироваться').boundingBox(),
  ]
  expect(word?.x).toBeGreaterThan((outline?.x ?? 375) + 8)
})

test.describe('with larger texts', () => {
  test.use({ locale: 'ru' })

  test('a label that shrinks to its room keeps its end', async ({ page }) => {
    await page.goto(`${process.env.APPLICATION_URL}/?text=1.5&look=Modal%20agreement%2Ffull`)
    const labels = page.getByRole('alertdialog').getByRole('button').locator('[dir]')
    await expect(labels).toHaveCount(4)
    await expect(async () => {
      const hidden = await labels.evaluateAll(texts =>
        texts.map(text => {
          const letters = document.createRange()
          letters.selectNodeContents(text)
          return letters.getBoundingClientRect().width - text.getBoundingClientRect().width
        }),
      )
      expect(Math.max(...hidden)).toBeLessThan(0.05)
    }).toPass({ timeout: 5000 })
  })
})

test('a picture without an address is not waited for', async ({ look, page }) => {
  await look('SmallControls/full')
  await expect(page.getByText('Corner')).toBeVisible()
  await expect(page.getByRole('progressbar', { includeHidden: true })).toHaveCount(0)
})

test('a text area grows with its text and shrinks again', async ({ look, page }) => {
  await look('Inputs/empty')
  const area = page.getByPlaceholder('Enter post text...')
  const height = async () => (await area.boundingBox())?.height
  const empty = await height()
  await area.fill('line\n'.repeat(12))
  await expect.poll(height).toBeGreaterThan(200)
  await area.fill('')
  await expect.poll(height).toBe(empty)
})

test('a button over a list gives way while the list is scrolled', async ({ look, page }) => {
  await look('AnimatedWidthButton/full')
  const button = page.getByRole('button')
  const label = button.getByText('Create')
  await expect(label).toBeVisible()
  // A browser tells the button its width in whole points.
  const width = async () => Math.round((await button.boundingBox())?.width ?? 0)
  const full = await width()

  await page.mouse.move(100, 300)
  await page.mouse.wheel(0, 200)
  await expect(label).toBeHidden()
  await expect.poll(width).toBe(46)

  await page.mouse.wheel(0, 5000)
  await page.mouse.wheel(0, -5000)
  await expect(label).toBeVisible()
  await expect.poll(width).toBe(full)
})
