import type { Browser } from '@playwright/test'
import { buildForWeb, serveFolder } from '../lib/webBuild.ts'
import { median } from './median.ts'
import type { Pair } from './pairs.ts'
import { processorClock } from './processorTime.ts'

const ROUNDS = 3
/** For the frames lost: a phone is slower than the machine on which it is made. */
const SLOWER = 4
/** Until a page that was opened or has done something has come to rest. */
const REST = 2000

/** Of one step: processor time and time in milliseconds, frames, megabytes. */
interface Figures {
  processor: number
  time: number
  lost: number
  kept: number
}

type Steps = Record<string, Figures>

const show = (value: number): string => (Math.abs(value) < 10 ? value.toFixed(1) : value.toFixed(0))

/** Measures the application's part and its library in turn, so that both get the same share of a busy machine. */
export const besideLibrary = async (browser: Browser, name: string, { alone, answers }: Pair) => {
  const folder = `build/${name}`
  buildForWeb(folder, { production: true, project: `scripts/bench/${name}` })
  const { server, url } = await serveFolder(folder)

  const measure = async (address: string, slower = 1): Promise<Steps> => {
    const context = await browser.newContext({ viewport: { width: 375, height: 812 } })
    const page = await context.newPage()
    for (const [pattern, answer] of Object.entries(answers))
      await page.route(pattern, route => route.fulfill(answer))
    await page.goto(address)
    const devTools = await context.newCDPSession(page)
    const processor = await processorClock(devTools)
    const megabytes = async () => {
      await devTools.send('HeapProfiler.collectGarbage')
      return (await devTools.send('Runtime.getHeapUsage')).usedSize / 1e6
    }
    await devTools.send('Emulation.setCPUThrottlingRate', { rate: slower })
    const steps: Steps = {}
    for (const step of await page.evaluate(() => window.steps.names)) {
      await page.waitForTimeout(REST)
      const before = { kept: await megabytes(), processor: await processor() }
      const taken = await page.evaluate(wanted => window.steps.take(wanted), step)
      steps[step] = {
        ...taken,
        processor: (await processor()) - before.processor,
        kept: (await megabytes()) - before.kept,
      }
    }
    await context.close()
    return steps
  }

  const rounds: { own: Steps; alone: Steps }[] = []
  const both = async (slower?: number) => ({
    own: await measure(url, slower),
    alone: await measure(`${url}/?alone`, slower),
  })
  for (let round = 0; round < ROUNDS; round++) rounds.push(await both())
  const slowed = await both(SLOWER)
  server.close()

  for (const step of Object.keys(slowed.own)) {
    const all = (half: 'own' | 'alone', figure: keyof Figures) =>
      rounds.map(round => round[half][step]?.[figure] ?? Number.NaN)
    const compare = (figure: keyof Figures) =>
      `${show(median(all('own', figure)))} (${show(median(all('alone', figure)))})`
    const ratios = all('own', 'processor').map((own, at) => own / (all('alone', 'processor')[at] ?? 0))
    const [least, most] = [Math.min(...ratios), Math.max(...ratios)].map(ratio => ratio.toFixed(2))
    console.log(
      `${name}, ${step}: ${median(ratios).toFixed(2)} times the processor time of ${alone}, ${least} to ${most}\n` +
        `  ms of processor ${compare('processor')}, ms until done ${compare('time')}, MB kept ${compare('kept')}, ` +
        `frames lost ${SLOWER} times slower ${slowed.own[step]?.lost} (${slowed.alone[step]?.lost})`,
    )
  }
}
