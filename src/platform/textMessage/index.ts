/*
 * Opens the composer with numbers and text, dropping its result.
 */
import { sendSMSAsync } from 'expo-sms'
import type { ComposeTextMessage } from './types'

export const composeTextMessage: ComposeTextMessage = async ({ numbers, text }) => {
  await sendSMSAsync(numbers, text)
}
