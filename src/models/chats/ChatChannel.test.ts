/*
 * Checks that a chat comes to the same messages and unread count however its news and pages
 * arrive. Messages are built from a minute, which gives their id, text and times, so range(1, 3)
 * is m1 to m3 in order. The helper open fills a chat through setFromApi, as an answer of the
 * service would, and its load does so again later.
 */
import { expect, test } from 'vitest'
import { type ChatMessage, MESSAGES_AT_ONCE } from '../../platform/chatService'
import { ChatChannel } from './ChatChannel'

const OWN = '1'
/**
 * Strings of this form sort as their times do, which the comparisons in the chat rely on.
 */
const at = (minute: number) => new Date(minute * 60_000).toISOString()
const message = (minute: number, more: Partial<ChatMessage> = {}): ChatMessage => ({
  id: `m${minute}`,
  text: `${minute}`,
  user: { id: '2' },
  created_at: at(minute),
  updated_at: at(minute),
  ...more,
})
const range = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, place) => message(from + place))

const open = (messages: ChatMessage[], unread = 0) => {
  const chat = new ChatChannel({ id: 'c', type: 'space_admins' })
  const load = (page: ChatMessage[], count = unread) =>
    chat.setFromApi({ messages: page, read: [{ user: { id: OWN }, unread_messages: count }] }, OWN)
  load(messages)
  return { chat, load, texts: () => chat.messages.map(({ text }) => text).join(' ') }
}

test('news in any order come to the same', () => {
  const news = [
    message(3),
    message(2, { text: 'edited', updated_at: at(5) }),
    message(2),
    message(1, { deleted_at: at(6), updated_at: at(6) }),
    message(1),
    message(4, { parent_id: 'm3' }),
  ]
  // Backwards, the edit of m2 comes after the plain m2 and replaces it; forwards, the plain one is
  // older and ignored.
  for (const order of [news, news.toReversed()]) {
    const { chat, texts } = open([])
    for (const one of order) chat.take(one)
    expect(texts()).toBe('edited 3')
  }
})

test('a message counts once as unread, an own one reads the chat, and a deleted one was never to be read', () => {
  const { chat } = open(range(1, 3), 1)
  chat.receive(message(4), OWN)
  chat.receive(message(4), OWN)
  expect(chat.unread).toBe(2)
  // The two unread ones are m3 and m4, so deleting m1 leaves the count alone, while deleting m4
  // lowers it.
  chat.take(message(1, { deleted_at: at(5), updated_at: at(5) }))
  expect(chat.unread).toBe(2)
  chat.take(message(4, { deleted_at: at(5), updated_at: at(5) }))
  expect(chat.unread).toBe(1)
  chat.receive(message(6, { user: { id: OWN } }), OWN)
  expect(chat.unread).toBe(0)
})

test('what is read once more joins what is held, and never hides a gap', () => {
  const full = range(101, 100 + MESSAGES_AT_ONCE)
  const { chat, load } = open(full)
  expect(chat.hasOlder).toBe(true)
  chat.addOlder(range(90, 100))
  expect([chat.messages.length, chat.hasOlder]).toEqual([MESSAGES_AT_ONCE + 11, false])

  // An answer that left before the latest message arrived.
  chat.receive(message(200), OWN)
  // The page begins with a message that is held, so the older ones stay. The service counts 0
  // unread, and m200, newer than the page, adds 1.
  load(full.slice(-10), 0)
  expect([chat.messages.length, chat.unread]).toEqual([MESSAGES_AT_ONCE + 12, 1])

  // Nothing held matches m301, so what came before is dropped instead of standing next to it as if
  // nothing were missing.
  load(range(301, 300 + MESSAGES_AT_ONCE))
  expect([chat.messages[0]?.id, chat.hasOlder]).toEqual(['m301', true])
  // News of a message that would stand above the gap.
  chat.take(message(150, { text: 'edited', updated_at: at(400) }))
  expect(chat.messages[0]?.id).toBe('m301')
})
