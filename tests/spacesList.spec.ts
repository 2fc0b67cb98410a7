/*
 * Reads, scrolls, pulls and searches the list of places on the Location tab, and taps the map
 * once. `among` replaces the backend's spaces by a few known ones around the centre and signs the
 * owner in, so that counts and order are certain. The tests judge the sheet that holds the list by
 * the height of its first row on the screen: a small y means drawn up, a large one taken down. The
 * backend's log tells which pages of the list were asked for, and its rules make answers fail or
 * come late.
 */
import type { Locator, Page } from '@playwright/test'
import type { BackendForTests } from '../backend/askForTests.ts'
import type { LoggedRequest } from '../backend/Backend.ts'
import type { Space } from '../backend/state.ts'
import { centre } from '../backend/town/plan.ts'
import { test as base, curtainLifted, dragFinger, expect, inTown } from './application'

const test = base.extend<{
  /** Signs in where there is nobody but the user and these. */
  among(spaces: Partial<Space>[]): Promise<void>
}>({
  among: async ({ backend, page, open }, use) =>
    use(async others => {
      const { spaces } = await backend.control<{ spaces: Space[] }>('state')
      const own = spaces.filter(({ id }) => id === '101')
      // What a test gives comes last and wins over the defaults. A bare name becomes an enabled
      // community at the centre, while the clubs below bring their own latitude.
      const placed = others.map((space, at) => ({
        id: `${1000 + at}`,
        type: 'community',
        enabled: true,
        ...centre,
        ...space,
      }))
      await backend.control('reset', { state: { spaces: [...own, ...placed] } })
      await open()
      await page.evaluate(() => window.device.signIn('owner'))
    }),
})

test.use(inTown)

const pagesAsked = async (backend: BackendForTests) => {
  const requests = await backend.control<LoggedRequest[]>('requests')
  return requests.filter(({ path }) => path === '/core/api/v1/spaces').map(({ query }) => query)
}

/** Rows tell how far it is; the cards behind the sheet do not. */
const rows = (page: Page, name = /./) =>
  page.getByRole('button', { name: / k?m$/ }).filter({ has: page.getByText(name) })

/**
 * Each club lies a ten-thousandth of a degree further north, about 11 metres, so the order by
 * distance from the centre is the order of the numbers.
 */
const clubs = Array.from({ length: 60 }, (_, at) => ({
  name: `Club ${at + 1}`,
  lat: centre.lat + at / 10_000,
}))

test('a list of 60 is read in three pages, each once, to its end', async ({ among, backend, page }) => {
  await among(clubs)
  const asked = () => pagesAsked(backend)
  await expect(rows(page, /^Club 1$/)).toBeVisible()
  // With only the beginning in sight, one page of 25 may have been asked for, and not yet the
  // next.
  expect(await asked()).toEqual([expect.objectContaining({ limit: '25' })])

  const seen = new Set<string>()
  await page.mouse.move(180, 690)
  await expect(async () => {
    await page.mouse.wheel(0, 400)
    // Names are gathered on the way, since rows passed earlier need not stay in the document. A
    // row that is no club is added with its full text and would push the size past 60.
    for (const row of await rows(page).allTextContents()) seen.add(/Club \d+/.exec(row)?.[0] ?? row)
    expect(seen.size).toBe(60)
  }).toPass({ intervals: [100] })
  // Scrolling on at the end must ask for nothing more. The second of waiting below gives a surplus
  // request time to reach the log.
  for (let turn = 0; turn < 5; turn++) await page.mouse.wheel(0, 1000)
  await expect(rows(page, /^Club 60$/)).toBeInViewport({ ratio: 0.99 })
  await page.waitForTimeout(1000)
  const pages = await asked()
  // 60 clubs make pages of 25, 25 and 10. The first request has no `after`, the other two have
  // one.
  expect(pages.map(({ after }) => Boolean(after))).toEqual([false, true, true])
  // Three different values, the missing one included, mean that no page was read twice.
  expect(new Set(pages.map(({ after }) => after)).size).toBe(3)
})

test('a restart reads a list as far as it is seen', async ({ among, backend, page }) => {
  await among(clubs)
  await expect(rows(page, /^Club 1$/)).toBeVisible()
  // The log goes on over the reload, so only the difference tells what the restart asked for.
  const before = (await pagesAsked(backend)).length
  await page.reload()
  await curtainLifted(page)
  await expect(rows(page, /^Club 1$/)).toBeVisible()
  await page.waitForTimeout(1000)
  expect((await pagesAsked(backend)).length - before).toBe(1)
})

