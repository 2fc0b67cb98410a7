/*
 * Works out members, followers, requests and administrators' channels together, in one object that
 * its steps fill in turn. Order matters: the town's own memberships go in first, then a random
 * crowd for each community, and only then the people who wait, since they are chosen among those
 * not in the place yet. The first two users play fixed parts, as the owner who answers and the
 * member who asks.
 */
import type { Space, State, User } from '../state.ts'
import type { Chance } from './chance.ts'
import type { Townsfolk } from './spaces.ts'

type Relations = Pick<
  State,
  'memberships' | 'follows' | 'favorites' | 'brand_requests' | 'ambassador_requests' | 'admins_channels'
>

/** How popular a place is: a few draw most people. */
const pull = (at: number) => 1 / (1 + (at % 17) / 3)

/** Who belongs to which place and follows whom. */
export const relate = (chance: Chance, { users, spaces, memberships, brands }: Townsfolk): Relations => {
  // Only verified users who are neither banned nor support staff join places or wait for an
  // answer.
  const residents = users.filter(
    ({ verified, is_banned, is_support }) => verified && !is_banned && !is_support,
  )
  const profiles = spaces.filter(({ type }) => type === 'self_employed')
  const places = spaces.filter(({ type }) => type === 'community')
  const relations: Relations = {
    ...{ memberships: [...memberships], follows: [], favorites: [] },
    ...{ brand_requests: [], ambassador_requests: [], admins_channels: [] },
  }

  const join = (space: Space, user: User, at: number, more: Partial<State['memberships'][number]> = {}) => {
    // The first entry for a person in a place stays. Somebody whom the town already made a member
    // keeps that role and status when the crowd draws them again.
    if (relations.memberships.some(known => known.space_id === space.id && known.user_id === user.id)) return
    const id = `${space.id}${String(at + 1).padStart(3, '0')}`
    relations.memberships.push({
      ...{ id, space_id: space.id, user_id: user.id, role: 'member', status: 'accepted' },
      getstream_chat_id: `membership-${id}`,
      ...more,
    })
  }
  places.forEach((space, at) => {
    const crowd = chance.some(residents, Math.ceil(pull(at) * chance.between(8, 30)))
    crowd.forEach((user, place) => {
      // The test for place being truthy keeps the first of the crowd from becoming an
      // administrator, since 0 % 9 is 0. The tenth and the nineteenth person do become one.
      join(space, user, place, { role: place && place % 9 === 0 ? 'admin' : 'member' })
    })
  })
  spaces.forEach((space, at) => {
    for (const follower of chance.some(profiles, Math.floor(pull(at) * chance.between(3, 36))))
      if (follower !== space) relations.follows.push({ space_id: space.id, follower_space_id: follower.id })
  })

  const [owner, member] = users
  const ownPlaces = places.filter(({ user_id }) => user_id === owner?.id)
  // Some people wait for the owner's answer.
  ownPlaces.slice(0, 2).forEach((space, place) => {
    // Leaves out the second account and whoever is in the place by now; join would skip the latter
    // silently, and fewer than three people would wait.
    const strangers = residents.filter(
      ({ id }) =>
        id !== member?.id &&
        !relations.memberships.some(known => known.space_id === space.id && known.user_id === id),
    )
    chance.some(strangers, 3).forEach((user, at) => {
      // Starts at 900 to stay clear of the crowd's numbers, which begin at 1. The first place gets
      // 901 to 903 and the second 911 to 913.
      join(space, user, 900 + place * 10 + at, { status: 'processing' })
    })
  })
  const [ownBrand, otherBrand] = brands
  const [asking] = places.filter(({ brand_ids, user_id }) => !brand_ids?.length && user_id !== owner?.id)
  if (asking) {
    relations.brand_requests.push({
      id: '1',
      space_id: asking.id,
      status: 'new',
      getstream_chat_id: 'brand-1',
    })
    const [first, second] = [member?.profile_space_id ?? '', owner?.profile_space_id ?? '']
    // Pairs the brands crosswise with the two accounts: the member's profile applies to the first
    // brand, the owner's to the second. A brand that doesn't exist yields no request.
    relations.ambassador_requests.push(
      ...[ownBrand, otherBrand].flatMap((brand, at) => {
        const space_id = at ? second : first
        const getstream_chat_id = `${brand?.id}-${space_id}`
        return brand
          ? [{ id: String(at + 1), brand_id: brand.id, space_id, status: 'new' as const, getstream_chat_id }]
          : []
      }),
    )
  }
  const [first] = ownPlaces
  if (first && member)
    relations.admins_channels.push({ id: 'admins-1', space_id: first.id, user_id: member.id, frozen: false })
  return relations
}
