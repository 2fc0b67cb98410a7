/**
 * Prints when the first screen is ready, beside an empty application made with the same tools, on
 * this machine and with its processor slowed six times.
 */
import { type Browser, chromium } from '@playwright/test'
import { chromiumPath } from './lib/browser.ts'
import { buildForWeb, serveFolder } from './lib/webBuild.ts'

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

const browser = await chromium.launch({ executablePath: chromiumPath() })
for (const { name, folder, project, heading } of applications) {
  buildForWeb(folder, { production: true, project })
  const { server, url } = await serveFolder(folder)
  for (const slower of [1, 6]) {
    const times: number[] = []
    for (let round = 0; round < ROUNDS; round++) times.push(await measure(browser, url, heading, slower))
    const median = times.sort((a, b) => a - b)[Math.floor(ROUNDS / 2)] ?? 0
    console.log(
      `${name}: first screen ready after ${Math.round(median)} ms${slower > 1 ? `, processor ${slower} times slower` : ''}`,
    )
  }
  server.close()
}
await browser.close()
