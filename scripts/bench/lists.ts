import type { Browser } from '@playwright/test'
import { buildForWeb, serveFolder } from '../lib/webBuild.ts'
import { median } from './median.ts'

const ROUNDS = 3
const SLOWER = 4
const AVATAR = 'backend/media/people/01.jpg'

interface Result {
  lost: number
  /** Megabytes that the page holds more after scrolling than before. */
  grown: number
}

const measure = async (browser: Browser, url: string): Promise<Result> => {
  const context = await browser.newContext({ viewport: { width: 375, height: 812 } })
  const page = await context.newPage()
  await page.route('**/avatar.jpg*', route =>
    route.fulfill({ path: AVATAR, headers: { 'Cache-Control': 'max-age=3600' } }),
  )
  await page.goto(url)
  await page.waitForTimeout(2000)
  const devTools = await context.newCDPSession(page)
  const memory = async () => {
    await devTools.send('HeapProfiler.collectGarbage')
    return (await devTools.send('Runtime.getHeapUsage')).usedSize / 1e6
  }
  const scroll = () =>
    page.evaluate(() => (window as unknown as { framesLostInScroll(): Promise<number> }).framesLostInScroll())
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER })
  const before = await memory()
  const lost = await scroll()
  const grown = (await memory()) - before
  await context.close()
  return { lost, grown }
}

/** A list of 1,000 spaces, beside the list's library with rows of plain text. */
export const benchLists = async (browser: Browser): Promise<void> => {
  const folder = 'build/lists'
  buildForWeb(folder, { production: true, project: 'scripts/bench/lists' })
  const { server, url } = await serveFolder(folder)
  const rounds: { plain: Result; own: Result }[] = []
  for (let round = 0; round < ROUNDS; round++)
    rounds.push({ plain: await measure(browser, `${url}/?plain`), own: await measure(browser, url) })
  server.close()
  const of = (list: 'plain' | 'own', what: keyof Result) => median(rounds.map(round => round[list][what]))
  console.log(
    `lists: ${of('own', 'lost')} frames lost over 1,000 spaces, ${of('plain', 'lost')} over plain texts; ` +
      `${of('own', 'grown').toFixed(1)} MB held more at the end, ${of('plain', 'grown').toFixed(1)} with plain texts`,
  )
}
