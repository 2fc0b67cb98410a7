import type { State } from '../backend/state.ts'
import { expect, inTown, saved, test } from './application'

test.use({
  ...inTown,
  permissions: [...inTown.permissions, 'clipboard-read', 'clipboard-write'],
})

test('a link is copied, shared and saved as a picture; opened twice it leads there twice and counts once', async ({
  open,
  page,
  backend,
  expectErrors,
}) => {
  const button = (name: string | RegExp) => page.getByRole('button', { name }).filter({ visible: true })
  await open()
  await page.evaluate(() => window.device.signIn('owner'))
  await page.getByRole('tab', { name: 'Profile' }).click()
  await button('Settings').click()
  expectErrors(/500/)
  const path = '/core/monetization-api/v1/referral/encode'
  await backend.control('rules', { method: 'GET', path, status: 500, times: 1 })
  await button('Invite friends').click()
  await expect(button('Refresh')).toBeVisible()
  await page.evaluate(() => {
    window.device.offline()
    window.device.online()
  })
  await button(/^Copy/).click()
  await expect(page.getByText('Link copied')).toBeVisible()
  const [link] = await page.evaluate(() => window.device.links)
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(link?.url)
  await button('Share link').click()
  await button('Download QR code').click()
  await expect
    .poll(() => page.evaluate(() => window.device.shared))
    .toEqual([{ text: link?.url }, { file: { uri: expect.stringMatching(/^blob:/), type: 'image/png' } }])

  await page.evaluate(async () => {
    window.device.signOut()
    await window.device.signIn('member')
    window.device.application.navigateToSpaces()
  })
  const clicks = async () => {
    const { referrals } = await backend.control<State>('state')
    return referrals.find(({ user_id }) => user_id === '1')?.installed
  }
  const before = (await clicks()) ?? 0
  for (let time = 0; time < 2; time++) {
    await page.evaluate(data => window.device.followLink(data), link?.data ?? {})
    await expect(page.getByRole('heading', { name: 'Emma' }).first()).toBeVisible()
    await page.evaluate(() => window.device.back())
    await expect(page.getByRole('heading', { name: 'Emma' })).toHaveCount(0)
  }
  expect(await clicks()).toBe(before + 1)
})

test('whoever is brought by a link sees who invites, signs in after a restart and is there once', async ({
  open,
  page,
  backend,
}) => {
  const { users } = await backend.control<State>('state')
  const link = { spaceId: users[0]?.profile_space_id, userId: '1', isProfile: 'true' }
  await open(`/?link=${encodeURIComponent(JSON.stringify(link))}`)
  await saved(page, 'isProfile')
  // They look up the code in their messages meanwhile.
  await open()
  await page.getByRole('button', { name: 'Sign in' }).click()
  await expect(page.getByText('You are invited by')).toBeVisible()
  await expect(page.getByText('Emma')).toBeVisible()
  await page.evaluate(async () => {
    await window.device.signIn('member')
  })
  const emma = page.getByRole('heading', { name: 'Emma' })
  await expect(emma.first()).toBeVisible()
  await expect.poll(() => page.evaluate(() => JSON.stringify({ ...localStorage }))).not.toContain('isProfile')
  await open()
  await expect(page.getByRole('tab', { name: 'Profile' })).toBeVisible()
  await expect(emma).toHaveCount(0)
})
