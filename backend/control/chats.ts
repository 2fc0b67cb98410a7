/*
 * Runs one control request against a chat: finds or opens it, then applies the given changes in
 * the fixed order of data, messages, freezing, adding, removing and deleting. One request can
 * therefore do several things, whatever the order of its fields. A request with `close` only
 * breaks a user's chat connections off and ignores the rest.
 */
import { anything, flag, list, record, text } from '../../src/api/records/shape.ts'
import type { Backend } from '../Backend.ts'
import { announce, changeChat, changeChatMember, freezeChat, openChat, writeInChat } from '../chats.ts'
import { type Answer, bare, nothing, unacceptable } from '../http/answers.ts'
import { find } from '../state.ts'

const Command = record({
  id: text,
  type: text,
  author: text,
  moderators: list(text),
  data: anything,
  frozen: flag,
  messages: list(record({ user_id: text, text })),
  add: text,
  remove: text,
  delete: flag,
  close: text,
})

/** Makes and changes chats as the backend and other people do, while the application looks at them. */
export const controlChats = (backend: Backend, json: unknown): Answer => {
  const given = Command(json) ?? {}
  if (given.close) return bare({ reached: backend.chatLines.drop(given.close) })
  const { id, type, author, moderators = [] } = given
  const data = Object(given.data)
  const chat =
    id && type && author
      ? openChat(backend, { id, type, author, moderators, data })
      : find(backend.state, 'chats', id)
  if (!chat)
    throw unacceptable('"id" names a chat, and "type" and "author" make a new one; or "close" names a user')
  // A chat just opened already holds this very object, so merging changes nothing then but still
  // sends `channel.updated`.
  if (given.data) changeChat(backend, chat, data)
  for (const { user_id = '', text: written = '' } of given.messages ?? [])
    writeInChat(backend, chat, { id: user_id }, { text: written })
  // Compared with `undefined`, since `false` opens a chat again.
  if (given.frozen !== undefined) freezeChat(backend, chat.id, given.frozen)
  if (given.add) changeChatMember(backend, chat, given.add, true)
  if (given.remove) changeChatMember(backend, chat, given.remove, false)
  if (given.delete) {
    announce(backend, chat, 'channel.deleted', undefined, 'notification.channel_deleted')
    backend.state.chats = backend.state.chats.filter(other => other !== chat)
  }
  return nothing()
}
