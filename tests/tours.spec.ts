/*
 * Tests the guided tours that explain the tabs to a newcomer: which control they light up, what
 * they block, how they end and how they are replayed. `isNewcomer` is switched on for the whole
 * file, so signing in starts the first tour, and `arrive` waits for it. A tour is the page's
 * dialog, which `press`, `shows` and `lightsUp` work on, while `below` finds the controls under
 * it.
 */
import type { Locator, Page } from '@playwright/test'
import { curtainLifted, expect, saved, test } from './application'

// The browser reports this position without asking, so no question about permission comes between
// the tour and the test.
test.use({
  isNewcomer: true,
  geolocation: { latitude: 60.17, longitude: 24.94 },
  permissions: ['geolocation'],
})

const tour = (page: Page) => page.getByRole('dialog')
const press = (page: Page, name: string) => tour(page).getByRole('button', { name, exact: true }).click()
const shows = (page: Page, title: string) =>
  expect(page.getByRole('dialog', { name: title, exact: true })).toBeVisible()

/**
 * Needs an opened page, since `window.device` exists only there.
 */
const arrive = async (page: Page) => {
  await page.evaluate(() => window.device.signIn('owner'))
  await expect(tour(page)).toBeVisible()
}

/** What the layer over the screen leaves free is this control, and nothing else. */
const lightsUp = (page: Page, control: Locator, room = 1) =>
  expect(async () => {
    // The first child of the layer is a frame whose border covers the screen and whose inside
    // stays free. With x = -990, a width of 2375 and a border of 1000, the free part begins at 10
    // and is 375 wide.
    const free = await tour(page).evaluate(layer => {
      const hole = layer.firstElementChild as HTMLElement
      const { x, y, width, height } = hole.getBoundingClientRect()
      const border = hole.clientLeft
      // Without a border nothing is cut out: the 0 returned here becomes a rectangle of zeros
      // below, which does not fit a control on the screen.
      return border && [x + border, y + border, width - 2 * border, height - 2 * border]
    })
    const box = await control.boundingBox()
    const [x = 0, y = 0, width = 0, height = 0] = free || []
    const off = [x - (box?.x ?? 0), y - (box?.y ?? 0), width - (box?.width ?? 0), height - (box?.height ?? 0)]
    // The worst of the four differences decides: a part that is off by 0.4 passes with a room of
    // 1, one that is off by 3 does not. It is tried again for up to ten seconds, since the frame
    // may still be moving.
    expect(Math.max(...off.map(Math.abs)), `${free} for ${Object.values(box ?? {})}`).toBeLessThan(room)
  }).toPass({ timeout: 10_000 })

/** The tour keeps screen readers away from what lies below it. */
const below = (page: Page, role: 'tab' | 'button' | 'switch', name: string) =>
  page.getByRole(role, { name, includeHidden: true }).last()

// The texts stand in the order in which the test unpacks them. Arabic adds a script that runs from
// right to left, on a smaller screen.
for (const [locale, path, texts] of [
  ['en', '', ['List and Map', 'Show on the map', 'Filters', 'Brands', 'Next', 'Back']],
  ['ar', '?text=1.5', ['القائمة والخريطة', 'الظهور على الخريطة', 'التصفية', 'الماركات', 'التالي', 'رجوع']],
] as const)
  test.describe(`in ${locale}`, () => {
    test.use({
      locale,
      viewport: locale === 'ar' ? { width: 320, height: 568 } : { width: 375, height: 812 },
    })

    test('a newcomer is shown the first tab, control by control', async ({ open, page }) => {
      const [modes, visibility, filters, brands, next, back] = texts
      await open(path)
      await arrive(page)
      const bar = page.getByRole('tablist', { includeHidden: true }).last()
      // The lit part may differ from the tab itself by almost 25 pixels here; the other controls
      // have to fit within one.
      await lightsUp(page, bar.getByRole('tab', { includeHidden: true }).first(), 25)
      await press(page, next)
      await shows(page, modes)
      await press(page, next)
      await shows(page, visibility)
      // The parent of the switch is measured, because the tour lights up the whole row and not the
      // switch alone.
      const onMap = page.getByRole('switch', { name: visibility, includeHidden: true }).locator('..')
      await lightsUp(page, onMap)
      await press(page, back)
      await shows(page, modes)
      // The switch is not there in the step before, so going forward again has to bring it back
      // before it can be lit.
      await expect(onMap).toHaveCount(0)
      for (const name of [visibility, filters]) {
        await press(page, next)
        await shows(page, name)
      }
      await lightsUp(page, below(page, 'button', filters))
      await press(page, next)
      await lightsUp(page, below(page, 'button', brands))
      await press(page, next)
      await expect(tour(page)).toHaveCount(0)

      // The backslash belongs to the stored text: this JSON lies as a string inside other JSON,
      // where its quotes are escaped. The reload must not come before this is written, or the tour
      // would begin again.
      await saved(page, 'spaces_tour_done\\":5')
      await page.reload()
      await curtainLifted(page, true)
      await expect(page.getByRole('tab').first()).toHaveAttribute('aria-selected', 'true')
      await expect(tour(page)).toHaveCount(0)
    })
  })

