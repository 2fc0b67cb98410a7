/*
 * Checks how messages and unsent letters become rows: where days begin, which messages form a
 * group, and where the unread line goes. Rows are reduced to short words, so that each expectation
 * reads from top to bottom.
 */
import { expect, test } from 'vitest'
import type { ChatMessage } from '../../platform/chatService'
import { chatRowsOf } from './chatRows'

/**
 * Without a zone this is local time, as are the days that the rows compare, so midnight falls 14
 * hours later wherever the test runs.
 */
const day = Date.parse('2026-05-04T10:00:00')
const by = (user: string, minutes: number): ChatMessage => ({
  id: `${user}${minutes}`,
  user: { id: user },
  created_at: new Date(day + minutes * 60_000).toISOString(),
})
const letter = (id: string) => ({
  id,
  chat: { type: 'space_admins', id: 'c' },
  text: id,
  attachments: [],
  createdAt: new Date(day + 200 * 60_000).toISOString(),
  state: 'sending' as const,
})

// Minutes 839 and 840 are 23:59 and 0:00: only one minute apart, yet the new day parts them.
test.each([
  ['one after the other', [by('a', 0), by('a', 1), by('a', 2), by('b', 3)], 'day top middle bottom single'],
  ['after a pause', [by('a', 0), by('a', 20)], 'day single single'],
  ['over midnight', [by('a', 14 * 60 - 1), by('a', 14 * 60)], 'day single day single'],
])('messages %s', (_name, messages, shown) => {
  const rows = chatRowsOf(messages, [], { userId: 'a' })
  expect(rows.map(row => (row.kind === 'message' ? row.place : row.kind)).join(' ')).toBe(shown)
})

test('the first message names its day once nothing older can come', () => {
  const kinds = (hasOlder: boolean) =>
    chatRowsOf([by('a', 0), by('a', 14 * 60)], [], { userId: 'a', hasOlder }).map(({ kind }) => kind)
  expect(kinds(true)).toEqual(['message', 'day', 'message'])
  expect(kinds(false)).toEqual(['day', 'message', 'day', 'message'])
})

// The letter `a2` has the id of a message and is dropped. `b1` comes a minute after `b0` and would
// join it if it were not the first unread one.
test('the line above what is new parts a group, and a letter that has arrived stands once', () => {
  const messages = [by('b', 0), by('b', 1), by('a', 2)]
  const rows = chatRowsOf(messages, [letter('a2'), letter('late')], { userId: 'a', firstUnreadId: 'b1' })
  expect(
    rows.map(row => (row.kind === 'message' ? `${row.id} ${row.place}${row.letter ? '…' : ''}` : row.kind)),
  ).toEqual(['day', 'b0 single', 'unread', 'b1 single', 'a2 single', 'late single…'])
})
