/*
 * Gives two views of a user: the full profile for the user himself, and a short record for
 * everybody else. The profile starts from all stored fields and leaves some out, while the short
 * record names each field that it lets through.
 */
import type * as Wire from '../../src/api/records/index.ts'
import { find, type State, type User } from '../state.ts'

/** The interests that a user has chosen, in their groups. */
const chosenInterests = ({ interest_groups }: State, ids: string[]): Wire.InterestGroup[] =>
  interest_groups
    .map(group => ({ ...group, interests: group.interests?.filter(({ id }) => ids.includes(id)) }))
    .filter(({ interests }) => interests?.length)

/** A user as the user himself sees it. */
export const profileOf = (state: State, user: User): Wire.Profile => {
  // These names are read only to keep them out of "profile"; a new internal field of User goes out
  // to the client unless it is added here.
  const { interest_ids = [], identities, is_banned, deleted, lat, lng, ...profile } = user
  return { ...profile, interest_groups: chosenInterests(state, interest_ids) }
}

/** A user as others see it. */
export const personOf = (state: State, id: string): Wire.User4Lists => {
  // An unknown id becomes a deleted user without a name, so callers always get a record.
  const user: User = find(state, 'users', id) ?? { id, deleted: true }
  const space = find(state, 'spaces', user.profile_space_id)
  return {
    id,
    first_name: user.first_name,
    last_name: user.last_name,
    avatar: user.avatar,
    deleted: Boolean(user.deleted),
    is_banned: Boolean(user.is_banned),
    profile_space: space && {
      id: space.id,
      avatar: space.avatar,
      name: space.name,
      cover: space.cover,
      profession: space.profession,
      deleted: Boolean(space.deleted),
      is_banned: Boolean(space.is_banned),
    },
  }
}
