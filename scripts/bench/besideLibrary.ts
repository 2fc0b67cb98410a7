import type { Browser, CDPSession, Page, Route } from '@playwright/test'
import { buildForWeb, serveFolder } from '../lib/webBuild.ts'
import { median } from './median.ts'

const SLOWER = 4
/** Until a page that was opened has come to rest. */
const REST = 2000

interface Comparison<Figure extends string> {
  /** A folder beside this file, whose page shows the application's part or, with `?alone`, its library. */
  project: string
  rounds: number
  /** What the page finds at other addresses. */
  answers: Record<string, Parameters<Route['fulfill']>[0]>
  measure(page: Page, devTools: CDPSession): Promise<Record<Figure, number>>
}

/** The middle figures of several rounds on a slowed processor, in which both take turns. */
export const besideLibrary = async <Figure extends string>(
  browser: Browser,
  { project, rounds, answers, measure }: Comparison<Figure>,
): Promise<(figure: Figure) => { own: number; alone: number }> => {
  const folder = `build/${project}`
  buildForWeb(folder, { production: true, project: `scripts/bench/${project}` })
  const { server, url } = await serveFolder(folder)
  const open = async (address: string) => {
    const context = await browser.newContext({ viewport: { width: 375, height: 812 } })
    const page = await context.newPage()
    for (const [pattern, answer] of Object.entries(answers))
      await page.route(pattern, route => route.fulfill(answer))
    await page.goto(address)
    await page.waitForTimeout(REST)
    const devTools = await context.newCDPSession(page)
    await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER })
    const figures = await measure(page, devTools)
    await context.close()
    return figures
  }
  const results: Record<'own' | 'alone', Record<Figure, number>>[] = []
  for (let round = 0; round < rounds; round++)
    results.push({ alone: await open(`${url}/?alone`), own: await open(url) })
  server.close()
  return figure => ({
    own: median(results.map(({ own }) => own[figure])),
    alone: median(results.map(({ alone }) => alone[figure])),
  })
}
