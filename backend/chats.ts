/*
 * Creates and changes chats in the backend's state and tells their members through `chatLines`.
 * Events leave through `announce`, which sends to the members of the chat object it is given, so
 * that list at the moment of the call decides who hears. Opening, freezing, merging data and
 * writing change the state first, so their events show the result; changing members announces
 * between two assignments instead.
 */
import type { Backend } from './Backend.ts'
import { type Chat, type ChatMessage, find, type State, type User } from './state.ts'
import { chatMessageOf, chatOf, chatSelfOf, chatUserOf } from './views/chats.ts'

/** Who settles requests to a space: its owner and its administrators. */
export const administratorsOf = (state: State, spaceId = ''): string[] =>
  state.memberships
    .filter(({ space_id, status }) => space_id === spaceId && status === 'accepted')
    .filter(({ role }) => role === 'owner' || role === 'admin')
    .map(({ user_id }) => user_id)

export const supportOf = (state: State): string[] =>
  state.users.filter(({ is_support }) => is_support).map(({ id }) => id)

export interface NewChat extends Pick<Chat, 'id' | 'type' | 'data'> {
  author: string
  /** The side that decides. */
  moderators: string[]
}

/**
 * The author is left out of the moderators, so author "1" with moderators "1" and "2" gives two
 * members, of whom only "2" moderates. `data` is not copied: `changeChat` later writes into the
 * object passed in here.
 */
export const makeChat = ({ author, moderators, ...chat }: NewChat, created_at: string): Chat => ({
  ...chat,
  created_at,
  created_by_id: author,
  frozen: false,
  members: [
    { user_id: author, is_moderator: false },
    ...moderators.filter(id => id !== author).map(user_id => ({ user_id, is_moderator: true })),
  ],
})

const peopleIn = ({ members }: Chat): string[] => members.map(({ user_id }) => user_id)

/** Tells everybody in a chat. Who does not watch it hears only of what concerns the list of chats. */
export const announce = (
  { chatLines, state }: Backend,
  chat: Chat,
  type: string,
  more: (userId: string) => object = () => ({}),
  elsewhere?: string,
): void =>
  chatLines.send(peopleIn(chat), chat.id, (userId, watches) => {
    // Without `elsewhere`, a line that does not watch the chat gets `undefined`, and `send` skips
    // it.
    const heard = watches ? type : elsewhere
    return (
      heard && {
        type: heard,
        cid: `${chat.type}:${chat.id}`,
        channel_id: chat.id,
        channel_type: chat.type,
        channel: chatOf(state, chat),
        created_at: new Date().toISOString(),
        ...more(userId),
      }
    )
  })

/** Opens a chat, unless it is there already. */
export const openChat = (backend: Backend, given: NewChat): Chat => {
  const { state } = backend
  const known = find(state, 'chats', given.id)
  // A known id wins: the given type, data and moderators are ignored and nobody is told.
  if (known) return known
  const chat = makeChat(given, new Date().toISOString())
  state.chats.push(chat)
  announce(backend, chat, 'notification.added_to_channel', undefined, 'notification.added_to_channel')
  return chat
}

/** Closes a chat to everybody who writes, or opens it again. */
export const freezeChat = (backend: Backend, id: string, frozen = true): void => {
  const chat = find(backend.state, 'chats', id)
  if (!chat || chat.frozen === frozen) return
  chat.frozen = frozen
  announce(backend, chat, 'channel.updated')
}

export const changeChat = (backend: Backend, chat: Chat, data: Chat['data']): void => {
  // Merges at the top level: keys missing from `data` keep their values, nested records are
  // replaced whole.
  Object.assign(chat.data, data)
  announce(backend, chat, 'channel.updated')
}

/** Writing a message also reads everything before it. */
export const writeInChat = (
  backend: Backend,
  chat: Chat,
  { id }: Pick<User, 'id'>,
  {
    text,
    attachments = [],
    parent_id,
    ...given
  }: Pick<ChatMessage, 'text' | 'parent_id'> & Partial<ChatMessage>,
): ChatMessage => {
  const { state } = backend
  // Two messages of one moment keep their order.
  const last = state.chat_messages.reduce(
    (latest, { created_at }) => Math.max(latest, Date.parse(created_at)),
    0,
  )
  // `last` covers the messages of all chats. If the newest is stamped 5000 ms and the clock still
  // says 5000, this one gets 5001; without messages `last` is 0 and the clock decides.
  const now = new Date(Math.max(Date.now(), last + 1)).toISOString()
  const message: ChatMessage = {
    id: given.id ?? `message-${backend.newId()}`,
    chat_id: chat.id,
    user_id: id,
    text,
    attachments,
    parent_id,
    created_at: now,
    updated_at: now,
    reactions: [],
  }
  state.chat_messages.push(message)
  const member = chat.members.find(({ user_id }) => user_id === id)
  // Done before the announcement, so the events are built with the writer's mark already moved. A
  // writer who is no member has no mark, but the message is stored all the same.
  if (member) member.last_read = now
  const more = (userId: string) => ({
    message: chatMessageOf(state, message, userId),
    unread_channels: unreadChats(state, userId),
  })
  announce(backend, chat, 'message.new', more, 'notification.message_new')
  return message
}

const unreadChats = (state: State, userId: string): number => {
  const user = find(state, 'users', userId)
  return user ? chatSelfOf(state, user).unread_channels : 0
}

/** Adds somebody to a chat, or takes them out of it. */
export const changeChatMember = (backend: Backend, chat: Chat, userId: string, isIn: boolean): void => {
  const others = chat.members.filter(({ user_id }) => user_id !== userId)
  const member = () => ({ member: { user_id: userId, user: chatUserOf(backend.state, userId) } })
  const own = isIn ? 'notification.added_to_channel' : 'notification.removed_from_channel'
  // The list without this person is set first, so the next event goes to the others alone. The one
  // after it goes to the person alone, through a copy of the chat with a single member. Only then
  // does an addition enter the list; any earlier, a newcomer who watches would hear both.
  chat.members = others
  announce(backend, chat, isIn ? 'member.added' : 'member.removed', member)
  announce(backend, { ...chat, members: [{ user_id: userId, is_moderator: false }] }, own, member, own)
  // Somebody added again is not doubled, as `others` lacks him, but starts afresh without
  // moderation or `last_read`.
  if (isIn) chat.members = [...others, { user_id: userId, is_moderator: false }]
}
