/*
 * Walks through the account menu in a browser against a test backend whose answers the tests can
 * alter. The first test changes privacy settings, signs out halfway and deletes the account, with
 * one refusal on the way for a setting and one for the deletion. The second starts from a state in
 * which the user's page is blocked.
 */
import type { State } from '../backend/state.ts'
import { expect, inTown, signIn, test } from './application'

test.use(inTown)

test('people find their privacy, statistics and the way out in the account menu', async ({
  open,
  page,
  backend,
  expectErrors,
}) => {
  const row = (name: string | RegExp) => page.getByRole('button', { name })
  const refusal = page.getByRole('alert').getByText('An error has occurred')
  await open()
  await page.evaluate(() => window.device.signIn('owner'))
  await page.getByRole('tab', { name: 'Profile' }).click()
  await row('Settings').click()
  await expect(page.getByRole('heading', { name: 'Emma' })).toBeVisible()

  await row('Privacy').click()
  await row(/^Show on the map/).click()
  await page.getByRole('radio', { name: 'Always visible' }).click()
  await expect(row('Show on the map Always visible')).toBeVisible()
  expectErrors(/500/)
  const path = '/core/api/v1/spaces/*'
  // Set between the two choices, so that the refusal falls on the profile and not on the map.
  await backend.control('rules', { method: 'PATCH', path, status: 500, times: 1 })
  await row(/^Profile/).click()
  await page.getByRole('radio', { name: 'Private' }).click()
  await expect(refusal).toBeVisible()
  // A refused change must not stay on the screen as if it had been saved.
  await expect(row('Profile Public')).toBeVisible()
  await row('Back').click()
  // The choice made on the privacy page has to show on the switch outside it, too.
  await expect(page.getByRole('switch', { name: 'Show on the map' })).toHaveAttribute('aria-checked', 'true')

  await row('Sign out').click()
  // The steps below need the user to be still signed in.
  await row('Cancel').click()
  await backend.control('rules', { method: 'DELETE', path: '/core/api/v1/users/me', status: 500, times: 1 })
  const deleteAccount = async () => {
    await row('Delete account').click()
    await page.getByRole('button', { name: 'Delete', exact: true }).click()
  }
  await deleteAccount()
  await expect(refusal).toBeVisible()
  await expect(page.getByRole('heading', { name: 'Emma' })).toBeVisible()
  // The device is still taken from the account, which is gone.
  expectErrors(/401/)
  // The rule was good for one refusal, so the same steps now go through.
  await deleteAccount()
  await expect(row('Sign in')).toBeVisible()
})

test('whoever finds their own page blocked can still sign out', async ({
  open,
  page,
  backend,
  expectErrors,
}) => {
  // It has no stories to be read.
  expectErrors(/404/)
  const { spaces } = await backend.control<Pick<State, 'spaces'>>('state')
  // 101 is the page of the user who signs in below as the owner; the other spaces stay as they
  // are.
  const block = (space: State['spaces'][number]) =>
    space.id === '101' ? { ...space, is_banned: true } : space
  // The state is replaced before the application opens, so that it never sees the page unblocked.
  await backend.control('reset', { state: { spaces: spaces.map(block) } })
  await open()
  await signIn(page, 'owner')
  await page.getByRole('tab', { name: 'Profile' }).click()
  await expect(page.getByText('This account has been suspended')).toBeVisible()
  await page.getByRole('button', { name: 'Sign out' }).click()
  await expect(page.getByRole('button', { name: 'Sign up' })).toBeVisible()
})
