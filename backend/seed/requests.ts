/*
 * Finds the parties for one brand request, one ambassador request and one administrators' channel.
 * Each list holds a single record, or stays empty when somebody or something it needs is missing.
 * No chance is involved, so the result follows from the order of users, spaces and brands alone.
 */
import type { State } from '../state.ts'
import type { Townsfolk } from './Townsfolk.ts'

type Requests = Pick<State, 'brand_requests' | 'ambassador_requests' | 'admins_channels'>

/** One open request of each kind, between the first two accounts wherever two are needed. */
export const ask = ({ users: [owner, member], spaces, brands }: Townsfolk): Requests => {
  // Covers both a missing list of brands and an empty one.
  const founding = spaces.find(({ type, brand_ids }) => type === 'community' && !brand_ids?.length)
  const ownersPlace = spaces.find(({ type, user_id }) => type === 'community' && user_id === owner?.id)
  const [brand] = brands
  // Ids are counted within each list, which is why two requests can both be '1'. The ambassador's
  // channel joins the ids of brand and profile, so both have to exist before the record is made.
  return {
    brand_requests: founding
      ? [{ id: '1', space_id: founding.id, status: 'new', getstream_chat_id: 'brand-1' }]
      : [],
    ambassador_requests:
      brand && member?.profile_space_id
        ? [
            {
              id: '1',
              brand_id: brand.id,
              space_id: member.profile_space_id,
              status: 'new',
              getstream_chat_id: `${brand.id}-${member.profile_space_id}`,
            },
          ]
        : [],
    admins_channels:
      ownersPlace && member
        ? [{ id: 'admins-1', space_id: ownersPlace.id, user_id: member.id, frozen: false }]
        : [],
  }
}