test('nothing below a tour reacts, and a tap beside its ways forward and back does nothing', async ({
  open,
  page,
}) => {
  await open()
  await arrive(page)
  const places = below(page, 'button', 'Interesting places nearby')
  // Compared at the end, so that a screen that scrolled under the wheel would be noticed.
  const before = await places.boundingBox()
  await page.mouse.click(187, 750)
  await page.mouse.move(187, 300)
  await page.mouse.wheel(0, 300)
  // A message asked for during the tour must not appear either, which is checked further down.
  await page.evaluate(() => window.device.application.showSnackMessage('Saved'))
  for (let times = 0; times < 6; times++) {
    await page.keyboard.press('Tab')
    expect(
      await page.evaluate(() => document.activeElement?.closest('[role=dialog], body')?.role ?? 'none'),
    ).toMatch(/dialog|none/)
  }
  await shows(page, 'Screen “Location”')
  await expect(page.getByText('Saved')).toHaveCount(0)
  expect(await places.boundingBox()).toEqual(before)
})

test('a step whose control is missing is explained all the same', async ({
  open,
  page,
  backend,
  expectErrors,
}) => {
  expectErrors(/status of 500/)
  await open()
  await arrive(page)
  // The first tour has to be closed, because its layer keeps taps from the tabs.
  await page.evaluate(() => window.device.back())
  await expect(tour(page)).toHaveCount(0)
  // Set before the tab is opened, so that the places it would load, and with them the control of a
  // later step, do not appear.
  await backend.control('rules', { path: '/core/*spaces*', status: 500, times: 0 })
  await page.getByRole('tab', { name: 'Business' }).click()
  await press(page, 'Next')
  await press(page, 'Next')
  // The text of the third step has to come although there is nothing to light up, and one more
  // press still ends the tour.
  await expect(tour(page)).toContainText('Create a community for your business or your hobby')
  await press(page, 'Next')
  await expect(tour(page)).toHaveCount(0)
})

test('a message and a sign-out end a tour, which begins anew with its tab', async ({ open, page }) => {
  await open()
  await arrive(page)
  await press(page, 'Next')
  // The message reaches a running application here, while the tour stands at its second step.
  await page.evaluate(() => window.device.push({ screen: 'Support' }, 'opened'))
  await expect(tour(page)).toHaveCount(0)
  await page.evaluate(() => window.device.back())
  // The first step again and not the second: a tour that was interrupted does not go on where it
  // stopped.
  await shows(page, 'Screen “Location”')
  await page.evaluate(() => window.device.signOut())
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible()
  await expect(tour(page)).toHaveCount(0)
})

test('the account menu replays the tours, and each leads back to their list', async ({ open, page }) => {
  await open()
  // Before the sign-in, or the first tour would start on arrival and lie over the Profile tab.
  await page.evaluate(() => window.device.skipTours())
  await page.evaluate(() => window.device.signIn('owner'))
  await page.getByRole('tab', { name: 'Profile' }).click()
  await page.evaluate(() => window.device.application.navigateToProfileScreen())
  await page.getByRole('button', { name: 'Tutorials' }).click()
  // The number is how often Next is pressed, the last press being the one that ends the tour.
  for (const [name, steps] of [
    ['Screen “Chats”', 1],
    ['Screen “Business”', 3],
    ['Screen “Profile”', 2],
  ] as const) {
    await page.getByRole('button', { name }).click()
    for (let step = 0; step < steps; step++) await press(page, 'Next')
    // Waited for in each round, because the next tour is chosen from this same list.
    await expect(page.getByRole('heading', { name: 'Tutorials' })).toBeVisible()
  }
  // One step back is enough: three replays must not have left screens between the list and the
  // menu.
  await page.evaluate(() => window.device.back())
  await expect(page.getByRole('button', { name: 'Tutorials' })).toBeVisible()
})

test('a tour that is replayed leads back to the list, also for whom its first showing has left elsewhere', async ({
  open,
  page,
}) => {
  await open()
  await arrive(page)
  await press(page, 'Close')
  // Closing the first tour does not spare the newcomer the one of this tab, which starts by itself
  // and ends after two presses.
  await page.getByRole('tab', { name: 'Profile' }).click()
  for (let step = 0; step < 2; step++) await press(page, 'Next')
  await expect(tour(page)).toHaveCount(0)
  // After its first showing the tour does not lead to the list, so the test opens the list by
  // hand.
  await page.getByRole('button', { name: 'Tutorials' }).click()
  // Twice, so that the way back to the list is also proved for a replay that follows another.
  for (let times = 0; times < 2; times++) {
    await page.getByRole('button', { name: 'Screen “Profile”' }).click()
    for (let step = 0; step < 2; step++) await press(page, 'Next')
    await expect(page.getByRole('heading', { name: 'Tutorials' })).toBeVisible()
  }
  await page.evaluate(() => window.device.back())
  await expect(page.getByRole('button', { name: 'Tutorials' })).toBeVisible()
  // The second step back reaches the tab itself, so the replays have added nothing to the way
  // back.
  await page.evaluate(() => window.device.back())
  await expect(page.getByRole('tab', { name: 'Profile', selected: true })).toBeVisible()
})
