/*
 * Pins down how a space takes in server records, writes them out again and derives the user's
 * rights from them. Most cases begin with one full record and vary it, because a missing field and
 * a field with an empty or false value mean different things. Rights and distance also depend on
 * the profile and position in the application model, which is why that is set up first. The last
 * test covers the list behind the follow picker.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Wire } from '../../api/ServerTypes'
import { startApplication } from '../../core/applicationForTests'
import { avatarDummyColors } from '../../utils/avatarDummies'
import { FollowedByViewerList } from './parts/FollowedByViewerList'
import { Space } from './Space'

let model: ReturnType<typeof startApplication>['model']
// Spaces read the profile and the user's position from the running application, so each test
// starts one before it creates a space.
beforeEach(() => {
  model = startApplication().model
})

const full: Wire.Space = {
  id: '7',
  name: 'Harbour bakery',
  description: 'Bread',
  type: 'community',
  address: 'Quay 1',
  access_type: 'verified',
  cover: 'cover.jpg',
  avatar: 'avatar.jpg',
  lat: 60.1,
  lng: 24.9,
  distance: 1200,
  profession: 'Baker',
  favorites_count: 3,
  brands: [{ id: 'b1', short_name: 'Crust', logo: 'logo.png', space_id: '9' }],
  categories: [
    { id: 'c1', name: 'Food', primary: true },
    { id: 'c2', name: 'NFT', primary: false },
  ],
  is_banned: true,
  enabled: true,
  enabled_until: '2030-01-01T00:00:00Z',
  website: 'example.com',
  user_id: '1',
  alias: 'bakery',
  is_public: true,
  is_favorite: true,
  membership: { id: 'm1', role: 'admin', status: 'accepted' },
  members_count: 12,
  tabs: [
    { id: 't1', type: 'contacts', visible: false, is_visible: true, data: { phone: { number: '+1' } } },
    { id: 't2', type: 'posts', visible: false },
  ],
  getstream_chat_id: 'chat',
  deleted: false,
}

test('a full record takes away what it says is gone', () => {
  const space = new Space(full)
  const { brands, categories, tabs } = space
  // Taken before the second record arrives, to compare with what the list holds afterwards.
  const kept = categories.get('c1')
  // False values and empty lists are sent on purpose: leaving the fields out would keep the old
  // values.
  space.setFromApi({
    ...full,
    enabled: false,
    is_banned: false,
    is_public: false,
    is_favorite: false,
    categories: [{ id: 'c1', name: 'Food', primary: false }],
    brands: [],
    tabs: [],
  })
  expect(space).toMatchObject({
    enabled: false,
    isBanned: false,
    isPublic: false,
    isSpacePublic: false,
    isFavorite: false,
  })
  expect(categories.list).toEqual([kept])
  // The only category left has lost its primary mark, and no other may take its place.
  expect(categories.primary).toBeUndefined()
  expect([brands.ids, tabs.ids]).toEqual([[], []])
})

test('a short record changes what lists show, and leaves alone what only a full one brings', () => {
  const space = new Space(full)
  // No access, membership, members count or tabs here, so those must survive from the full record.
  space.setFromApi({ id: '7', name: 'Bakery', favorites_count: 0, lat: 61, lng: 25 })
  // Not all missing fields are treated alike: a missing avatar empties the old one, while a
  // missing profession stays.
  expect(space).toMatchObject({ name: 'Bakery', favoritesCount: 0, avatar: '', profession: 'Baker' })
  expect(space.location.serialize()).toEqual({ latitude: 61, longitude: 25 })
  expect(space).toMatchObject({ alias: 'bakery', enabled: true, isFavorite: true, membersCount: 12 })
  expect([space.membership.role, space.tabs.ids]).toEqual(['admin', ['t1', 't2']])
})

test('what a space writes, another one reads', () => {
  const written = new Space(full).serialize()
  // Compares two written records, so a field that is lost or altered on the way back in shows up
  // here.
  expect(new Space(written).serialize()).toEqual(written)
  // The first tab came with visible false and is_visible true, and both are written as true:
  // is_visible wins. The empty object makes no demand on the second tab.
  expect(written).toMatchObject({ ...full, tabs: [{ visible: true, is_visible: true }, {}] })
})

test('a place on the equator is no place', () => {
  const space = new Space({ ...full, lat: 0 })
  // The user's position is known, so the 1200 metres can only come from the distance the server
  // sent: the space itself has no usable location to measure from.
  model.geoPosition.setPosition({ latitude: 60, longitude: 24 })
  expect([space.location.defined, space.location.serialize(), space.distance]).toEqual([
    false,
    undefined,
    1200,
  ])
  // Without a valid latitude the longitude must not be sent either, though the record had 24.9.
  expect(space.export()).not.toHaveProperty('lng')
})

test('a space without a picture wears one placeholder everywhere', () => {
  const space = new Space({ id: '7' })
  const { avatarDummyVariant } = space
  // A variant that was never set would look up -1, find no colours and fail the check.
  expect(avatarDummyColors[avatarDummyVariant ?? -1]).toBeDefined()
  // A picture comes and goes again; the placeholder from before must return. A new space with the
  // same id must get it too, since it follows from the id.
  space.setFromApi(full)
  space.setFromApi({ id: '7' })
  expect([space.avatarDummyVariant, new Space({ id: '7' }).avatarDummyVariant]).toEqual([
    avatarDummyVariant,
    avatarDummyVariant,
  ])
  // With a picture from the start no placeholder is chosen.
  expect(new Space(full).avatarDummyVariant).toBeUndefined()
})

/**
 * The order matters: the test filters this list and compares arrays, so the expected rights below
 * must be named in the same order.
 */
