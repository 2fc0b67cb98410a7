import { copyFileSync } from 'node:fs'
import type { Browser } from '@playwright/test'
import { buildForWeb, serveFolder } from '../lib/webBuild.ts'
import { median } from './median.ts'

const ROUNDS = 5
const SLOWER = 4

interface Measures {
  timeToDraw(): Promise<number>
  framesLostInPan(): Promise<number>
}

/** Nothing but the markers is measured, so there is no ground to draw. */
const style = { version: 8, sources: {}, layers: [{ id: 'land', type: 'background' }] }

interface Result {
  time: number
  lost: number
}

const measure = async (browser: Browser, url: string): Promise<Result> => {
  const context = await browser.newContext({ viewport: { width: 375, height: 812 } })
  const page = await context.newPage()
  await page.route('**/map/style.json', route => route.fulfill({ json: style }))
  await page.goto(url)
  await page.waitForTimeout(2000)
  const devTools = await context.newCDPSession(page)
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER })
  const time = await page.evaluate(() => (window as unknown as Measures).timeToDraw())
  await page.waitForTimeout(2000)
  const lost = await page.evaluate(() => (window as unknown as Measures).framesLostInPan())
  await context.close()
  return { time, lost }
}

/** The map with 3,000 spaces, beside its library alone with the same points. */
export const benchMap = async (browser: Browser): Promise<void> => {
  const folder = 'build/map'
  buildForWeb(folder, { production: true, project: 'scripts/bench/map' })
  copyFileSync('public/mapWorker.mjs', `${folder}/mapWorker.mjs`)
  const { server, url } = await serveFolder(folder)
  const rounds: { bare: Result; own: Result }[] = []
  for (let round = 0; round < ROUNDS; round++)
    rounds.push({ bare: await measure(browser, `${url}/?bare`), own: await measure(browser, url) })
  server.close()

  for (const [what, of] of [
    ['ms until 3,000 spaces are drawn', 'time'],
    ['frames lost while they are dragged', 'lost'],
  ] as const) {
    const [own, bare] = (['own', 'bare'] as const).map(map => median(rounds.map(round => round[map][of])))
    const times = ((own ?? 0) / (bare || 1)).toFixed(2)
    console.log(`map: ${Math.round(own ?? 0)} ${what}, ${times} times its library alone`)
  }
}
