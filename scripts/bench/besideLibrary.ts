/*
 * Builds a bench page, serves it and runs its steps twice in each round, once as the application's
 * part and once with `?alone`. The rounds at full speed give the times and the memory, and a
 * single slowed pair gives the lost frames and the longest wait. One report for each step is
 * printed at the end.
 */
import type { Browser } from '@playwright/test'
import { buildForWeb, serveFolder } from '../lib/webBuild.ts'
import { type Figures, measureSteps } from './measureSteps.ts'
import { median } from './median.ts'
import type { Pair } from './pairs.ts'

/** For the frames lost: a phone is slower than the machine on which it is made. */
const SLOWER = 4

/**
 * Small values keep one decimal: 3.14 becomes 3.1, and 42.4 becomes 42.
 */
const show = (value: number): string => value.toFixed(Math.abs(value) < 10 ? 1 : 0)

/** Measures the application's part and its library in turn, so that a busy machine is as busy for both. */
export const besideLibrary = async (
  browser: Browser,
  name: string,
  { rounds, alone, answers }: Pair,
): Promise<void> => {
  const folder = `build/${name}`
  buildForWeb(folder, { production: true, project: `scripts/bench/${name}` })
  const { server, url } = await serveFolder(folder)
  const measureBoth = async (slower: number) => ({
    own: await measureSteps(browser, url, answers, slower),
    alone: await measureSteps(browser, `${url}/?alone`, answers, slower),
  })
  const results: Awaited<ReturnType<typeof measureBoth>>[] = []
  for (let round = 0; round < rounds; round++) results.push(await measureBoth(1))
  const slowed = await measureBoth(SLOWER)
  server.close()

  // The slowed run names the steps. A step that the other page lacks shows up as NaN and does not
  // stop the report.
  for (const [step, { lost, wait }] of Object.entries(slowed.own)) {
    const other = slowed.alone[step]
    const all = (half: 'own' | 'alone', figure: keyof Figures) =>
      results.map(round => round[half][step]?.[figure] ?? Number.NaN)
    const both = (figure: keyof Figures) =>
      `${show(median(all('own', figure)))} (${show(median(all('alone', figure)))})`
    const works = all('alone', 'processor')
    // Each ratio stays within its round, where both sides met a similar load: 30 ms beside 20 ms
    // gives 1.5.
    const ratios = all('own', 'processor').map((own, at) => own / (works[at] ?? Number.NaN))
    const [least, most] = [Math.min(...ratios), Math.max(...ratios)]
    console.log(
      `${name}, ${step}: ${median(ratios).toFixed(2)} times the processor time of ${alone}, ` +
        `from ${least.toFixed(2)} to ${most.toFixed(2)} in ${rounds} rounds\n` +
        `  with the library's in brackets: ${both('processor')} ms of processor time, ${both('time')} ms in all, ` +
        `${both('kept')} MB held; when ${SLOWER} times slower, ${lost} (${other?.lost}) frames lost and at most ` +
        `${show(wait)} (${show(other?.wait ?? Number.NaN)}) ms between two`,
    )
  }
}
