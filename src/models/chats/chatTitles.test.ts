/*
 * Checks the title of each kind of chat for different readers. Every case fills a real channel
 * from an answer of the service and then asks for its title, so the reading of the channel is
 * covered too.
 */
import { expect, test } from 'vitest'
import type { ChatData } from '../../platform/chatService'
import { ChatChannel } from './ChatChannel'
import { getChatTitle } from './chatTitles'

/**
 * She is the author wherever `created_by` is set, and the only member of every chat. Reader 7
 * therefore finds nobody else in a direct chat and gets its name, `Chat`, while reader 1 gets
 * hers.
 */
const anna = { id: '7', name: 'Anna Lund' }
/**
 * Names no kind of space, so the author reads the brand alone. The case that adds a community
 * names the sender even to her.
 */
const brand = { brand_name: 'Oak', created_by: anna }

const cases: [type: string, data: Partial<ChatData>, reader: string, title: string[]][] = [
  ['space_admins', { space_name: 'Oak Café', created_by: anna }, '1', ['Administration “Oak Café”']],
  [
    'space_admins',
    { space_name: 'Oak Café', created_by: anna },
    'moderator',
    ['Administration “Oak Café”', 'and Anna Lund'],
  ],
  ['space_admins', { created_by: anna }, 'moderator', []],
  ['brand_ambassador_request', brand, '7', ['Brand Oak']],
  ['brand_ambassador_request', brand, '1', ['Brand Oak', 'from Anna Lund']],
  [
    'brand_ambassador_request',
    { ...brand, request_space_type: 'community', request_space_name: 'Runners' },
    '7',
    ['Brand Oak', 'from Runners'],
  ],
  [
    'brand_request',
    { created_by: anna, created_at: '2026-05-04T12:00:00Z' },
    '7',
    ['Application from 4 May, 2026'],
  ],
  [
    'brand_request',
    { created_by: anna, created_at: '2026-05-04T12:00:00Z' },
    'support',
    ['Application from Anna Lund'],
  ],
  ['direct', { name: 'Chat' }, '1', ['Anna Lund']],
  ['direct', { name: 'Chat' }, '7', ['Chat']],
  ['membership', { name: 'Runners', created_by: anna }, '7', ['Runners']],
  ['membership', { name: 'Runners', created_by: anna }, '1', ['Runners', 'From Anna Lund']],
]

test.each(cases)('a chat of the kind %s with %o is called for %s', (type, data, userId, title) => {
  // The reader's id also chooses the role: `moderator` reaches the title through the channel's
  // membership, `support` through the second argument of `getChatTitle`.
  const channel = new ChatChannel({ id: 'c', type })
  channel.setFromApi(
    {
      channel: { id: 'c', ...data },
      members: [{ user: anna }],
      membership: { is_moderator: userId === 'moderator' },
    },
    userId,
  )
  expect(getChatTitle(channel, { userId, isSupport: userId === 'support' })).toEqual(title)
})
