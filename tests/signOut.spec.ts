import type { LoggedRequest } from '../backend/Backend.ts'
import { expect, test } from './application'

test('the next person finds nothing of the last one, and works like the first', async ({
  open,
  page,
  backend,
}) => {
  const arrived = (method: string, path: string) => async () =>
    (await backend.control<LoggedRequest[]>('requests')).filter(
      request => request.method === method && request.path.startsWith(path),
    )
  await open()
  await page.evaluate(() => window.device.signIn('owner'))
  await expect(page.getByRole('tab', { name: 'Profile' })).toContainText(/\d/)

  // The user's own page is on its way while the user leaves.
  await backend.control('rules', { method: 'GET', path: '/core/api/v1/spaces/*', delay: 1500 })
  await backend.control('requests', undefined, 'DELETE')
  await page.evaluate(() => {
    window.device.leave()
    window.device.return()
  })
  await expect.poll(arrived('GET', '/core/api/v1/spaces/')).toHaveLength(1)
  await page.evaluate(() => window.device.signOut())
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible()
  const kept = await page.evaluate(() => JSON.stringify({ ...localStorage }))
  expect(kept).not.toMatch(/owner-token|Emma/)
  await expect.poll(arrived('DELETE', '/core/monetization-api/v1/user/device/')).toHaveLength(1)

  await backend.control('requests', undefined, 'DELETE')
  await page.evaluate(() => window.device.signIn('member'))
  await expect(page.getByRole('tab', { name: 'Location' })).toBeVisible()
  await page.waitForTimeout(2000)
  expect(await page.evaluate(() => JSON.stringify({ ...localStorage }))).not.toMatch(/Emma/)
  const asMember = await backend.control<LoggedRequest[]>('requests')
  expect(asMember.filter(({ headers }) => headers.authorization === 'Bearer owner-token')).toEqual([])
})
