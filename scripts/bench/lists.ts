/*
 * Scrolls through a long list, and prints the frames lost and the memory gained beside the same
 * figures for the bare library.
 */
import type { Browser } from '@playwright/test'
import { besideLibrary } from './besideLibrary.ts'

declare const window: { framesLostInScroll(): Promise<number> }

/** A list of 1,000 spaces, beside the list's library with rows of plain text. */
export const benchLists = async (browser: Browser): Promise<void> => {
  const medianOf = await besideLibrary(browser, {
    project: 'lists',
    rounds: 3,
    answers: {
      '**/avatar.jpg*': {
        path: 'backend/media/people/01.jpg',
        headers: { 'Cache-Control': 'max-age=3600' },
      },
    },
    async measure(page, devTools) {
      // Garbage is collected first, so that only what is still held counts.
      const megabytes = async () => {
        await devTools.send('HeapProfiler.collectGarbage')
        return (await devTools.send('Runtime.getHeapUsage')).usedSize / 1e6
      }
      const before = await megabytes()
      const lost = await page.evaluate(() => window.framesLostInScroll())
      // The scroll has ended before the second reading: 40 MB before and 52 MB after give 12 MB
      // grown.
      return { lost, grown: (await megabytes()) - before }
    },
  })
  const [lost, grown] = [medianOf('lost'), medianOf('grown')]
  console.log(
    `lists: ${lost.own} frames lost over 1,000 spaces, ${lost.alone} over plain texts; ` +
      `${grown.own.toFixed(1)} MB held more at the end, ${grown.alone.toFixed(1)} with plain texts`,
  )
}
