/*
 * Checks that the map switch and the private settings agree with the server about whether a user
 * is shown, even when requests fail or are slow. Backend rules delay, refuse or hold the PATCH of
 * a space, which leaves time to observe the state in between. The second test also slows the
 * browser's own geolocation, and finally reads the backend's state rather than trusting the page.
 */
import type { State } from '../backend/state.ts'
import { expect, inTown, test } from './application'

test.use(inTown)

test('users show themselves on the map for a while, and stay there until the server hides them', async ({
  open,
  page,
  backend,
  expectErrors,
}) => {
  await open()
  await page.evaluate(() => window.device.signIn('owner'))
  await page.getByRole('tab', { name: 'Map' }).click()
  const shown = page.getByRole('switch', { name: 'Show on the map' })
  await expect(shown).toHaveAttribute('aria-checked', 'false')

  await shown.click()
  await page.getByRole('radio', { name: 'Visible for 20 minutes' }).click()
  await expect(shown).toHaveAttribute('aria-checked', 'true')
  // Twenty minutes count down from 19:59, so the pattern holds during the first minute only.
  await expect(page.getByText(/^19:\d\d$/)).toBeVisible()

  expectErrors(/500/)
  const path = '/core/api/v1/spaces/*'
  // The one-second delay keeps the switch off long enough to be seen before the refusal turns it
  // back on.
  await backend.control('rules', { method: 'PATCH', path, status: 500, delay: 1000 })
  await shown.click()
  await expect(shown).toHaveAttribute('aria-checked', 'false')
  await expect(shown).toHaveAttribute('aria-checked', 'true')
  /** Of the notice to the uppermost control, which it must not cover. */
  const distance = async () => {
    const notice = await page.getByRole('alert').boundingBox()
    const control = await page.getByRole('button', { name: 'Zoom in' }).boundingBox()
    // The gap between the notice's lower edge and the control's upper edge: a notice at 20 with
    // height 50 and a control at 100 give 30. A negative result means overlap, and a missing box
    // gives null, which does not pass.
    return notice && control && control.y - notice.y - notice.height
  }
  await expect.poll(distance).toBeGreaterThan(0)
  await expect(page.getByText(/^19:\d\d$/)).toBeVisible()

  await shown.click()
  await expect(page.getByRole('button', { name: 'Information' })).toBeVisible()
  await expect(page.getByText(/^19:\d\d$/)).toHaveCount(0)
})

test('whoever hides while their phone looks for them, and while requests are slow, is hidden', async ({
  open,
  page,
  backend,
}) => {
  await open()
  await page.evaluate(() => window.device.signIn('owner'))
  // The start looks for the user too, and whoever asks meanwhile gets the same answer.
  await page.waitForFunction(() => window.device.application.model.geoPosition.lastPosition.defined)
  await page.evaluate(() => {
    const { geolocation } = navigator
    // The native method must keep geolocation as its receiver, hence the bind before it is
    // replaced.
    const find = geolocation.getCurrentPosition.bind(geolocation)
    geolocation.getCurrentPosition = (...parameters) => void setTimeout(() => find(...parameters), 1200)
  })
  await page.evaluate(() => window.device.application.navigateToPrivateSettingsScreen())
  const setting = page.getByRole('button', { name: /^Show on the map/ })
  const choose = (name: string) => page.getByRole('radio', { name }).click()

  await setting.click()
  await choose('Always visible')
  await expect(page.getByRole('radiogroup').getByLabel('Loading')).toBeVisible()
  await choose('Not visible')
  // Two seconds outlast the 1200 ms added to the search, so a late position would have had time to
  // undo the choice.
  await page.waitForTimeout(2000)
  await expect(setting).toContainText('Not visible')

  const path = '/core/api/v1/spaces/*'
  await backend.control('rules', { method: 'PATCH', path, hold: 3000 })
  await setting.click()
  await choose('Always visible')
  await expect(setting).toContainText('Always visible')
  await expect(setting).toHaveAttribute('aria-busy', 'true')
  // The second choice is made while the first request is still busy, so the two could finish in
  // the wrong order.
  await setting.click()
  await choose('Not visible')
  await expect(setting).toHaveAttribute('aria-busy', 'false')
  await expect(setting).toContainText('Not visible')
  const { spaces, users } = await backend.control<State>('state')
  // If the space is not found the value is undefined, which fails too; only an explicit false
  // passes.
  expect(spaces.find(({ id }) => id === users[0]?.profile_space_id)?.enabled).toBe(false)
})
