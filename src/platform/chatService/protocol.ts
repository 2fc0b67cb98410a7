import { entity, flag, list, number, type Of, oneOf, record, text, time } from '../../api/records/shape'
import { form, path, query } from '../../api/request'
import { parseJson } from '../../utils/parseJson'
import type { FilePart, FormPart } from '../http/types'

/**
 * Everything that the service's published interface says and expects. Whatever turns out to be otherwise is put
 * right here.
 */

/** A chat is addressed by both. */
export interface ChatAddress {
  type: string
  id: string
  /** The answers to a message are a chat of their own, under the id of that message. It stands in this chat. */
  within?: ChatAddress
}

const ChatUser = entity({
  name: text,
  image: text,
  banned: flag,
  profile_space_id: text,
})

/** A picture, a file, or what the page behind a link says of itself. */
export const ChatAttachment = record({
  type: text,
  image_url: text,
  thumb_url: text,
  asset_url: text,
  title: text,
  text,
  file_size: number,
  mime_type: text,
  og_scrape_url: text,
})
export type ChatAttachment = Of<typeof ChatAttachment>

const ChatReaction = record({ type: text, user_id: text, user: ChatUser })

export const ChatMessage = entity({
  type: text,
  /** What a message of the system tells about. */
  event: text,
  text,
  user: ChatUser,
  attachments: list(ChatAttachment),
  created_at: time,
  updated_at: time,
  deleted_at: time,
  /** Present in an answer to one message, which stands in a thread of its own. */
  parent_id: text,
  latest_reactions: list(ChatReaction),
})
export type ChatMessage = Of<typeof ChatMessage>

/** What the service and the backend say about a chat, at one level. */
export const ChatData = entity({
  type: text,
  name: text,
  image: text,
  frozen: flag,
  created_at: time,
  created_by: ChatUser,
  last_message_at: time,
  space_id: text,
  space_membership: record({ id: text }),
  space_name: text,
  space_cover: text,
  brand_request_id: text,
  brand_ambassador_request_id: text,
  brand_name: text,
  request_space_type: text,
  request_space_name: text,
  channel_id: text,
})
export type ChatData = Of<typeof ChatData>

export const ChatMember = record({ user_id: text, user: ChatUser, is_moderator: flag })
export type ChatMember = Of<typeof ChatMember>

export const ChatState = record({
  channel: ChatData,
  messages: list(ChatMessage),
  members: list(ChatMember),
  membership: ChatMember,
  read: list(record({ user: ChatUser, unread_messages: number, last_read: time })),
})
export type ChatState = Of<typeof ChatState>

const Self = record({ channel_mutes: list(record({ channel: ChatData })) })

/** What happens, by the service's names for it. */
const eventKinds = {
  'message.new': 'message',
  'notification.message_new': 'message',
  'message.updated': 'messageChanged',
  'message.deleted': 'messageChanged',
  'reaction.new': 'messageChanged',
  'reaction.updated': 'messageChanged',
  'reaction.deleted': 'messageChanged',
  'notification.mark_read': 'read',
  'channel.updated': 'chatChanged',
  'member.added': 'peopleChanged',
  'member.updated': 'peopleChanged',
  'member.removed': 'peopleChanged',
  'notification.added_to_channel': 'entered',
  'notification.removed_from_channel': 'left',
  'channel.deleted': 'left',
  'notification.channel_deleted': 'left',
  'notification.channel_mutes_updated': 'mutes',
} as const
type EventName = keyof typeof eventKinds

const eventNames = Object.fromEntries(Object.keys(eventKinds).map(name => [name, name])) as {
  [Name in EventName]: Name
}

const Frame = record({
  type: text,
  connection_id: text,
  me: Self,
  error: record({ code: number, message: text }),
  channel_id: text,
  channel_type: text,
  channel: ChatData,
  message: ChatMessage,
})

export interface ChatEvent {
  kind: (typeof eventKinds)[EventName]
  chat: ChatAddress
  data?: ChatData
  message?: ChatMessage
  /** The chats that tell their user nothing. */
  muted?: string[]
}

/** What one frame of the websocket says. */
export interface Said {
  refusal?: string
  connectionId?: string
  muted?: string[]
  event?: ChatEvent
}

const knownEvent = oneOf(eventNames)

export const readFrame = (written: unknown): Said => {
  const frame = Frame(parseJson(String(written)))
  const {
    error,
    connection_id: connectionId,
    me,
    channel_id: id,
    channel_type: type,
    channel,
    message,
  } = frame ?? {}
  if (error) return { refusal: error.message ?? 'refused' }
  const muted = me?.channel_mutes?.flatMap(mute => mute.channel?.id ?? [])
  if (frame?.type === 'health.check') return { connectionId, muted }
  const name = knownEvent(frame?.type)
  const chat = { id: id ?? channel?.id ?? '', type: type ?? channel?.type ?? '' }
  return name ? { event: { kind: eventKinds[name], chat, data: channel, message, muted } } : {}
}

export interface Credentials {
  userId: string
  token: string
}

export const socketAddress = (service: string, apiKey: string, { userId, token }: Credentials): string => {
  const json = JSON.stringify({ user_id: userId, user_details: { id: userId } })
  const who = { json, api_key: apiKey, authorization: token, 'stream-auth-type': 'jwt' }
  return `${service.replace(/^http/, 'ws')}/connect${query(who)}`
}

/** Milliseconds between two signs of life, and the silence after which a line counts as dead. */
export const HEARTBEAT = 25_000
export const SILENCE = 35_000
export const heartbeat = (connectionId: string): string =>
  JSON.stringify([{ type: 'health.check', client_id: connectionId }])

