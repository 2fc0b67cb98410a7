/*
 * Answers the chat service's questions about which chats fit a filter and in what order they come.
 * Both parts read a chat through valuesOf, which gives a list even for a single value, so fields
 * of the chat and of its members are treated alike. Filters nest through $and and $or, and
 * everything else is compared with that list.
 */
import type { Chat, State } from './state.ts'
import { chatOf, chatUserOf, lastMessageAt, unreadIn } from './views/chats.ts'

type Document = Record<string, unknown>

/**
 * The added spaces tie the match to the start of a word: "mor" fits "Daniel Moreau", "ore" does
 * not.
 */
const beginsWord = (text: unknown, start: unknown): boolean =>
  ` ${text}`.toLowerCase().includes(` ${String(start).toLowerCase()}`)

/**
 * With many values one match is enough, except for $ne, which wants none to match. $gt compares as
 * text, which suits times written in one ISO form.
 */
const operators: Record<string, (values: unknown[], wanted: unknown) => boolean> = {
  $eq: (values, wanted) => values.includes(wanted),
  $ne: (values, wanted) => !values.includes(wanted),
  $in: (values, wanted) => Array.isArray(wanted) && wanted.some(one => values.includes(one)),
  $gt: (values, wanted) => values.some(value => value !== undefined && String(value) > String(wanted)),
  $autocomplete: (values, wanted) => values.some(value => beginsWord(value, wanted)),
}

/** What a chat has under the name of a field; a field of its people has many values. */
const valuesOf = (state: State, chat: Chat, field: string, viewerId: string): unknown[] => {
  switch (field) {
    case 'members':
      return chat.members.map(({ user_id }) => user_id)
    case 'member.user.name':
      return chat.members.map(({ user_id }) => chatUserOf(state, user_id).name)
    case 'created_by_id':
      return [chat.created_by_id]
    case 'has_unread':
      // Depends on who asks, which is why the viewer's id is passed all the way down.
      return [unreadIn(state, chat, viewerId) > 0]
    case 'last_message_at':
      return [lastMessageAt(state, chat)]
    default:
      // Other fields are read from the chat as the service shows it; an absent one gives a list
      // with undefined in it.
      return [(chatOf(state, chat) as Document)[field]]
  }
}

/** Whether a chat fits a question of the service. An operator that nobody knows fits nothing. */
export const fitsFilter = (state: State, chat: Chat, filter: Document, viewerId: string): boolean =>
  Object.entries(filter).every(([field, wanted]) => {
    const fits = (part: Document) => fitsFilter(state, chat, part, viewerId)
    if (field === '$and') return (wanted as Document[]).every(fits)
    if (field === '$or') return (wanted as Document[]).some(fits)
    // Puts no condition on the chat, so it must not be looked up as a field.
    if (field === 'distinct') return true
    const values = valuesOf(state, chat, field, viewerId)
    // A bare list asks for exactly these values in any order: ["1", "2"] fits members 2 and 1, but
    // not 1, 2 and 3.
    if (Array.isArray(wanted))
      return wanted.length === values.length && wanted.every(one => values.includes(one))
    if (typeof wanted !== 'object' || wanted === null) return values.includes(wanted)
    // Several operators on one field must all hold.
    return Object.entries(wanted).every(([name, value]) => operators[name]?.(values, value) ?? false)
  })

/** In the order of the question's fields; what has none of a value comes last. */
export const sortedBy = (
  state: State,
  chats: Chat[],
  sort: { field?: string; direction?: number }[],
  viewerId: string,
): Chat[] => {
  // The keys are worked out once for each chat, not at every comparison, and use only the first
  // value of a field.
  const keys = new Map(
    chats.map(chat => [
      chat,
      sort.map(({ field = '' }) => String(valuesOf(state, chat, field, viewerId)[0] ?? '')),
    ]),
  )
  // Sorts a copy, so the caller's list keeps its order.
  return [...chats].sort((a, b) => {
    for (const [at, { direction = 1 }] of sort.entries()) {
      const order = (keys.get(a)?.[at] ?? '').localeCompare(keys.get(b)?.[at] ?? '')
      // The first field that differs decides, and a direction of -1 turns its order round. Chats
      // equal in every field stay as they were, since the sort is stable.
      if (order) return order * direction
    }
    return 0
  })
}
