/*
 * Feeds server records to single complaints and to the application's list of them. The tests
 * settle which subject a record is about, what a report hides from the lists of spaces, and which
 * decisions count as unread.
 */
import { expect, test } from 'vitest'
import type { Wire } from '../../api/ServerTypes'
import { failure, startApplication } from '../../core/applicationForTests'
import { Complaint } from './Complaint'

/**
 * The two types matter: the first makes a complaint one about a profile, the second one about a
 * space.
 */
const person = { id: 's1', name: 'Emma', type: 'self_employed' } as const
const place = { id: 's2', name: 'Bakery', type: 'community' } as const
const post = { id: 'p', author: 'Daniel', cover: 'p.jpg', data: { date: '2030-01-01T10:00:00Z' } }
const ad = { id: '17', name: 'Buns', cover: 'a.jpg' }

// Rows with two subjects fix the order of precedence: space before chat or post, post before ad.
// Missing parts give empty strings, and only contentType is undefined.
test.each<[Partial<Wire.Complaint>, Partial<Complaint>]>([
  [
    { space: person, post },
    { contentType: 'profile', complaintName: 'Emma', blockedTitle: '', cover: '' },
  ],
  [
    { space: place, chat: { name: 'Chat' } },
    { contentType: 'spaces', complaintName: 'Bakery', date: '' },
  ],
  [
    { post, ad },
    { contentType: 'posts', complaintName: 'Daniel', cover: 'p.jpg', date: post.data.date },
  ],
  [
    { ad },
    { contentType: 'ads', complaintName: 'Buns', cover: expect.stringMatching(/\/content\/file\/a\.jpg$/) },
  ],
  [{ ad: { id: '17' } }, { contentType: 'ads', complaintName: '', cover: '' }],
  [{ chat: { name: 'Chat' } }, { contentType: 'chat', complaintName: 'Chat', cover: '' }],
  [{}, { contentType: undefined, complaintName: '', blockedTitle: '', cover: '', date: '' }],
])('a complaint about %j', (record, expected) => {
  // A record with a space is added to the application's spaces, so one has to be running.
  startApplication()
  expect(new Complaint({ id: 'c', ...record })).toMatchObject(expected)
})

test('whatever the user reported is hidden at once, also when the moderators declined', () => {
  const { model } = startApplication()
  const { complaints, mySpacesList, topSpacesList } = model
  // The third space has an owner, so that it can be hidden by the user's id and not by its own.
  for (const list of [mySpacesList, topSpacesList])
    for (const record of [person, place, { id: 's3', user_id: 'u' }]) list.addFromApi(record)
  const seen = () => [mySpacesList, topSpacesList].map(({ list }) => list.map(({ id }) => id).join())
  // The user did not write this one: it is a decision about their own content and hides nothing.
  complaints.addFromApi({ id: '1', space: person, post, is_author: false, resolution: 'approved' })
  expect(seen()).toEqual(['s1,s2,s3', 's1,s2,s3'])
  complaints.addFromApi({ id: '2', space: person, post, ad, is_author: true, resolution: 'declined' })
  expect(seen()).toEqual(['s2,s3', 's2,s3'])
  // The post and the ad are blocked too, although contentType calls this complaint one about a
  // profile.
  expect([[...complaints.blockedPostIds], [...complaints.blockedAdIds]]).toEqual([['p'], ['17']])
  complaints.addFromApi({ id: '3', user: { id: 'u' }, is_author: true })
  expect(seen()).toEqual(['s2', 's2'])
  // The spaces come back without being added again, so they were only filtered out, not removed.
  complaints.clear()
  expect(seen()).toEqual(['s1,s2,s3', 's1,s2,s3'])
})

test('a decision counts until it was opened, and one that comes again keeps its place', () => {
  const { complaints } = startApplication().model
  const add = (id: string, record: Partial<Wire.Complaint>) => complaints.addFromApi({ id, ...record })
  const first = add('1', { resolution: 'new' })
  add('2', { resolution: 'approved' })
  add('3', { resolution: 'approved', is_viewed: true })
  add('4', { resolution: 'declined' })
  // Two are approved, but the third record was already viewed, which leaves one unread.
  expect([complaints.countUnread, complaints.approvedList.map(({ id }) => id)]).toEqual([1, ['2', '3']])
  // The same instance is updated, so whoever holds it sees the decision, and it stands before the
  // second as it did when first added.
  expect(add('1', { resolution: 'approved' })).toBe(first)
  expect([complaints.countUnread, complaints.approvedList.map(({ id }) => id)]).toEqual([2, ['1', '2', '3']])
  first.setViewed()
  expect(complaints.countUnread).toBe(1)
})

test('a decision that was read counts as read, though the answer to that got lost', async () => {
  // The first call fails, and a second one would succeed.
  const answers = [failure(), undefined]
  const { app, model } = startApplication({ setComplaintViewed: () => answers.shift() })
  model.complaints.addFromApi({ id: '1', space: place, is_author: false, resolution: 'approved' })
  expect(model.complaints.countUnread).toBe(1)
  await app.setComplaintViewed('1')
  expect(model.complaints.countUnread).toBe(0)
})
