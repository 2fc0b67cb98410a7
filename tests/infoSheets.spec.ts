import { expect, test } from './application'

test('what a sheet leads to stays open when the sheet has gone', async ({ look, page }) => {
  await look('InfoSheet media/full')
  const sheet = page.getByRole('dialog')
  await sheet.getByRole('button', { name: 'Continue' }).dblclick()
  await expect(sheet).toHaveCount(0)
  await expect(page.getByRole('menuitem', { name: 'Open Image Library' })).toBeVisible()
})

test('a required update stays, whatever the user does, and its messages can be read', async ({
  open,
  page,
  backend,
}) => {
  await open()
  const answer = { data: { update_available: true, detail: { type: 'critical' } } }
  await backend.control('rules', { path: '/core/api/v1/updates/check', times: 0, body: answer })
  const comeBack = () =>
    page.evaluate(() => {
      window.device.leave()
      window.device.return()
    })
  await comeBack()
  const update = page.getByRole('button', { name: 'Update' })
  await expect(update).toBeInViewport()
  await page.evaluate(() => window.device.back())
  await page.mouse.click(5, 5)
  await comeBack()
  await page.evaluate(() => window.device.back())
  await page.evaluate(() => window.device.offline())
  const message = page.getByRole('alert')
  await expect(message).toBeVisible()
  await message.getByRole('button').click()
  await expect(message).toHaveCount(0)
  await expect(update).toBeInViewport()
  await expect(update).toHaveCount(1)
})

test('a guest who follows an invitation is asked to join', async ({ open, page }) => {
  await open()
  await page.evaluate(() => window.device.signIn('member'))
  await expect(page.getByRole('tab', { name: 'Location' })).toBeVisible()
  await page.evaluate(() => window.device.followLink({ spaceId: '157', userId: '1' }))
  const sheet = page.getByRole('dialog')
  await sheet.getByRole('button', { name: 'Join' }).click()
  await expect(page.getByRole('alert')).toContainText('has been sent')
  await expect(sheet).toHaveCount(0)
})
