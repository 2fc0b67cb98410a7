/*
 * Builds both applications, serves them, and opens each in a new page for every measurement. A
 * page is ready when its heading stands and the browser reports an idle moment. The results are
 * kept by application and speed, and their medians are printed once all rounds are over.
 */
import { setTimeout } from 'node:timers/promises'
import type { Browser } from '@playwright/test'
import { buildForWeb, serveFolder } from '../lib/webBuild.ts'
import { median } from './median.ts'
import { processorClock } from './processorTime.ts'
import { openUnwatched } from './unwatchedPage.ts'

const ROUNDS = 5
/**
 * The report takes the first as normal and the second as slowed, so the order matters.
 */
const SPEEDS = [1, 6]

const applications = [
  { name: 'empty application', folder: 'build/empty', project: 'scripts/emptyApplication', heading: 'Ready' },
  { name: 'Borvanite', folder: 'build/production', project: '.', heading: 'Borvanite' },
]

/** Milliseconds from the request of the page until its heading stands and the thread is free again. */
const measure = async (browser: Browser, url: string, heading: string, slower: number) => {
  const { send, close } = await openUnwatched(browser)
  const ask = async (expression: string): Promise<unknown> =>
    (await send('Runtime.evaluate', { expression, awaitPromise: true, returnByValue: true })).result.value
  // The clock and the slowdown are set before the page is requested, so that they cover its
  // loading from the start.
  const processor = await processorClock({ send })
  await send('Emulation.setCPUThrottlingRate', { rate: slower })
  await send('Page.navigate', { url })
  // This runs inside the page. The heading stands between single quotes there and must not contain
  // one.
  const isThere = `[...document.querySelectorAll('[role=heading]')].some(one => one.textContent === '${heading}')`
  while (!(await ask(isThere))) await setTimeout(10)
  // `performance.now()` counts from the start of the navigation, so the page itself gives the
  // whole time.
  const time = Number(await ask('new Promise(done => requestIdleCallback(() => done(performance.now())))'))
  const worked = await processor()
  await close()
  return { time, worked }
}

/** When the first screen is ready, in turn with an empty application made with the same tools. */
export const benchFirstScreen = async (browser: Browser): Promise<void> => {
  const served = []
  // Everything is built before the first measurement, so no build competes with one for the
  // processor.
  for (const { name, folder, project, heading } of applications) {
    buildForWeb(folder, { production: true, project })
    served.push({ name, heading, ...(await serveFolder(folder)), results: SPEEDS.map(() => [] as Figures[]) })
  }
  // The applications take turns innermost, so both are measured close together at the same speed:
  // 5 rounds, 2 speeds and 2 applications make 20 pages.
  for (let round = 0; round < ROUNDS; round++)
    for (const [at, slower] of SPEEDS.entries())
      for (const { url, heading, results } of served)
        results[at]?.push(await measure(browser, url, heading, slower))
  for (const { name, server, results } of served) {
    server.close()
    const [normal = [], slowed = []] = results
    const middle = (figures: Figures[], figure: keyof Figures) =>
      Math.round(median(figures.map(round => round[figure])))
    console.log(
      `${name}: first screen ready after ${middle(normal, 'worked')} ms of processor time, ` +
        `${middle(normal, 'time')} ms in all, ${middle(slowed, 'time')} ms on a processor ${SPEEDS[1]} times slower`,
    )
  }
}

type Figures = Awaited<ReturnType<typeof measure>>
