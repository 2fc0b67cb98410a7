import { CallsClient } from './CallsClient'
import type { Calls } from './types'

/** Needs a device that knows WebRTC, as browsers do. */
export const calls: Calls = new CallsClient()