test('a list that could not be loaded says so, a pull brings it, and another that fails takes nothing away', async ({
  among,
  backend,
  expectErrors,
  page,
}) => {
  expectErrors(/500/)
  await among([{ name: 'Bakery' }])
  await expect(rows(page, /^Bakery$/)).toBeVisible()
  // With `times: 0` the rule is not used up by the first request. It holds through repeated pulls
  // until the DELETE below.
  const fail = () => backend.control('rules', { path: '/core/api/v1/spaces', status: 500, times: 0 })
  // Signing out and in again makes the list load from the beginning, this time with the rule in
  // force.
  await page.evaluate(() => window.device.signOut())
  await fail()
  await page.evaluate(() => window.device.signIn('owner'))
  /** While the sheet still rises, a pull only takes it down. */
  const pullFor = (what: Locator) =>
    expect(async () => {
      // Every attempt first draws the list up by the wheel and lets it settle, so that the drag
      // down can act as a pull. If it only took the sheet down, the next attempt starts over.
      await page.mouse.move(187, 690)
      await page.mouse.wheel(0, 100)
      await page.waitForTimeout(500)
      await page.mouse.move(187, 300)
      await page.mouse.down()
      await page.mouse.move(187, 600, { steps: 12 })
      await page.mouse.up()
      await expect(what).toBeInViewport({ ratio: 1, timeout: 2000 })
    }).toPass()
  await pullFor(page.getByText(/^No connection to the server/))
  await backend.control('rules', undefined, 'DELETE')
  await pullFor(rows(page, /^Bakery$/))
  await fail()
  await pullFor(page.getByText('An error has occurred'))
  // The error is shown beside the rows loaded before, which must not disappear with it.
  await expect(rows(page, /^Bakery$/)).toBeInViewport({ ratio: 1 })
})

test('the list can be drawn up before what lies behind it has come, and stays up then', async ({
  among,
  backend,
  page,
}) => {
  await among([{ name: 'Bakery' }])
  const places = page.getByRole('button', { name: 'Interesting places nearby' })
  await expect(places).toBeVisible()
  await page.getByRole('tab', { name: 'News' }).click()
  await expect(places).toBeHidden()
  // Set while another tab is open, so that the return to Location already meets the slow answer.
  // Four seconds are enough to draw the list up first.
  await backend.control('rules', {
    path: '/core/*/spaces/around_me/interesting',
    delay: 4000,
    times: 0,
  })
  await page.getByRole('tab', { name: 'Location' }).click()
  const areLoading = () =>
    page.evaluate(() => window.device.application.model.spacesScreenCtrl.topListsExpected)
  const row = rows(page, /^Bakery$/)
  const isUp = () => expect.poll(async () => (await row.boundingBox())?.y).toBeLessThan(200)
  await expect(row).toBeVisible()
  await page.mouse.move(180, 690)
  await page.mouse.wheel(0, 100)
  await isUp()
  // Makes sure that the list was up while the rest was still loading. Otherwise the test would
  // pass without having tried that.
  expect(await areLoading()).toBe(true)
  await expect.poll(areLoading).toBe(false)
  // Time for the arriving content to shift the layout, after which the list has to be where it
  // was.
  await page.waitForTimeout(500)
  await isUp()

  // What failed there is read again by itself.
  await page.evaluate(() => void window.device.application.getInterestingSpaces())
  // `void` above keeps `evaluate` from waiting for the request, so the loading can still be
  // observed here.
  await expect.poll(areLoading).toBe(true)
  await page.waitForTimeout(500)
  await isUp()
})

test('nobody finds the way to look anew under the page of a place', async ({ among, page }) => {
  await among([{ name: 'Bakery' }])
  await expect(page.getByRole('button', { name: 'Interesting places nearby' })).toBeVisible()
  const row = rows(page, /^Bakery$/)
  await page.mouse.move(180, 690)
  await page.mouse.wheel(0, 100)
  await expect.poll(async () => (await row.boundingBox())?.y).toBeLessThan(200)
  await page.waitForTimeout(300)
  // Refresh lies over the middle of the first row.
  const openPlace = () => row.click({ position: { x: 30, y: 30 } })
  await openPlace()
  await page.getByRole('button', { name: 'Back' }).click()
  const refresh = page.getByText('Refresh', { exact: true })
  await expect(refresh).toBeVisible()
  // Refresh has appeared only after the first return, so it takes a second visit to see whether it
  // goes away under the page.
  await openPlace()
  await expect(page.getByRole('heading', { name: 'Bakery' })).toBeVisible()
  await expect(refresh).toBeHidden()
})

