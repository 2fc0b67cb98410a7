import type { SystemCalls } from './types'

export const systemCalls: SystemCalls = {
  isPresent: false,
  watch() {},
  reportOutgoing() {},
  reportAnswered() {},
  reportEnded() {},
  reportMuted() {},
}
