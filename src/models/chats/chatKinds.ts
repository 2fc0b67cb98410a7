import type { ValueOf } from '../../utils/ValueOf'

/** The kinds of chats, as the chat service and the backend know them. */
export const GetStreamChannelType = {
  /** The main conversation of a space, and one between two users: both live in the web chat. */
  MainSpace: 'main_space',
  Direct: 'direct',
  /** Requests: to join a space, to found a brand, to represent one, and a letter to the administrators. */
  Membership: 'membership',
  BrandRequest: 'brand_request',
  BrandAmbassadorRequest: 'brand_ambassador_request',
  SpaceAdministration: 'space_admins',
} as const
export type GetStreamChannelType = ValueOf<typeof GetStreamChannelType>

const { MainSpace, Direct, Membership, BrandRequest, BrandAmbassadorRequest, SpaceAdministration } =
  GetStreamChannelType

/** The tabs of the lists of chats, and the kinds that each of them shows. */
export const ChannelFilterTypes = {
  All: [MainSpace, Direct],
  Profile: [Direct],
  Space: [MainSpace],
  Membership: [Membership],
  SpaceAdministration: [SpaceAdministration],
  BrandRequests: [BrandRequest, BrandAmbassadorRequest],
  NewBrandRequests: [BrandRequest],
  AmbassadorBrandRequests: [BrandAmbassadorRequest],
} as const satisfies Record<string, readonly GetStreamChannelType[]>
export type ChannelFilter = keyof typeof ChannelFilterTypes

/** Chats of others appear once something is written in them. */
const FIRST_GETSTREAM_MESSAGE_DATE = '2021-01-01T00:00:00.000Z'

interface ChatsFilter {
  filter: ChannelFilter
  isArchive: boolean
  /** Taken as it was typed. */
  search: string
}

const constructSearchFilter = (text: string): object =>
  text
    ? {
        $and: [
          {
            $or: [
              { name: { $autocomplete: text } },
              { 'member.user.name': { $autocomplete: text } },
              { brand_name: { $eq: text } },
              { request_space_name: { $eq: text } },
            ],
          },
        ],
      }
    : {}

/** The question to the chat service for what a list shows. */
export const constructFilters = ({ filter, isArchive, search }: ChatsFilter, ownId: string): object => {
  const kinds: readonly GetStreamChannelType[] = ChannelFilterTypes[filter]
  return {
    ...constructSearchFilter(search),
    type: { $in: kinds },
    frozen: isArchive,
    members: { $in: [ownId] },
    ...(!kinds.includes(Membership) && {
      $or: [
        { created_by_id: { $eq: ownId } },
        { created_by_id: { $ne: ownId }, last_message_at: { $gt: FIRST_GETSTREAM_MESSAGE_DATE } },
      ],
    }),
  }
}
