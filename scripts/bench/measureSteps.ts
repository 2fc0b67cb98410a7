import { setTimeout } from 'node:timers/promises'
import type { Browser } from '@playwright/test'
import type { Pair } from './pairs.ts'
import { processorClock } from './processorTime.ts'

/** Until a page that was opened or has done something has come to rest. */
const REST = 2000

/**
 * Of one step: milliseconds of the processor and in all, frames that never came, the longest wait for one, megabytes
 * held at the end.
 */
export interface Figures {
  processor: number
  time: number
  lost: number
  wait: number
  kept: number
}

/** Opens a page anew and has it do what it offers, one step after the other. */
export const measureSteps = async (
  browser: Browser,
  address: string,
  answers: Pair['answers'],
  slower: number,
): Promise<Record<string, Figures>> => {
  const context = await browser.newContext({ viewport: { width: 375, height: 812 } })
  const page = await context.newPage()
  for (const [pattern, { delay = 0, ...answer }] of Object.entries(answers))
    await page.route(pattern, async route => {
      if (delay) await setTimeout(delay)
      await route.fulfill(answer)
    })
  await page.goto(address)
  const devTools = await context.newCDPSession(page)
  const processor = await processorClock(devTools)
  const megabytes = async () => {
    await devTools.send('HeapProfiler.collectGarbage')
    return (await devTools.send('Runtime.getHeapUsage')).usedSize / 1e6
  }
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: slower })
  const figures: Record<string, Figures> = {}
  for (const step of await page.evaluate(() => window.steps.names)) {
    await page.waitForTimeout(REST)
    const held = await megabytes()
    const start = await processor()
    const taken = await page.evaluate(name => window.steps.take(name), step)
    const worked = (await processor()) - start
    figures[step] = { ...taken, processor: worked, kept: (await megabytes()) - held }
  }
  await context.close()
  return figures
}
