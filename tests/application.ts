import { type Browser, test as base, expect, type Page } from '@playwright/test'
import { type BackendForTests, startForTests } from '../backend/askForTests.ts'
import { centre } from '../backend/town/plan.ts'
import type { BrowserDevice } from '../src/dev/device'

/** Whether the user is new on the device and shown around. The tours would cover what other tests are about. */
type Newcomer = { isNewcomer: boolean }

/** Messages that a test expects; any other error on the console fails it. */
type Expected = { expectErrors(...patterns: RegExp[]): void }

declare global {
  interface Window {
    device: BrowserDevice
  }
}

interface Pages {
  /** The application. */
  open(path?: string): Promise<void>
  /** One of the samples that `npm run look` draws, over a fresh backend. */
  look(sample: string): Promise<unknown>
}

export const test = base.extend<Newcomer & Expected & Pages, { backend: BackendForTests }>({
  isNewcomer: [false, { option: true }],

  backend: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads what a fixture needs from here
    async ({}, use) => {
      const backend = await startForTests()
      await use(backend)
      await backend.stop()
    },
    { scope: 'worker' },
  ],

  expectErrors: [
    async ({ page }, use) => {
      const expected: RegExp[] = []
      const problems: string[] = []
      page.on('pageerror', error => problems.push(`${error.stack ?? error.message}`))
      page.on('console', message => {
        if (message.type() === 'error') problems.push(message.text())
      })
      await use((...patterns) => void expected.push(...patterns))
      expect(problems.filter(problem => !expected.some(pattern => pattern.test(problem)))).toEqual([])
    },
    { auto: true },
  ],

  look: async ({ page, backend }, use) => {
    await backend.control('reset', {})
    const address = `${process.env.APPLICATION_URL}/?backend=${backend.port}&look=`
    await use(sample => page.goto(address + encodeURIComponent(sample)))
  },

  /** Starts the application over a fresh backend and waits for the end of the start animation. */
  open: async ({ page, backend, isNewcomer }, use) => {
    await backend.control('reset', {})
    await use(async (path = '') => {
      const address = new URL(path || '/', process.env.APPLICATION_URL)
      address.searchParams.set('backend', String(backend.port))
      // The curtain may have gone again before a busy machine reports that the page has loaded.
      await page.goto(String(address), { waitUntil: 'commit' })
      if ((page.viewportSize()?.width ?? 0) <= 500) await curtainLifted(page, isNewcomer)
    })
  },
})

/** For `test.use`: the phone is in the middle of the town, and may tell where it is. */
export const inTown = {
  geolocation: { latitude: centre.lat, longitude: centre.lng },
  permissions: ['geolocation'],
}

/** Waits until the start animation has come and gone. */
export const curtainLifted = async (page: Page, isNewcomer = false): Promise<void> => {
  const curtain = page.getByTestId('curtain')
  await curtain.waitFor({ state: 'attached' })
  await curtain.waitFor({ state: 'detached' })
  if (!isNewcomer) await page.evaluate(() => window.device.skipTours())
}

type Account = Parameters<Window['device']['signIn']>[0]

export const signIn = async (page: Page, who: Account): Promise<void> => {
  await page.evaluate(name => window.device.signIn(name), who)
  await expect(page.getByRole('tab', { name: 'Profile' })).toBeVisible()
}

/** A second phone at the same backend. */
export const secondWindow = async (browser: Browser, port: number, who: Account): Promise<Page> => {
  const context = await browser.newContext({ viewport: { width: 375, height: 812 }, locale: 'en-GB' })
  const page = await context.newPage()
  await page.goto(`${process.env.APPLICATION_URL}/?backend=${port}`, { waitUntil: 'commit' })
  await curtainLifted(page)
  await signIn(page, who)
  return page
}

type Point = { x: number; y: number }

/** Drags as a finger does, in a context with `hasTouch`. A browser knows how broad the finger is. */
export const dragFinger = async (page: Page, from: Point, to: Point): Promise<void> => {
  const session = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...points: Point[]) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: points.map(point => ({ ...point, radiusX: 10, radiusY: 10 })),
    })
  const between = (start: number, end: number, step: number) => start + ((end - start) * step) / 10
  await touch('touchStart', from)
  for (let step = 1; step <= 10; step++)
    await touch('touchMove', { x: between(from.x, to.x, step), y: between(from.y, to.y, step) })
  await touch('touchEnd')
}

/** Waits until the application has written something down, which it does half a second after a change. */
export const saved = (page: Page, text: string): Promise<void> =>
  expect.poll(() => page.evaluate(() => JSON.stringify({ ...localStorage }))).toContain(text)

/** From the welcome screen on; the code is still to be typed. */
export const askForCode = async (page: Page, number: string): Promise<void> => {
  await page.getByRole('button', { name: 'Sign in' }).click()
  await page.getByRole('button', { name: 'Sign in with phone number' }).click()
  await page.getByRole('button', { name: 'Accept' }).click()
  const field = page.getByRole('textbox')
  await expect(field).toBeFocused()
  await field.click()
  await page.keyboard.type(number)
  await page.getByRole('button', { name: 'Sign in', exact: true }).click()
}

export { expect }
