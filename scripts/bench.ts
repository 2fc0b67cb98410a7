/**
 * Measures what users feel, each beside the best that its tools can do on the same machine in the same run:
 *
 *   npm run bench              everything but what takes many minutes
 *   npm run bench -- map       some of it
 *
 * To measure something else, add a pair to bench/pairs.ts.
 */
import { chromium } from '@playwright/test'
import { besideLibrary } from './bench/besideLibrary.ts'
import { benchFirstScreen } from './bench/firstScreen.ts'
import { pairs } from './bench/pairs.ts'
import { chromiumPath, graphics } from './lib/browser.ts'

const wanted = process.argv.slice(2)
for (const name of ['start', ...Object.keys(pairs)]) {
  const pair = pairs[name]
  if (wanted.length ? !wanted.includes(name) : pair?.isLong) continue
  const args = pair?.isDrawn ? graphics : []
  const browser = await chromium.launch({ executablePath: chromiumPath(), args })
  await (pair ? besideLibrary(browser, name, pair) : benchFirstScreen(browser))
  await browser.close()
}
