import { type Browser, expect } from '@playwright/test'
import { startForTests } from '../../backend/askForTests.ts'
import { Chance } from '../../backend/seed/chance.ts'
import { AppScreens } from '../../src/core/AppScreens.ts'
import { processorClock } from '../bench/processorTime.ts'
import { isDeadEnd } from './checks.ts'
import { openPhone } from './Person.ts'

/** Whoever opens one screen after the other for an hour sees about so many. */
const SCREENS = 600
/** The first rounds fill what is kept on purpose. */
const WARM_UP = 2
/** How much more than at the start the last round may hold and work. */
const MOST_GROWTH = 1.25

/** What the screens that open are about. */
const about = {
  spaceId: '157',
  space_id: '157',
  follower_space_id: '209',
  post_id: '1300',
  complaint_id: '2',
}

/**
 * Opens the same screens again and again, as many as an hour has, and tells what the application held and worked after
 * each round. What grows from round to round would grow for ever.
 */
export const hour = async (browser: Browser, url: string, screens = SCREENS): Promise<void> => {
  const backend = await startForTests()
  const person = await openPhone(browser, url, { accounts: ['owner'], chance: new Chance(1), backend })
  const { page } = person
  await page.evaluate(() => window.device.signIn('owner'))
  const tab = (name: string) => page.getByRole('tab', { name }).click()
  const devTools = await page.context().newCDPSession(page)
  const processor = await processorClock(devTools)

  const measure = async () => {
    const start = await processor()
    await tab('Location')
    await expect(page.getByRole('button', { name: / k?m$/ }).filter({ visible: true }).first()).toBeVisible()
    const worked = (await processor()) - start
    // The browser keeps what the log has said for whoever looks into it, which is no growth of the application.
    await devTools.send('Runtime.discardConsoleEntries')
    await devTools.send('HeapProfiler.collectGarbage')
    const { usedSize } = await devTools.send('Runtime.getHeapUsage')
    const { nodes, jsEventListeners } = await devTools.send('Memory.getDOMCounters')
    return { megabytes: usedSize / 1e6, nodes, listeners: jsEventListeners, 'ms for the first tab': worked }
  }

  // The first round finds out which of them a message opens.
  const places: string[] = Object.values(AppScreens)
  const results: Awaited<ReturnType<typeof measure>>[] = []
  for (let opened = 0; opened < screens; ) {
    const opening: string[] = []
    for (const screen of places) {
      const before = await page.evaluate(() => window.device.application.model.appCtrl?.currentRoute?.key)
      await page.evaluate(message => window.device.push(message, 'opened'), { screen, ...about })
      await page.waitForTimeout(300)
      const now = await page.evaluate(() => window.device.application.model.appCtrl?.currentRoute?.key)
      if (now === before) continue
      opened++
      opening.push(screen)
      await page.mouse.move(180, 500)
      await page.mouse.wheel(0, 1500)
      await page.waitForTimeout(300)
      const fault = await isDeadEnd(person)
      if (fault) throw new Error(`${screen}: ${fault}`)
      await tab('Location')
    }
    await tab('News')
    await page.waitForTimeout(1000)
    const result = await measure()
    results.push(result)
    const figures = Object.entries(result).map(([name, value]) => `${value.toFixed()} ${name}`)
    console.log(`after ${opened} screens: ${figures.join(', ')}`)
  }
  await page.context().close()
  await backend.stop()

  const [first, last] = [results[WARM_UP], results.at(-1)]
  if (!first || !last) return
  for (const name of Object.keys(first) as (keyof typeof first)[])
    if (last[name] > first[name] * MOST_GROWTH) {
      console.log(`${name}: ${first[name].toFixed()} have become ${last[name].toFixed()}`)
      process.exitCode = 1
    }
}
