import type * as Wire from '../../src/api/records/index.ts'
import type { State, User } from '../state.ts'

/** The interests that a user has chosen, in their groups. */
const chosenInterests = ({ interest_groups }: State, { interest_ids }: User): Wire.InterestGroup[] =>
  interest_groups
    .map(group => ({ ...group, interests: group.interests?.filter(({ id }) => interest_ids.includes(id)) }))
    .filter(({ interests }) => interests?.length)

/** A user as the user himself sees it. */
export const profileOf = (state: State, user: User): Wire.Profile => {
  const { interest_ids, identities, is_banned, deleted, ...profile } = user
  return { ...profile, interest_groups: chosenInterests(state, user) }
}
