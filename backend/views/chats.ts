/*
 * Builds what the chat service answers, from single users and messages up to whole chats and the
 * connection's own user. Nothing is stored: counts and last times are worked out from the state on
 * each call. Both rest on messagesIn, which without a parent id returns only the messages of the
 * chat itself, so answers to a message neither count as unread nor move the time of the last
 * message.
 */
import { type Chat, type ChatMessage, find, type State, type User } from '../state.ts'

/** A user as the chat service knows them. */
export const chatUserOf = (state: State, id: string) => {
  // An unknown id still gives a user, with an empty name and not banned, so that old messages keep
  // an author.
  const user = find(state, 'users', id)
  return {
    id,
    name: [user?.first_name, user?.last_name].filter(Boolean).join(' '),
    image: user?.avatar,
    banned: Boolean(user?.is_banned),
    profile_space_id: user?.profile_space_id,
  }
}

export const chatMessageOf = (state: State, message: ChatMessage, viewerId?: string) => {
  // These fields are taken out of "rest" because they go out in another form, as cid, user and the
  // reaction fields below.
  const { chat_id, user_id, reactions, ...rest } = message
  const shown = reactions.map(({ type, ...by }) => ({
    type,
    user_id: by.user_id,
    user: chatUserOf(state, by.user_id),
  }))
  // Two reactions of type "like" and one of "love" give { like: 2, love: 1 }.
  const counts: Record<string, number> = {}
  for (const { type } of reactions) counts[type] = (counts[type] ?? 0) + 1
  return {
    ...rest,
    type: message.deleted_at ? 'deleted' : 'regular',
    cid: chat_id,
    user: chatUserOf(state, user_id),
    latest_reactions: shown,
    own_reactions: shown.filter(reaction => reaction.user_id === viewerId),
    reaction_counts: counts,
  }
}

/** In the order in which they were written: the messages of the chat itself, or the answers to one of them. */
export const messagesIn = (state: State, chat: Chat, parentId?: string): ChatMessage[] =>
  state.chat_messages
    .filter(({ chat_id, parent_id }) => chat_id === chat.id && parent_id === parentId)
    .sort((a, b) => a.created_at.localeCompare(b.created_at))

/**
 * Deleted messages are passed over, so deleting the newest one moves this time back; with none
 * left it is undefined.
 */
export const lastMessageAt = (state: State, chat: Chat): string | undefined =>
  messagesIn(state, chat).findLast(({ deleted_at }) => !deleted_at)?.created_at

/**
 * The chat's free data is spread first, so that it cannot replace the fields below.
 */
export const chatOf = (state: State, chat: Chat) => ({
  ...chat.data,
  id: chat.id,
  type: chat.type,
  cid: `${chat.type}:${chat.id}`,
  frozen: chat.frozen,
  created_at: chat.created_at,
  created_by: chatUserOf(state, chat.created_by_id),
  last_message_at: lastMessageAt(state, chat),
  member_count: chat.members.length,
})

export const unreadIn = (state: State, chat: Chat, userId: string): number => {
  const { last_read = '' } = chat.members.find(({ user_id }) => user_id === userId) ?? {}
  // Times are compared as text, which follows the clock only while all of them are written in the
  // same ISO form. What the user wrote does not count.
  return messagesIn(state, chat).filter(
    ({ user_id, created_at, deleted_at }) => user_id !== userId && !deleted_at && created_at > last_read,
  ).length
}

const chatMemberOf = (state: State, member: Chat['members'][number]) => ({
  user_id: member.user_id,
  user: chatUserOf(state, member.user_id),
  is_moderator: member.is_moderator,
  channel_role: member.is_moderator ? 'channel_moderator' : 'channel_member',
})

/** A whole chat, with those of its messages. */
export const chatStateOf = (state: State, chat: Chat, viewer: User, messages: ChatMessage[]) => {
  // For a viewer who is not a member this stays undefined, while the rest of the chat is still
  // returned.
  const membership = chat.members.find(({ user_id }) => user_id === viewer.id)
  return {
    channel: chatOf(state, chat),
    messages: messages.map(message => chatMessageOf(state, message, viewer.id)),
    members: chat.members.map(member => chatMemberOf(state, member)),
    membership: membership && chatMemberOf(state, membership),
    read: chat.members.map(({ user_id, last_read }) => ({
      user: chatUserOf(state, user_id),
      last_read,
      unread_messages: unreadIn(state, chat, user_id),
    })),
  }
}

/** What a connection hears about its own user first. */
export const chatSelfOf = (state: State, { id }: User) => {
  const own = state.chats.filter(({ members }) => members.some(({ user_id }) => user_id === id))
  // Chats with nothing unread are dropped, so that the length counts chats: 2, 0 and 3 unread
  // messages give a total of 5 in 2 channels.
  const unread = own.map(chat => unreadIn(state, chat, id)).filter(Boolean)
  return {
    id,
    total_unread_count: unread.reduce((sum, count) => sum + count, 0),
    unread_channels: unread.length,
    channel_mutes: own
      .filter(({ members }) => members.some(({ user_id, muted }) => muted && user_id === id))
      .map(chat => ({ channel: chatOf(state, chat) })),
  }
}
