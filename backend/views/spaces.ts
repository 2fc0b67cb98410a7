/*
 * Turns stored spaces into the records that the API answers with, and decides what a user may do
 * with them. Everything is looked up in the passed state and nothing is written to it. The short
 * form of a space is the base, and the full page spreads it and adds what depends on the viewer.
 * What counts as the viewer's own is worked out from accepted ownerships and the profile, and both
 * favourites and follows rest on it. The conversions do not filter: a deleted or hidden space is
 * converted like any other, so callers choose first.
 */
import type * as Wire from '../../src/api/records/index.ts'
import { find, type Membership, type Space, type State, type User } from '../state.ts'
import { distance, type Point } from '../town/geo.ts'
import { personOf } from './people.ts'

/**
 * A missing flag counts as false. A space that its owner has switched off is still present, since
 * `enabled` is not looked at here.
 */
export const isPresent = ({ deleted, is_banned }: Space) => !deleted && !is_banned

/** Visibility may be granted until a certain time only. */
const isEnabled = ({ enabled, enabled_until }: Space) =>
  Boolean(enabled && (!enabled_until || Date.parse(enabled_until) > Date.now()))

/** Lists and the map only offer what its owner shows. */
export const isShownOnMap = (space: Space) =>
  isPresent(space) && isEnabled(space) && Boolean(space.lat && space.lng)

/** The spaces in whose name a user acts: the own profile and what the user owns. */
export const ownSpaceIds = (state: State, user?: User): string[] =>
  user
    ? state.memberships
        .filter(
          ({ user_id, role, status }) => user_id === user.id && role === 'owner' && status === 'accepted',
        )
        .map(({ space_id }) => space_id)
        .concat(user.profile_space_id ?? [])
    : []

/**
 * Returns the membership whatever its status, so a caller that grants something has to check for
 * `accepted` itself, as `isAdmin` does.
 */
export const membershipIn = (state: State, spaceId: string, user?: User): Membership | undefined =>
  user && state.memberships.find(({ space_id, user_id }) => space_id === spaceId && user_id === user.id)

/** Owners and administrators decide for a space. */
export const isAdmin = (state: State, spaceId: string, user?: User): boolean => {
  // Without a user or a membership both values are undefined, and the answer is false.
  const { role, status } = membershipIn(state, spaceId, user) ?? {}
  return status === 'accepted' && (role === 'owner' || role === 'admin')
}

export const membershipOf = (state: State, membership: Membership): Wire.SpaceMembership => {
  // Both ids are taken out and the user's comes back as a person. Any other field of the stored
  // membership is passed on, so a field added there also reaches the client.
  const { space_id, user_id, ...rest } = membership
  return { ...rest, user: personOf(state, user_id) }
}

const categoriesOf = (state: State, { categories = [] }: Space): Wire.Category[] =>
  categories.flatMap(({ id, primary = false }) => {
    // An id without a stored category is left out rather than sent half empty; the others keep
    // their order.
    const category = find(state, 'categories', id)
    return category ? [{ id, name: category.name, primary }] : []
  })

const brandsOf = (state: State, { brand_ids = [] }: Space): Wire.Brand[] =>
  brand_ids.flatMap(id => {
    // An unknown brand is skipped in the same way, so the result may be shorter than `brand_ids`.
    const brand = find(state, 'brands', id)
    return brand ? [{ id, short_name: brand.short_name, logo: brand.logo, space_id: brand.space_id }] : []
  })

/** A space as lists show it. */
export const shortSpaceOf = (state: State, space: Space, from?: Point): Wire.SpaceShort => {
  const { id, name, description, type, address, access_type, cover, avatar, status, lat, lng, profession } =
    space
  // The two counts of follows look in opposite directions: when space 7 follows space 9,
  // `follows_count` of 7 and `followers_count` of 9 each grow by one. The distance is rounded, and
  // undefined without a starting point or coordinates.
  return {
    id,
    name,
    description,
    type,
    address,
    access_type,
    cover,
    avatar,
    status,
    lat,
    lng,
    profession,
    distance: from && lat && lng ? Math.round(distance(from, { lat, lng })) : undefined,
    follows_count: state.follows.filter(({ follower_space_id }) => follower_space_id === id).length,
    favorites_count: state.favorites.filter(({ space_id }) => space_id === id).length,
    followers_count: state.follows.filter(({ space_id }) => space_id === id).length,
    brands: brandsOf(state, space),
    categories: categoriesOf(state, space),
  }
}

/**
 * Gives the follows themselves and not just a yes or no, because `spaceOf` also needs to know
 * which of the spaces follow.
 */
const isFollowedBy = (state: State, space: Space, spaceIds: string[]) =>
  state.follows.filter(
    ({ space_id, follower_space_id }) => space_id === space.id && spaceIds.includes(follower_space_id),
  )

/** What a user keeps at hand: the spaces marked as favourites and those that the own spaces follow. */
export const isFavorite = (state: State, space: Space, user: User): boolean =>
  state.favorites.some(({ space_id, user_id }) => space_id === space.id && user_id === user.id) ||
  isFollowedBy(state, space, ownSpaceIds(state, user)).length > 0

/** A space as its own page shows it to that viewer. */
export const spaceOf = (state: State, space: Space, viewer?: User, from?: Point): Wire.Space => {
  const { id, website, user_id, alias, enabled_until, getstream_chat_id } = space
  // Empty without a viewer, which leaves the ambassador request undefined and `followed_by_viewer`
  // empty further down.
  const own = ownSpaceIds(state, viewer)
  const membership = membershipIn(state, id, viewer)
  const channel = state.admins_channels.find(
    ({ space_id, user_id }) => space_id === id && user_id === viewer?.id,
  )
  // The last match in stored order counts, so a later request hides an earlier one. It must name a
  // brand of this space and come from one of the viewer's own spaces.
  const request = state.ambassador_requests.findLast(
    ({ brand_id = '', space_id }) => space.brand_ids?.includes(brand_id) && own.includes(space_id),
  )
  // Flags that may be missing in the state go out as plain booleans. `members_count` takes
  // accepted memberships only, whereas `membership` shows the viewer's own in any status.
  return {
    ...shortSpaceOf(state, space, from),
    website,
    user_id,
    alias,
    enabled_until,
    getstream_chat_id,
    is_banned: Boolean(space.is_banned),
    deleted: Boolean(space.deleted),
    enabled: isEnabled(space),
    is_public: Boolean(space.is_public),
    is_favorite: Boolean(viewer && isFavorite(state, space, viewer)),
    membership: membership && membershipOf(state, membership),
    members_count: state.memberships.filter(
      ({ space_id, status }) => space_id === id && status === 'accepted',
    ).length,
    brand_ambassador_request: request && { status: request.status },
    followed_by_viewer: isFollowedBy(state, space, own).map(follow => ({ id: follow.follower_space_id })),
    tabs: state.tabs.filter(({ space_id }) => space_id === id),
    admins_channel: channel && { frozen: channel.frozen, getstream_channel_id: channel.id },
  }
}

export const subscriberOf = (state: State, space: Space): Wire.SpaceSubscriber => ({
  id: space.id,
  avatar: space.avatar,
  name: space.name,
  profession: space.profession,
  type: space.type,
  categories: categoriesOf(state, space),
  is_banned: Boolean(space.is_banned),
})
