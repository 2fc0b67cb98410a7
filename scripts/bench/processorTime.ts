import type { CDPSession } from '@playwright/test'

/**
 * A clock of the milliseconds that the page's thread has worked. What else the machine does meanwhile does not
 * count, which is why this repeats where all other times jump. On a slowed processor it means nothing.
 */
export const processorClock = async (devTools: Pick<CDPSession, 'send'>): Promise<() => Promise<number>> => {
  await devTools.send('Performance.enable', { timeDomain: 'threadTicks' })
  return async () => {
    const { metrics } = await devTools.send('Performance.getMetrics')
    return 1000 * (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? Number.NaN)
  }
}
