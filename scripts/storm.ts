/**
 * Random people use the application over a bad network, in one window or in two:
 *
 *   npm run storm                             ten storms
 *   npm run storm -- --seed=7 --steps=300     one of them again
 *   npm run storm -- --seed=7 --seeds=30      thirty, from that one on
 *   npm run storm -- --hour                   as many screens as somebody opens in an hour, to find what grows
 *   npm run storm -- --table                  no chance at all: every change against whatever may come in between
 */
import { spawnSync } from 'node:child_process'
import { chromium } from '@playwright/test'
import type { RouteKey } from '../src/components/navigation/routeLists.ts'
import { screens as routes } from '../src/components/navigation/screens.ts'
import { AppScreens } from '../src/core/AppScreens.ts'
import { callable, chromiumPath, graphics } from './lib/browser.ts'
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
const seeds = Array.from(
  { length: option('seeds') ?? (seed === undefined ? 10 : 1) },
  (_, at) => (seed ?? 1) + at,
)

if (process.argv.includes('--table')) {
  const env = { ...process.env, WHOLE_TABLE: '1' }
  process.exit(
    spawnSync('npx', ['vitest', 'run', 'src/core/lastWord'], { stdio: 'inherit', env }).status ?? 1,
  )
}

if (!process.env.KEEP_BUNDLE) buildForWeb(BUNDLE)
const { server, url } = await serveFolder(BUNDLE)
const browser = await chromium.launch({ executablePath: chromiumPath(), args: [...graphics, ...callable] })
const isHour = process.argv.includes('--hour')
if (isHour) await hour(browser, url, option('screens'))
const seen = new Set<string>()
for (const each of isHour ? [] : seeds) {
  const screens = new Set<string>()
  const result = await storm(browser, url, { seed: each, steps, seen: screens }).catch(
    (error: Error) => error.message,
  )
  if (result) process.exitCode = 1
  for (const screen of screens) seen.add(screen)
  console.log(`seed ${each}: ${result ?? `${steps} steps on ${screens.size} screens`}`)
}
if (!isHour) {
  const unseen = Object.keys(routes).filter(key => !seen.has(AppScreens[key as RouteKey]))
  console.log(`Screens that nobody has opened: ${unseen.join(', ') || 'none'}`)
}
await browser.close()
server.close()
