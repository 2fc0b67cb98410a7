/*
 * Feeds spoilt records to `Post` and garbled texts to `time`, to fix which members survive and
 * when the whole value is given up.
 */
import { expect, test } from 'vitest'
import { Post } from './feed'
import { time } from './shape'

test('a record with missing and strange members is one that screens can read', () => {
  const post = {
    id: 7,
    description: null,
    inserted_at: 1_900_000_000_000,
    data: { date: '2030-01-01T10:00:00Z', type: ['posts'] },
    attachments: [null, { id: 8, width: '640', height: 'tall', mime_type: 'video/mp4' }, { width: 1 }],
    space: { name: 'Nowhere' },
    type: 'advert',
    likes_count: '12',
    secret: 'x',
    original_post: { id: '9', inserted_at: 1e99, mentions: {} },
  }
  // The null attachment and the one without an id are gone, while "tall" costs only a height. The
  // moment 1e99 lies beyond what a Date can hold. `secret` would fail the comparison if it got
  // through.
  expect(Post(post)).toEqual({
    id: '7',
    inserted_at: '2030-03-17T17:46:40.000Z',
    data: { date: '2030-01-01T10:00:00Z' },
    attachments: [{ id: '8', width: 640, mime_type: 'video/mp4' }],
    likes_count: 12,
    original_post: { id: '9' },
  })
  expect([Post({ id: '' }), Post('7'), Post(null)]).toEqual([undefined, undefined, undefined])
})

// An engine that counts on turns 31 February 2024 into 2 March, which no longer matches the
// written day; one that refuses it gives null, which does not match either.
test.each(['2024-99-99', '2024-02-31T12:00:00Z', 'no date 1', ''])('%j is no date', garbled => {
  expect(time(garbled)).toBeUndefined()
})
