/*
 * Opens the sign-in screen over the first one and presses Escape, which has to close the upper
 * screen alone and leave the lower one usable.
 */
import { expect, test } from './application'

test('a covered screen leaves the back button to the one on top', async ({ open, page }) => {
  await open()
  await page.getByRole('button', { name: 'Sign in' }).click()
  await expect(page.getByRole('heading', { name: 'Welcome to Borvanite' })).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(page.getByRole('heading', { name: 'Welcome to Borvanite' })).toBeHidden()
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible()
})
