import { expect, test } from './application'

interface Logged {
  method: string
  path: string
  headers: Record<string, string>
}

test('the next person finds nothing of the last one, and works like the first', async ({
  open,
  page,
  backend,
}) => {
  await open()
  await page.evaluate(() => window.device.signIn('owner'))
  await expect(page.getByRole('tab', { name: 'Profile' })).toContainText(/\d/)

  // An answer that is on its way while the user leaves.
  await backend.control('rules', { path: '/core/api/v1/users/me', delay: 1500 })
  await page.evaluate(() => {
    window.device.return()
  })
  await page.evaluate(() => window.device.signOut())
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible()
  const kept = await page.evaluate(() => JSON.stringify({ ...localStorage }))
  expect(kept).not.toMatch(/owner-token|Emma/)
  const leaving = await backend.control<Logged[]>('requests')
  expect(
    leaving.filter(({ method, path }) => method === 'DELETE' && path.includes('/user/device/')),
  ).toHaveLength(1)

  await backend.control('requests', undefined, 'DELETE')
  await page.evaluate(() => window.device.signIn('member'))
  await expect(page.getByRole('tab', { name: 'Location' })).toBeVisible()
  await page.waitForTimeout(2000)
  expect(await page.evaluate(() => JSON.stringify({ ...localStorage }))).not.toMatch(/Emma/)
  const asMember = await backend.control<Logged[]>('requests')
  expect(asMember.filter(({ headers }) => headers.authorization === 'Bearer owner-token')).toEqual([])
})
