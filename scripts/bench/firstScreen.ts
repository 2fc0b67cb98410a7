import type { Browser } from '@playwright/test'
import { buildForWeb, serveFolder } from '../lib/webBuild.ts'
import { median } from './median.ts'

const ROUNDS = 5

const applications = [
  { name: 'empty application', folder: 'build/empty', project: 'scripts/emptyApplication', heading: 'Ready' },
  { name: 'Borvanite', folder: 'build/production', project: '.', heading: 'Borvanite' },
]

/** Milliseconds from the request of the page until its heading stands and the thread is free again. */
const measure = async (browser: Browser, url: string, heading: string, slower: number): Promise<number> => {
  const context = await browser.newContext({ viewport: { width: 375, height: 812 } })
  const page = await context.newPage()
  const devTools = await context.newCDPSession(page)
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: slower })
  await page.goto(url, { waitUntil: 'commit' })
  await page.getByRole('heading', { name: heading, exact: true }).waitFor({ state: 'attached' })
  const ready = await page.evaluate(
    () => new Promise<number>(done => requestIdleCallback(() => done(performance.now()))),
  )
  await context.close()
  return ready
}

/** When the first screen is ready, beside an empty application made with the same tools. */
export const benchFirstScreen = async (browser: Browser): Promise<void> => {
  for (const { name, folder, project, heading } of applications) {
    buildForWeb(folder, { production: true, project })
    const { server, url } = await serveFolder(folder)
    for (const slower of [1, 6]) {
      const times: number[] = []
      for (let round = 0; round < ROUNDS; round++) times.push(await measure(browser, url, heading, slower))
      const on = slower > 1 ? `, processor ${slower} times slower` : ''
      console.log(`${name}: first screen ready after ${Math.round(median(times))} ms${on}`)
    }
    server.close()
  }
}
