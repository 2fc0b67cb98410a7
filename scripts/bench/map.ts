import type { Browser } from '@playwright/test'
import { besideLibrary } from './besideLibrary.ts'

declare const window: { timeToDraw(): Promise<number>; framesLostInPan(): Promise<number> }

/** Nothing but the markers is measured, so there is no ground to draw. */
const style = { version: 8, sources: {}, layers: [{ id: 'land', type: 'background' }] }

/** The map with 3,000 spaces, beside its library alone with the same points. */
export const benchMap = async (browser: Browser): Promise<void> => {
  const medianOf = await besideLibrary(browser, {
    project: 'map',
    rounds: 5,
    answers: { '**/map/style.json': { json: style }, '**/mapWorker.mjs*': { path: 'public/mapWorker.mjs' } },
    async measure(page) {
      const time = await page.evaluate(() => window.timeToDraw())
      await page.waitForTimeout(2000)
      return { time, lost: await page.evaluate(() => window.framesLostInPan()) }
    },
  })
  for (const [what, figure] of [
    ['ms until 3,000 spaces are drawn', 'time'],
    ['frames lost while they are dragged', 'lost'],
  ] as const) {
    const { own, alone } = medianOf(figure)
    console.log(`map: ${Math.round(own)} ${what}, ${(own / (alone || 1)).toFixed(2)} times its library alone`)
  }
}
