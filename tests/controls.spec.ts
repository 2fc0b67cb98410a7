import { expect, test } from './application'

test('a covered screen leaves the back button to the one on top', async ({ open, page }) => {
  await open()
  await page.getByRole('button', { name: 'Sign in' }).click()
  await expect(page.getByRole('heading', { name: 'SignInScreen' })).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(page.getByRole('heading', { name: 'SignInScreen' })).toBeHidden()
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible()
})

test('a button over a list gives way while the list is scrolled', async ({ page }) => {
  await page.goto(`${process.env.APPLICATION_URL}/?look=AnimatedWidthButton/full`)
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