test.describe('by touch', () => {
  test.use({ hasTouch: true, isMobile: true })

  test('a finger draws the list up, and takes it down by all that stands above the first row', async ({
    among,
    page,
  }) => {
    await among([{ name: 'Bakery' }])
    await expect(page.getByRole('button', { name: 'Interesting places nearby' })).toBeVisible()
    const row = rows(page, /^Bakery$/)
    const top = async () => (await row.boundingBox())?.y ?? 0
    await expect.poll(top).toBeGreaterThan(600)
    // Both distances lie above the first row, one just over it and one higher, and the finger has
    // to be able to take the list down from either.
    for (const above of [3, 17]) {
      // The row has moved since the last round, so its place is read anew. The finger starts 20
      // below its upper edge, on the row itself.
      await dragFinger(page, { x: 180, y: (await top()) + 20 }, { x: 180, y: 200 })
      await expect.poll(top).toBeLessThan(150)
      // It rests where it has arrived.
      await page.waitForTimeout(300)
      await dragFinger(page, { x: 60, y: (await top()) - above }, { x: 60, y: 650 })
      await expect.poll(top).toBeGreaterThan(600)
      await page.waitForTimeout(300)
    }
  })

  test('whoever takes the list down and types on finds it drawn up again', async ({ among, page }) => {
    await among([{ name: 'Bakery' }, { name: 'Lens Club' }])
    await expect(page.getByRole('button', { name: 'Interesting places nearby' })).toBeVisible()
    await page.getByRole('button', { name: 'Search' }).click()
    await page.getByRole('button', { name: 'Location' }).click()
    const row = rows(page, /^Lens Club$/)
    const top = async () => (await row.boundingBox())?.y ?? 0
    await expect.poll(async () => (await rows(page).first().boundingBox())?.y).toBeLessThan(150)
    await page.waitForTimeout(300)
    await dragFinger(page, { x: 60, y: 111 }, { x: 60, y: 650 })
    await expect.poll(top).toBeGreaterThan(600)
    // No input is tapped again: the search has to have kept the focus while the list was taken
    // down, and the typing alone brings it back up.
    await page.keyboard.type('lens')
    await expect(rows(page)).toHaveCount(1)
    await expect.poll(top).toBeLessThan(150)
  })

  test('a swipe past the first card stays in the application', async ({ among, page }) => {
    await among([{ name: 'Bakery' }])
    const heading = page.getByRole('button', { name: 'Interesting places nearby' })
    await expect(heading).toBeVisible()
    // A point 80 below the top of the heading, which is meant to lie on the cards under it.
    const card = ((await heading.boundingBox())?.y ?? 0) + 80
    await dragFinger(page, { x: 60, y: card }, { x: 330, y: card })
    // A swipe to the right could also lead back out of the screen. The pause gives that time to
    // happen before the heading is looked for again.
    await page.waitForTimeout(1000)
    await expect(heading).toBeVisible()
  })
})

test('three at the same place are one disc, and a tap lists them', async ({ among, page }) => {
  // None of the three has coordinates of its own, so `among` puts them all at the centre.
  await among([{ name: 'Bakery' }, { name: 'Chess club' }, { name: 'Vera Lind', type: 'self_employed' }])
  await page.getByRole('tab', { name: 'Map' }).click()
  await expect(page.getByText('2km', { exact: true })).toBeVisible()
  // The disc has no element to wait for here, so the tap on the map's middle is repeated until the
  // list of names opens.
  await expect(async () => {
    await page.mouse.click(187, 383)
    await expect(page.getByText('Chess club')).toBeVisible({ timeout: 2000 })
  }).toPass()
  await expect(page.getByText(/^3 /)).toBeVisible()
  for (const name of ['Bakery', 'Chess club', 'Vera Lind']) await expect(page.getByText(name)).toBeVisible()
})
