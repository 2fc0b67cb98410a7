/*
 * Reports no call screen and ignores every call, so shared code runs unchanged.
 */
import type { SystemCalls } from './types'

export const systemCalls: SystemCalls = {
  isPresent: false,
  watch() {},
  setReachable() {},
  reportOutgoing() {},
  reportAnswered() {},
  reportConnected() {},
  reportEnded() {},
  reportMuted() {},
}
