import { test as base, expect, type Page } from '@playwright/test'
import { startBackend } from '../backend/index.ts'
import type { BrowserDevice } from '../src/dev/device'

type Backend = Awaited<ReturnType<typeof startBackend>> & {
  /** Speaks to the control interface. */
  control<T>(path: string, body?: unknown, method?: string): Promise<T>
}

/** Messages that a test expects; any other error on the console fails it. */
type Expected = { expectErrors(...patterns: RegExp[]): void }

declare global {
  interface Window {
    device: BrowserDevice
  }
}

export const test = base.extend<Expected & { open(path?: string): Promise<void> }, { backend: Backend }>({
  backend: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads what a fixture needs from here
    async ({}, use) => {
      const backend = await startBackend({ port: 0 })
      const control: Backend['control'] = async (
        path,
        body,
        method = body === undefined ? 'GET' : 'POST',
      ) => {
        const answer = await fetch(`${backend.url}/_control/${path}`, {
          method,
          headers: { 'Content-Type': 'application/json' },
          body: body === undefined ? undefined : JSON.stringify(body),
        })
        const text = await answer.text()
        if (!answer.ok) throw new Error(text)
        return text ? JSON.parse(text) : undefined
      }
      await use({ ...backend, control })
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

  /** Starts the application over a fresh backend and waits for the end of the start animation. */
  open: async ({ page, backend }, use) => {
    await backend.control('reset', {})
    await use(async (path = '') => {
      const address = new URL(path || '/', process.env.APPLICATION_URL)
      address.searchParams.set('backend', String(backend.port))
      await page.goto(String(address))
      if ((page.viewportSize()?.width ?? 0) <= 500) await curtainLifted(page)
    })
  },
})

/** Waits until the start animation has come and gone. */
export const curtainLifted = async (page: Page): Promise<void> => {
  const curtain = page.getByTestId('curtain')
  await curtain.waitFor({ state: 'attached' })
  await curtain.waitFor({ state: 'detached' })
}

export { expect }
