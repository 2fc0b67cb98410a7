import { list, text } from '../api/records/shape'
import type { PushPayload } from '../platform/push/types'
import { isRTL, strings } from '../translations'
import { parseJson } from '../utils/parseJson'

/** These speak of the sender last, where the language is written from left to right. */
const endWithTheName = ['message.new.from', 'chat.new.from']

const firstOf = (names: string): string => list(text)(parseJson(names))?.[0] ?? ''

/** The title or the text of a message: translated when it comes as a key, and else as it is. */
export const pushText = (payload: PushPayload, part: 'title' | 'body'): string => {
  const key = payload[`gcm.notification.${part}_loc_key`]
  if (!key) return payload[part] ?? ''
  const names = payload[`gcm.notification.${part}_loc_args`]
  if (!names) return strings(key)
  const words = [firstOf(names), strings(key)]
  return (endWithTheName.includes(key) && !isRTL ? words.reverse() : words).join(' ')
}