/** Goes with every request. */
export const queryOf = (apiKey: string, { userId }: Credentials, connectionId?: string): object => ({
  api_key: apiKey,
  user_id: userId,
  connection_id: connectionId,
})

export const headersOf = ({ token }: Credentials): Record<string, string> => ({
  Authorization: token,
  'stream-auth-type': 'jwt',
})

interface Description {
  method: 'GET' | 'POST' | 'DELETE'
  path: string
  query?: object
  body?: object
  parts?: FormPart[]
  /** The chats of the answer go on telling what happens in them, which needs an open line. */
  watches?: boolean
}

/** One row of the table: how parameters become a request, and what its answer means. */
export interface ChatRequest<Params, Answer> {
  prepare(params: Params): Description
  decode(answer: unknown): Answer | undefined
}

const request = <Params, Answer>(
  prepare: ChatRequest<Params, Answer>['prepare'],
  decode: ChatRequest<Params, Answer>['decode'],
): ChatRequest<Params, Answer> => ({ prepare, decode })

const post = (to: string, body: object = {}): Description => ({ method: 'POST', path: to, body })
const remove = (to: string): Description => ({ method: 'DELETE', path: to })
const watching = { state: true, watch: true }

const nothing = (): true => true
const OneMessage = record({ message: ChatMessage })

interface NewChatMessage {
  /** Made here, so that a message that is sent twice arrives once. */
  id: string
  text: string
  attachments: ChatAttachment[]
}

export interface ChatsQuestion {
  filter: object
  sort: { field: 'last_message_at' | 'has_unread'; direction: 1 | -1 }[]
  /** 30 at most. */
  limit: number
  offset?: number
}

const addressOf = ({ within, type, id }: ChatAddress): string =>
  within ? addressOf(within) : path`/channels/${type}/${id}`
const cid = ({ type, id }: ChatAddress): string => `${type}:${id}`

/** How many messages come at a time. */
export const MESSAGES_AT_ONCE = 50

export const chatRequests = {
  findChats: request(
    ({ filter, sort, limit, offset = 0 }: ChatsQuestion) => ({
      ...post('/channels', {
        filter_conditions: filter,
        sort,
        limit,
        offset,
        ...watching,
        presence: true,
        message_limit: MESSAGES_AT_ONCE,
      }),
      watches: true,
    }),
    record({ channels: list(ChatState) }),
  ),
  openChat: request(
    (chat: ChatAddress) => ({
      ...post(`${addressOf(chat)}/query`, { ...watching, messages: { limit: MESSAGES_AT_ONCE } }),
      watches: true,
    }),
    ChatState,
  ),
  openChatOf: request(
    ({ type, members }: { type: string; members: string[] }) => ({
      ...post(path`/channels/${type}/query`, {
        data: { members },
        ...watching,
        messages: { limit: MESSAGES_AT_ONCE },
      }),
      watches: true,
    }),
    ChatState,
  ),
  /** Messages before one of a chat, or around it. */
  getMessages: request(
    ({ chat, before, around }: { chat: ChatAddress; before?: string; around?: string }): Description => {
      const messages = { limit: MESSAGES_AT_ONCE, id_lt: before, id_around: around }
      return chat.within
        ? { method: 'GET', path: path`/messages/${chat.id}/replies`, query: messages }
        : post(`${addressOf(chat)}/query`, { state: true, messages })
    },
    ChatState,
  ),
  sendMessage: request(
    ({ chat, message }: { chat: ChatAddress; message: NewChatMessage }) =>
      post(`${addressOf(chat)}/message`, { message: { ...message, parent_id: chat.within && chat.id } }),
    OneMessage,
  ),
  editMessage: request(
    (message: NewChatMessage) => post(path`/messages/${message.id}`, { message }),
    OneMessage,
  ),
  deleteMessage: request(({ id }: { id: string }) => remove(path`/messages/${id}`), OneMessage),
  /** In place of the user's earlier one. */
  react: request(
    ({ id, type }: { id: string; type: string }) =>
      post(path`/messages/${id}/reaction`, { reaction: { type }, enforce_unique: true }),
    OneMessage,
  ),
  takeReactionBack: request(
    ({ id, type }: { id: string; type: string }) => remove(path`/messages/${id}/reaction/${type}`),
    OneMessage,
  ),
  markRead: request((chat: ChatAddress) => post(`${addressOf(chat)}/read`), nothing),
  upload: request(
    ({ chat, file }: { chat: ChatAddress; file: FilePart }): Description => ({
      method: 'POST',
      path: `${addressOf(chat)}/${file.type.startsWith('image/') ? 'image' : 'file'}`,
      parts: partsOf(file),
    }),
    record({ file: text }),
  ),
  mute: request(
    ({ chat, muted }: { chat: ChatAddress; muted: boolean }) =>
      post(`/moderation/${muted ? 'mute' : 'unmute'}/channel`, { channel_cids: [cid(chat)] }),
    nothing,
  ),
  addDevice: request(
    ({ id }: { id: string }) => post('/devices', { id, push_provider: 'firebase' }),
    nothing,
  ),
  removeDevice: request(({ id }: { id: string }) => ({ ...remove('/devices'), query: { id } }), nothing),
}
export type ChatRequests = typeof chatRequests

const partsOf = (file: FilePart): FormPart[] => form({ file }).parts

/** Why the service has refused something. */
export const Failure = record({ code: number, message: text })
