/**
 * Random people use the application over a bad network, in one window or in two:
 *
 *   npm run storm                             ten storms
 *   npm run storm -- --seed=7 --steps=300     one of them again
 *   npm run storm -- --hour                   as many screens as somebody opens in an hour, to find what grows
 */
import { chromium } from '@playwright/test'
import { chromiumPath, graphics } from './lib/browser.ts'
import { buildForWeb, serveFolder } from './lib/webBuild.ts'
import { hour } from './storm/hour.ts'
import { storm } from './storm/storm.ts'

const BUNDLE = 'build/development'

const option = (name: string): number | undefined => {
  const given = process.argv.find(text => text.startsWith(`--${name}=`))
  return given === undefined ? undefined : Number(given.slice(name.length + 3))
}
const steps = option('steps') ?? 300
const seed = option('seed')
const seeds = seed === undefined ? Array.from({ length: 10 }, (_, at) => at + 1) : [seed]

if (!process.env.KEEP_BUNDLE) buildForWeb(BUNDLE)
const { server, url } = await serveFolder(BUNDLE)
const browser = await chromium.launch({ executablePath: chromiumPath(), args: graphics })
const isHour = process.argv.includes('--hour')
if (isHour) await hour(browser, url, option('screens'))
for (const each of isHour ? [] : seeds)
  try {
    const story = await storm(browser, url, { seed: each, steps })
    const screens = new Set(story.map(line => line.split(' ')[2]))
    console.log(`seed ${each}: ${steps} steps on ${screens.size} screens`)
  } catch (error) {
    console.log(`seed ${each}: ${error instanceof Error ? error.message : error}`)
    process.exitCode = 1
  }
await browser.close()
server.close()
