/*
 * Sends nothing: messages gather in memory, oldest first, for composedTextMessages to return.
 */
import type { ComposeTextMessage, TextMessage } from './types'

const composed: TextMessage[] = []

export const composeTextMessage: ComposeTextMessage = async message => {
  composed.push(message)
}

export const composedTextMessages = (): readonly TextMessage[] => composed