const rights = ['isOwnSpace', 'isOwner', 'hasAdminRules', 'isMember', 'isGuest'] as const
const me = { id: '1', profile_space_id: '5' }
const person = { id: '5', type: 'self_employed' } as const
const withMembership = (
  role?: 'owner' | 'admin' | 'member',
  status?: 'accepted' | 'processing' | 'rejected',
) => ({
  id: '7',
  membership: { id: 'm', role, status },
})
// Each row names the complete set of rights, so one too many fails as well. The founder has user
// id 1 like the profile, but the role of member outweighs that. A request in progress gives no
// right at all, not even that of a guest, while a refused one makes a guest again.
test.each<[string, Wire.Profile | undefined, Wire.Space, (typeof rights)[number][]]>([
  ['a signed-out viewer of a record without owner', undefined, { id: '7' }, ['isGuest']],
  ['a signed-out viewer of a person', undefined, { id: '', type: 'self_employed' }, ['isGuest']],
  ['the user on their own page', me, { ...person, user_id: '1' }, ['isOwnSpace', 'isOwner', 'hasAdminRules']],
  ['a business under the id of the own page', me, { ...person, type: 'community' }, ['isGuest']],
  ['an owner', me, withMembership('owner', 'accepted'), ['isOwner', 'hasAdminRules']],
  ['an administrator', me, withMembership('admin', 'accepted'), ['hasAdminRules']],
  [
    'a founder who became a member',
    me,
    { ...withMembership('member', 'accepted'), user_id: '1' },
    ['isMember'],
  ],
  ['somebody who waits for an answer', me, withMembership('member', 'processing'), []],
  ['somebody who was refused', me, withMembership('member', 'rejected'), ['isGuest']],
])('%s has exactly these rights', (_who, profile, record, expected) => {
  // The profile is set before the rights are read, as ownership compares its ids with those of the
  // space; undefined stands for nobody signed in.
  model.profile.setFromApi(profile)
  const space = new Space(record)
  expect(rights.filter(right => space[right])).toEqual(expected)
})

test('the follow picker sends the change from what the server knows', () => {
  const followers = new FollowedByViewerList([{ id: 'a' }, { id: 'b' }])
  // Adding an id that is already chosen takes it out again, so the same call serves for both
  // directions.
  const toggle = (...ids: string[]) => ids.forEach(id => void followers.addFromApi({ id }))
  // Starting from a and b: a is taken out, c is added, and d and b are toggled twice and end where
  // they began. Only c and a are left to send.
  toggle('a', 'c', 'd', 'd', 'b', 'b')
  expect(followers.list4Subscribe).toEqual(['c'])
  expect(followers.list4Unsubscribe).toEqual([{ id: 'a' }])
  // Once cleared, there is nothing left to send in either direction.
  followers.clearExportIds()
  expect(followers.list4Subscribe).toEqual([])
  expect(followers.list4Unsubscribe).toEqual([])
})
