import { isSameDay } from 'date-fns'
import type { ChatMessage } from '../../platform/chatService'
import type { Letter } from './ChatOutbox'

/** Where a message stands among those that one person has written in a row. */
export type Place = 'single' | 'top' | 'middle' | 'bottom'

export interface MessageRow {
  kind: 'message'
  id: string
  message: ChatMessage
  isOwn: boolean
  place: Place
  /** Present while the service does not have the message. */
  letter?: Letter
}

export type ChatRow = { kind: 'day'; id: string; date: string } | { kind: 'unread'; id: string } | MessageRow

/** So long after a message the next one stands alone. */
const PAUSE = 10 * 60_000

const timeOf = ({ created_at = '' }: ChatMessage): number => Date.parse(created_at)

const follows = (later: ChatMessage, earlier?: ChatMessage): boolean =>
  earlier !== undefined &&
  earlier.type !== 'system' &&
  later.type !== 'system' &&
  later.user?.id === earlier.user?.id &&
  timeOf(later) - timeOf(earlier) < PAUSE

const asMessage = ({ id, text, attachments, createdAt }: Letter, userId: string): ChatMessage => ({
  id,
  text,
  attachments,
  created_at: createdAt,
  user: { id: userId },
})

interface Reading {
  userId: string
  /** Above it the new messages begin. */
  firstUnreadId?: string
}

/** Everything between the header and the footer of a chat, from the oldest down. */
export const chatRowsOf = (
  messages: readonly ChatMessage[],
  letters: readonly Letter[],
  { userId, firstUnreadId }: Reading,
): ChatRow[] => {
  const arrived = new Set(letters.length ? messages.map(({ id }) => id) : [])
  const waiting = letters.filter(({ id }) => !arrived.has(id))
  const all = [...messages, ...waiting.map(letter => asMessage(letter, userId))]
  const rows: ChatRow[] = []
  all.forEach((message, at) => {
    const { id, created_at: date = '' } = message
    const before = all[at - 1]
    const after = all[at + 1]
    const isNewDay = !before || !isSameDay(timeOf(before), timeOf(message))
    const isFirstUnread = id === firstUnreadId
    if (isNewDay) rows.push({ kind: 'day', id: `day ${id}`, date })
    if (isFirstUnread) rows.push({ kind: 'unread', id: 'unread' })
    const joinsAbove = !isNewDay && !isFirstUnread && follows(message, before)
    const joinsBelow =
      after !== undefined &&
      after.id !== firstUnreadId &&
      isSameDay(timeOf(message), timeOf(after)) &&
      follows(after, message)
    const place = joinsAbove ? (joinsBelow ? 'middle' : 'bottom') : joinsBelow ? 'top' : 'single'
    const letter = waiting[at - messages.length]
    rows.push({ kind: 'message', id, message, isOwn: message.user?.id === userId, place, letter })
  })
  return rows
}
