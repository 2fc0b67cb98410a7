import { unattended } from '../core/operations/operations'

/** A second tap of a hasty finger comes sooner than this. */
const DOUBLE_TAP = 1000

/**
 * Runs what a tap asks for, and ignores further taps while that is at work: but not for long, since
 * an answer may never come. What nobody waits for with a finger on a button may have more patience.
 */
export const createPressGate = (patience = DOUBLE_TAP) => {
  let startedAt = Number.NEGATIVE_INFINITY
  return (run: () => unknown): void => {
    const now = Date.now()
    if (now - startedAt < patience) return
    const work = run()
    if (!(work instanceof Promise)) return
    startedAt = now
    unattended(
      work.finally(() => {
        startedAt = Number.NEGATIVE_INFINITY
      }),
    )
  }
}
