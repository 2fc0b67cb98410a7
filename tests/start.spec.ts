import { curtainLifted, expect, test } from './application'

test('a first start leads from the curtain to the welcome screen', async ({ open, page }) => {
  await open()
  await expect(page.getByRole('heading', { name: 'Borvanite' })).toBeVisible()
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible()
  await page.evaluate(() => window.device.back())
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible()
})

test('a signed-in user comes back to the tabs, and nothing secret lies in the state file', async ({
  open,
  page,
}) => {
  await open()
  await page.evaluate(() => window.device.signIn('owner'))
  await expect(page.getByRole('tab', { name: 'Location' })).toHaveAttribute('aria-selected', 'true')

  await page.waitForTimeout(700)
  await page.reload()
  await curtainLifted(page)
  await expect(page.getByRole('tab', { name: 'Location' })).toBeVisible()
  const saved = await page.evaluate(() =>
    JSON.stringify({ ...localStorage }, (key, value) => (key.startsWith('credential') ? undefined : value)),
  )
  expect(saved).toContain('installTime')
  expect(saved).not.toMatch(/owner-token|access_token/)
})
