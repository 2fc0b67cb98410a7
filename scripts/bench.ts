/**
 * Measures what users feel, each beside the best that its tools can do on the same machine in the same run:
 *
 *   npm run bench              everything
 *   npm run bench -- map       some of it
 */
import { type Browser, chromium } from '@playwright/test'
import { benchFirstScreen } from './bench/firstScreen.ts'
import { benchLists } from './bench/lists.ts'
import { benchMap } from './bench/map.ts'
import { chromiumPath, graphics } from './lib/browser.ts'

/** Drawing in three dimensions without a graphics card slows everything else down. */
const parts: Record<string, { measure: (browser: Browser) => Promise<void>; args?: string[] }> = {
  start: { measure: benchFirstScreen },
  lists: { measure: benchLists },
  map: { measure: benchMap, args: graphics },
}

const wanted = process.argv.slice(2)
for (const [name, { measure, args }] of Object.entries(parts)) {
  if (wanted.length && !wanted.includes(name)) continue
  const browser = await chromium.launch({ executablePath: chromiumPath(), args })
  await measure(browser)
  await browser.close()
}
