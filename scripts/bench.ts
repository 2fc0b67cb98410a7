/**
 * Measures what users feel, each beside the best that its tools can do on the same machine in the same run:
 *
 *   npm run bench              everything
 *   npm run bench -- map       some of it
 */
import { chromium } from '@playwright/test'
import { benchFirstScreen } from './bench/firstScreen.ts'
import { benchMap } from './bench/map.ts'
import { chromiumPath, graphics } from './lib/browser.ts'

const parts = { start: benchFirstScreen, map: benchMap }

const wanted = process.argv.slice(2)
const browser = await chromium.launch({ executablePath: chromiumPath(), args: graphics })
for (const [name, measure] of Object.entries(parts))
  if (!wanted.length || wanted.includes(name)) await measure(browser)
await browser.close()
