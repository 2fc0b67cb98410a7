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

interface Moment {
  time: number
  /** Names the day on which it was here. */
  day: string
}
const moments = new WeakMap<ChatMessage, Moment>()

const momentOf = (message: ChatMessage): Moment => {
  const known = moments.get(message)
  if (known) return known
  const date = new Date(message.created_at ?? '')
  const moment = { time: date.getTime(), day: date.toDateString() }
  moments.set(message, moment)
  return moment
}

const isSameDay = (one: ChatMessage, other: ChatMessage): boolean => momentOf(one).day === momentOf(other).day

const follows = (later: ChatMessage, earlier?: ChatMessage): boolean =>
  earlier !== undefined &&
  earlier.type !== 'system' &&
  later.type !== 'system' &&
  later.user?.id === earlier.user?.id &&
  momentOf(later).time - momentOf(earlier).time < PAUSE &&
  isSameDay(later, earlier)

/** Rows that stay as they are keep their objects, so that a long list only draws what has changed. */
const messageRows = new WeakMap<ChatMessage, MessageRow>()
const dayRows = new WeakMap<ChatMessage, ChatRow>()
const unreadRow: ChatRow = { kind: 'unread', id: 'unread' }

const dayRowOf = (message: ChatMessage): ChatRow => {
  const row = dayRows.get(message) ?? {
    kind: 'day',
    id: `day ${message.id}`,
    date: message.created_at ?? '',
  }
  dayRows.set(message, row)
  return row
}

const messageRowOf = (message: ChatMessage, isOwn: boolean, place: Place, letter?: Letter): MessageRow => {
  const known = messageRows.get(message)
  if (known?.place === place && known.isOwn === isOwn && known.letter === letter) return known
  const row: MessageRow = { kind: 'message', id: message.id, message, isOwn, place, letter }
  messageRows.set(message, row)
  return row
}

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
  /** What was said before the first of these is still to come. */
  hasOlder?: boolean
}

/** Everything between the header and the footer of a chat, from the oldest down. */
export const chatRowsOf = (
  messages: readonly ChatMessage[],
  letters: readonly Letter[],
  { userId, firstUnreadId, hasOlder }: Reading,
): ChatRow[] => {
  const arrived = new Set(letters.length ? messages.map(({ id }) => id) : [])
  const waiting = letters.filter(({ id }) => !arrived.has(id))
  const all = [...messages, ...waiting.map(letter => asMessage(letter, userId))]
  const joinsAbove = all.map((message, at) => message.id !== firstUnreadId && follows(message, all[at - 1]))
  const rows: ChatRow[] = []
  all.forEach((message, at) => {
    const before = all[at - 1]
    // Older ones may be of the same day. A line that then goes would take the reader's place with it.
    const beginsDay = before ? !isSameDay(before, message) : !hasOlder
    if (!joinsAbove[at] && beginsDay) rows.push(dayRowOf(message))
    if (message.id === firstUnreadId) rows.push(unreadRow)
    const joinsBelow = joinsAbove[at + 1]
    const place = joinsAbove[at] ? (joinsBelow ? 'middle' : 'bottom') : joinsBelow ? 'top' : 'single'
    rows.push(messageRowOf(message, message.user?.id === userId, place, waiting[at - messages.length]))
  })
  return rows
}
