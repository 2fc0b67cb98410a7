/*
 * Keeps analytics calls in memory, in the order they were made, so that `recordedAnalytics` can
 * show them. Nothing is sent, and `start` has no effect on what is recorded.
 */
import type { AnalyticsClient } from './types'

type Recorded =
  | { event: string; properties?: Record<string, unknown> }
  | { property: string; amount: number }
  | { userId: string | undefined }

const recorded: Recorded[] = []

export const analytics: AnalyticsClient = {
  start: () => {},
  track: (event, properties) => void recorded.push(properties ? { event, properties } : { event }),
  add: (property, amount) => void recorded.push({ property, amount }),
  setUserId: userId => void recorded.push({ userId }),
  // Leaves the same entry as `setUserId(undefined)`.
  forgetUser: () => void recorded.push({ userId: undefined }),
}

export const recordedAnalytics = (): readonly Recorded[] => recorded
