/*
 * Creates the one `CallsClient` that all importers of `calls` share.
 */
import { CallsClient } from './CallsClient'
import type { Calls } from './types'

export const calls: Calls = new CallsClient()
