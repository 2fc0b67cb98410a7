/*
 * Checks what remains of a person after signing out, on the device and on the backend. The first
 * test signs out while an answer is still due and lets somebody else sign in; the second signs out
 * without a network and lets the next start make up for it. Local storage, the log of requests and
 * the registered devices are compared before and after, since an absence proves something only if
 * the thing was there first.
 */
import type { LoggedRequest } from '../backend/Backend.ts'
import { askForCode, curtainLifted, expect, signIn, test } from './application'

test('the next person finds nothing of the last one, and works like the first', async ({
  open,
  page,
  backend,
}) => {
  // Returns a function rather than a result, so that `expect.poll` can ask again; a single look
  // needs a second pair of brackets.
  const arrived = (method: string, path: string) => async () =>
    (await backend.control<LoggedRequest[]>('requests')).filter(
      request => request.method === method && request.path.startsWith(path),
    )
  const signInAs = async (number: string) => {
    await askForCode(page, number)
    await expect(page.getByPlaceholder('SMS code')).toBeFocused()
    await page.keyboard.type('1234')
  }
  await open()
  await signInAs('12025550101')
  await expect(page.getByRole('tab', { name: 'Profile' })).toContainText(/\d/)

  const [asked] = await arrived('GET', '/core/api/v1/users/me')()
  const ownersToken = String(asked?.headers.authorization).replace('Bearer ', '')
  // Shows that the token is kept in this storage at all, which gives the later check for its
  // absence a meaning.
  expect(await page.evaluate(() => JSON.stringify({ ...localStorage }))).toContain(ownersToken)

  // The user's own page is on its way while the user leaves.
  await backend.control('rules', { method: 'GET', path: '/core/api/v1/spaces/*', delay: 1500 })
  // The log is emptied after the rule is set and before the application returns, so the one
  // request counted below is the delayed one.
  await backend.control('requests', undefined, 'DELETE')
  await page.evaluate(() => {
    window.device.leave()
    window.device.return()
  })
  await expect.poll(arrived('GET', '/core/api/v1/spaces/')).toHaveLength(1)
  await page.evaluate(() => window.device.signOut())
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible()
  const kept = await page.evaluate(() => JSON.stringify({ ...localStorage }))
  expect(kept).not.toContain('Emma')
  expect(kept).not.toContain(ownersToken)
  await expect.poll(arrived('DELETE', '/core/monetization-api/v1/user/device/')).toHaveLength(1)

  await backend.control('requests', undefined, 'DELETE')
  await signInAs('12025550102')
  await expect(page.getByRole('tab', { name: 'Location' })).toBeVisible()
  // Longer than the delay of 1,500 milliseconds, so the late answer has come by now and could have
  // been stored under the next person.
  await page.waitForTimeout(2000)
  // Her page may be among those nearby. What only she knows is gone.
  expect(await page.evaluate(() => JSON.stringify({ ...localStorage }))).not.toContain('12025550101')
  const asMember = await backend.control<LoggedRequest[]>('requests')
  expect(asMember.filter(({ headers }) => headers.authorization?.includes(ownersToken))).toEqual([])
})

test('whoever signs out without a network and closes the application is forgotten by every service later', async ({
  open,
  page,
  backend,
  expectErrors,
}) => {
  expectErrors(/Failed to load resource/, /WebSocket connection/)
  // Two registrations are counted, one for the application and one for the chat, as each has to be
  // ended.
  const known = async () => {
    const { devices, chat_devices } = await backend.control<Record<string, unknown[]>>('state')
    return [devices?.length, chat_devices?.length]
  }
  await open()
  await signIn(page, 'owner')
  await expect.poll(known).toEqual([1, 1])
  await page.evaluate(() => window.device.push({ title: 'Daniel', body: 'See you at eight' }))
  // Every request is lost before it has an effect, until the rules are deleted.
  await backend.control('rules', { path: '/*', drop: 'before', times: 0 })
  await page.evaluate(() => {
    window.device.offline()
    window.device.signOut()
  })
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible()
  // Notifications are cleared on the device itself, which needs no network.
  expect(await page.evaluate(() => window.device.notifications)).toEqual([])
  await page.waitForTimeout(1000)
  expect(await known()).toEqual([1, 1])

  await backend.control('rules', undefined, 'DELETE')
  // Returns as soon as the new page begins to load, without waiting for it to finish.
  await page.reload({ waitUntil: 'commit' })
  await curtainLifted(page)
  await expect.poll(known).toEqual([0, 0])
  // Once both registrations are ended, the note about the departure is removed altogether, so
  // later starts have nothing to repeat.
  expect(await page.evaluate(() => localStorage.getItem('credential:departures'))).toBeNull()
})
