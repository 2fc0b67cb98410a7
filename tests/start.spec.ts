/*
 * Checks how the application comes up: a first start, a slow phone, a reload with a session, a
 * push message, a damaged state file, no network, missing pieces of code and a wide window. A test
 * calls `open`, or keeps its promise unawaited to look at the page in between, and then plays the
 * phone through `window.device` inside the page. Routes that hold back or abort files are set
 * before `open`, because the page asks for those files while it loads. Where the page starts again
 * without `open`, `curtainLifted` does the waiting.
 */
import { START_ANIMATION } from '../src/core/StartAnimationController'
import { curtainLifted, expect, saved, test } from './application'

const signInButton = { name: 'Sign in' }
const firstTab = { name: 'Location' }

test('a first start leads from the curtain to the welcome screen, and back does not leave it', async ({
  open,
  page,
}) => {
  await open()
  await expect(page.getByRole('heading', { name: 'Borvanite' })).toBeVisible()
  // Nothing lies beneath the welcome screen at this point, so the back button has nowhere to lead
  // and the sign-in button must still be there.
  await page.evaluate(() => window.device.back())
  await expect(page.getByRole('button', signInButton)).toBeVisible()
})

test('the launch picture stands in the page until the application draws over it', async ({ open, page }) => {
  // The resolver is taken out of the promise so that the test itself decides when the script is
  // delivered.
  let release = () => {}
  const held = new Promise<void>(done => {
    release = done
  })
  await page.route('**/index-*.js', route => held.then(() => route.continue()))
  // Not awaited yet: the script is held back, and the picture has to be seen before it arrives.
  const opening = open()
  const picture = page.locator('#launch')
  await expect(picture).toBeInViewport()
  release()
  await opening
  // A count of zero means that the picture has left the page; one that is merely covered or hidden
  // would still be counted.
  await expect(picture).toHaveCount(0)
})

test('on a slow phone the first screen takes taps as soon as the curtain has lifted', async ({
  open,
  page,
  context,
}) => {
  const devTools = await context.newCDPSession(page)
  // With thread ticks the metrics count processor time of the page's thread instead of time on the
  // wall.
  await devTools.send('Performance.enable', { timeDomain: 'threadTicks' })
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 6 })
  /** Milliseconds that the page itself has worked; what else the machine does is not among them. */
  const worked = async () => {
    const { metrics } = await devTools.send('Performance.getMetrics')
    // The metric comes in seconds, hence the factor 1000. If it is missing, NaN makes the
    // comparison below fail instead of letting the test pass.
    return 1000 * (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? Number.NaN)
  }
  const opening = open()
  await page.getByTestId('curtain').waitFor()
  // Loading up to the curtain is not judged, so the work done until here is subtracted later. If
  // 900 ms were counted here and 1300 ms after the tap, 400 ms would be compared with the limit.
  const curtainStands = await worked()
  await opening
  await page.getByRole('button', signInButton).click()
  expect((await worked()) - curtainStands).toBeLessThan(START_ANIMATION)
  await expect(page.getByRole('heading', { name: 'Welcome to Borvanite' })).toBeVisible()
})

test('a signed-in user comes back to the tabs, and nothing secret lies in the state file', async ({
  open,
  page,
}) => {
  await open()
  await page.evaluate(() => window.device.signIn('owner'))
  await expect(page.getByRole('tab', firstTab)).toHaveAttribute('aria-selected', 'true')
  // The session has to be written before the reload, or the next start would find nobody signed
  // in.
  await saved(page, 'Emma')

  await page.reload()
  await curtainLifted(page)
  await expect(page.getByRole('tab', firstTab)).toBeVisible()
  // Entries whose names begin with "credential" are left out; a token in any other entry fails the
  // test.
  const files = await page.evaluate(() =>
    Object.entries(localStorage).filter(([name]) => !name.startsWith('credential')),
  )
  // This also proves that something was read. With an empty list the check for tokens would pass
  // without having checked anything.
  expect(JSON.stringify(files)).toContain('installTime')
  expect(JSON.stringify(files)).not.toMatch(/owner-token|access_token/)
})

test('a push message that starts the application opens what it is about, above the screens that lead there', async ({
  open,
  page,
}) => {
  await open()
  await page.evaluate(() => window.device.signIn('owner'))
  await expect(page.getByRole('tab', firstTab)).toBeVisible()
  await saved(page, 'Emma')
  await page.evaluate(() => window.device.push({ screen: 'MembershipChats' }, 'launch'))
  await curtainLifted(page)
  await expect(page.getByRole('heading', { name: 'Requests and chats' })).toBeVisible()
  // Two steps back show what was put beneath the chats: first the Business tab, then the first
  // tab.
  await page.evaluate(() => window.device.back())
  await expect(page.getByRole('tab', { name: 'Business' })).toHaveAttribute('aria-selected', 'true')
  await page.evaluate(() => window.device.back())
  await expect(page.getByRole('tab', firstTab)).toHaveAttribute('aria-selected', 'true')
})

