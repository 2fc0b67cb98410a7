/*
 * Moves a signed-in user's simulated position and checks, from the requests the test backend
 * logged, which latitudes reached the server. The heard fixture reduces that log to numbers, and
 * the tests poll it because reports arrive some time after the page is woken or moved. One test
 * changes the browser's permission between a reload and a return, the other makes the server
 * refuse reports while the user is away.
 */
import type { Page } from '@playwright/test'
import type { LoggedRequest } from '../backend/Backend.ts'
import { test as base, expect, inTown, saved, signIn } from './application'

const { latitude, longitude } = inTown.geolocation
const test = base.extend<{
  /** Where the server was asked for something, or told something, in degrees north. */
  heard(path: RegExp): Promise<number[]>
}>({
  heard: async ({ backend }, use) =>
    use(async path => {
      const requests = await backend.control<LoggedRequest[]>('requests')
      // The query's lat wins over the first entry of the body; when neither holds a value the
      // result is NaN, which equals no expected latitude.
      return requests
        .filter(request => path.test(request.path))
        .map(({ query, body }) => Number(query.lat ?? (body as { value: string }[])[0]?.value))
    }),
})
const lists = /v1\/spaces$/
const position = /\/users\/me\/location$/

const allow = async (page: Page, setting: 'granted' | 'denied') => {
  // Permissions are switched over the DevTools protocol, which needs Chromium, and for the origin
  // now open, so the page must be loaded first.
  const browser = await page.context().newCDPSession(page)
  const origin = new URL(page.url()).origin
  await browser.send('Browser.setPermission', { permission: { name: 'geolocation' }, setting, origin })
}

test.use(inTown)

test('a position that is allowed later takes the place of the remembered one, and is followed', async ({
  open,
  page,
  context,
  heard,
}) => {
  await open()
  await signIn(page, 'owner')
  await saved(page, `${latitude},`)
  // The position may have been written down before the tours were skipped.
  await saved(page, 'Emma')
  await allow(page, 'denied')
  await page.reload()
  await expect(page.getByRole('tab', { name: 'Map' })).toBeVisible()
  await page.evaluate(() => window.device.leave())
  await allow(page, 'granted')
  // The shift of 0.02 degrees tells a fresh reading from the remembered position.
  await context.setGeolocation({ latitude: latitude + 0.02, longitude })
  await page.evaluate(() => window.device.return())
  await expect.poll(() => heard(lists)).toContain(latitude + 0.02)
  await context.setGeolocation({ latitude: latitude + 0.04, longitude })
  await expect.poll(() => heard(position)).toContain(latitude + 0.04)
})

test('whoever comes back in another town finds what is there, and is found there', async ({
  open,
  page,
  context,
  backend,
  heard,
  expectErrors,
}) => {
  expectErrors(/503/)
  await open()
  await signIn(page, 'owner')
  await expect.poll(() => heard(position)).toContain(latitude)
  const path = '/core/api/v1/users/me/location'
  await backend.control('rules', { method: 'PATCH', path, status: 503, times: 0 })
  await page.evaluate(() => window.device.leave())
  await context.setGeolocation({ latitude: 60.17, longitude: 24.94 })
  await expect.poll(() => heard(position)).toContain(60.17)
  await backend.control('rules', undefined, 'DELETE')
  await page.evaluate(() => window.device.return())
  // One entry is the report refused with 503, the other is sent after the rule is gone, so a
  // refused position has to be told again.
  await expect.poll(async () => (await heard(position)).filter(at => at === 60.17)).toHaveLength(2)
  await expect.poll(() => heard(lists)).toContain(60.17)
})
