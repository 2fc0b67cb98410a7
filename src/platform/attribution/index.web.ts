/*
 * Keeps event tokens in memory in call order; nothing is sent.
 */
import type { Attribution } from './types'

const recorded: string[] = []

export const attribution: Attribution = {
  start: () => {},
  track: eventToken => void recorded.push(eventToken),
}

export const recordedAttribution = (): readonly string[] => recorded