test('a damaged state file is a first start, and is kept aside', async ({ open, page }) => {
  await open()
  const file = await page.evaluate(() => {
    const name = Object.keys(localStorage).find(key => key.endsWith('appData.json')) ?? ''
    // JSON that breaks off in the middle of a string, as after an interrupted write, so it cannot
    // be parsed.
    localStorage.setItem(name, '{"session":{"uu')
    return name
  })
  await page.reload()
  await curtainLifted(page)
  await expect(page.getByRole('button', signInButton)).toBeVisible()
  const files = await page.evaluate(() => ({ ...localStorage }))
  // Both must hold: the broken text survives under some name, and the original name holds readable
  // JSON again.
  expect(Object.values(files)).toContain('{"session":{"uu')
  expect(JSON.parse(files[file] ?? '')).toHaveProperty('installTime')
})

test('without a network the application starts, says so, and goes on when it returns', async ({
  open,
  page,
}) => {
  await open()
  await page.evaluate(() => window.device.offline())
  const notice = page.getByRole('alert')
  await expect(notice).toContainText('No Internet connection')
  const upperButton = await page.getByRole('button', { name: 'Sign up' }).boundingBox()
  // The lower edge of the notice must end above the upper button. It is polled because the notice
  // may still be moving; without a box it counts as Infinity, which is never less than the
  // button's position.
  await expect
    .poll(async () => (await notice.boundingBox().then(box => box && box.y + box.height)) ?? Infinity)
    .toBeLessThan(upperButton?.y ?? 0)
  await page.getByRole('button', signInButton).click()
  await expect(page.getByRole('heading', { name: 'Welcome to Borvanite' })).toBeVisible()
  await page.evaluate(() => window.device.online())
  await expect(page.getByRole('alert')).toHaveCount(0)
})

test('until the rest of the code comes, the first screen takes taps, and the next one says what is missing', async ({
  open,
  page,
  expectErrors,
}) => {
  expectErrors(/ERR_INTERNET_DISCONNECTED/)
  await page.route('**/rest-*.js', route => route.abort('internetdisconnected'))
  await open()
  // Nobody sees this sheet yet.
  await page.evaluate(() => window.device.application.showAppUpdateModal('important'))
  await page.getByRole('button', signInButton).click()
  await expect(page.getByRole('progressbar')).toBeVisible()
  await page.evaluate(() => window.device.offline())
  await expect(page.getByRole('alert')).toContainText('No Internet connection')
  // The way is cleared before the network returns, so that the attempt made on its return gets
  // through.
  await page.unroute('**/rest-*.js')
  await page.evaluate(() => window.device.online())
  // The sheet asked for earlier appears only now that its code is there. It lies above the screen
  // opened by the tap, which one step back uncovers.
  await expect(page.getByRole('heading', { name: 'Time for an update' })).toBeVisible()
  await page.evaluate(() => window.device.back())
  await expect(page.getByRole('heading', { name: 'Welcome to Borvanite' })).toBeVisible()
})

test.describe('in a language that a browser loads first', () => {
  test.use({ locale: 'ru-RU' })

  test('a page without texts says that they are coming, and fonts that failed come later', async ({
    open,
    page,
    expectErrors,
  }) => {
    expectErrors(/ERR_INTERNET_DISCONNECTED/)
    // Matches the scripts of the Russian texts and the font files, so a path ending in /ru-1.js or
    // in .woff2 is aborted.
    const pieces = /\/ru-.*\.js|\.(woff2|ttf)/
    await page.route(pieces, route => route.abort('internetdisconnected'))
    const opening = open()
    await expect(page.getByRole('progressbar')).toBeVisible()
    await page.unroute(pieces)
    await opening
    await expect(page.getByRole('button', { name: 'Войти' })).toBeVisible()
    await expect(page.getByRole('progressbar')).toHaveCount(0)
    // Font faces cannot be handed out of the page, so only the family names of the loaded ones are
    // returned.
    const loaded = () =>
      page.evaluate(() =>
        [...document.fonts].filter(face => face.status === 'loaded').map(face => face.family),
      )
    await expect.poll(loaded).toContain('appicons')
  })
})

test('a wide window shows a phone, whose device answers in the page', async ({ open, page }) => {
  await page.setViewportSize({ width: 1280, height: 900 })
  await open()
  const phone = page.frameLocator('iframe')
  await expect(phone.getByRole('button', signInButton)).toBeVisible()
  expect(await page.locator('iframe').boundingBox()).toMatchObject({ width: 375, height: 812 })
  // The application runs in the iframe, but this is evaluated in the outer page, so the device has
  // to be reachable there too.
  await expect.poll(() => page.evaluate(() => window.device.badge)).toBe(0)
})
