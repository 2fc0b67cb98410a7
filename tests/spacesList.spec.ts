import type { LoggedRequest } from '../backend/Backend.ts'
import type { Space } from '../backend/state.ts'
import { test as base, expect } from './application'

const HERE = { lat: 55.68, lng: 12.57 }

const test = base.extend<{
  /** Signs in where there is nobody but the user and these. */
  among(spaces: Partial<Space>[]): Promise<void>
}>({
  among: async ({ backend, page, open }, use) =>
    use(async others => {
      const { spaces } = await backend.control<{ spaces: Space[] }>('state')
      const own = spaces.filter(({ id }) => id === '101')
      const placed = others.map((space, at) => ({
        id: `${1000 + at}`,
        type: 'community',
        enabled: true,
        ...HERE,
        ...space,
      }))
      await backend.control('reset', { state: { spaces: [...own, ...placed] } })
      await open()
      await page.evaluate(() => window.device.signIn('owner'))
    }),
})

test.use({ geolocation: { latitude: HERE.lat, longitude: HERE.lng }, permissions: ['geolocation'] })

test('a list of 60 is read in three pages, each once, to its end', async ({ among, backend, page }) => {
  const names = Array.from({ length: 60 }, (_, at) => `Club ${at + 1}`)
  await among(names.map((name, at) => ({ name, lat: HERE.lat + at / 10_000 })))
  const asked = async () => {
    const requests = await backend.control<LoggedRequest[]>('requests')
    return requests.filter(({ path }) => path === '/core/api/v1/spaces').map(({ query }) => query)
  }
  await expect(page.getByText('Club 1', { exact: true })).toBeVisible()
  expect(await asked()).toEqual([expect.objectContaining({ limit: '25' })])

  // Draws the list up.
  await page.mouse.move(187, 655)
  await page.mouse.down()
  await page.mouse.move(187, 150, { steps: 12 })
  await page.mouse.up()

  const seen = new Set<string>()
  await page.mouse.move(180, 500)
  await expect(async () => {
    await page.mouse.wheel(0, 400)
    for (const name of await page.getByText(/^Club \d+$/).allTextContents()) seen.add(name)
    expect(seen.size).toBe(60)
  }).toPass({ intervals: [100] })
  for (let turn = 0; turn < 5; turn++) await page.mouse.wheel(0, 1000)
  await page.waitForTimeout(1000)
  const pages = await asked()
  expect(pages.map(({ after }) => Boolean(after))).toEqual([false, true, true])
  expect(new Set(pages.map(({ after }) => after)).size).toBe(3)
})

test('three at the same place are one disc, and a tap lists them', async ({ among, page }) => {
  await among([{ name: 'Bakery' }, { name: 'Chess club' }, { name: 'Vera Lind', type: 'self_employed' }])
  await page.getByRole('tab', { name: 'Map' }).click()
  await expect(page.getByText('200km')).toBeVisible()
  await expect(async () => {
    await page.mouse.click(187, 383)
    await expect(page.getByText('Chess club')).toBeVisible({ timeout: 2000 })
  }).toPass()
  await expect(page.getByText(/^3 /)).toBeVisible()
  for (const name of ['Bakery', 'Chess club', 'Vera Lind']) await expect(page.getByText(name)).toBeVisible()
})
