import { User4Lists } from './account.ts'
import {
  AmbassadorRequestStatus,
  SpaceAccessType,
  type SpaceGroupType,
  SpaceMembershipRole,
  SpaceMembershipStatus,
  SpaceType,
  TabType,
} from './enumerations.ts'
import { anything, entity, flag, list, number, type Of, oneOf, record, text, time } from './shape.ts'

export const Category = entity({ name: text, primary: flag })
export type Category = Of<typeof Category>

/** `space` comes with the brand catalogue, `space_id` with the brands of a space. */
export const Brand = entity({
  short_name: text,
  logo: text,
  space_id: text,
  space: entity({ name: text, avatar: text }),
})
export type Brand = Of<typeof Brand>

export const Tab = entity({
  type: oneOf(TabType),
  visible: flag,
  is_visible: flag,
  space_id: text,
  data: anything,
})
export type Tab = Of<typeof Tab>

const DayHours = record({ from: text, to: text })

/** Opening hours, as their tab keeps them. */
export const TabWorkscheduleData = record({
  mon: DayHours,
  tue: DayHours,
  wed: DayHours,
  thu: DayHours,
  fri: DayHours,
  sat: DayHours,
  sun: DayHours,
})

/** How a space is reached, as its tab keeps it. */
export const TabContactsData = record({
  email: text,
  website: text,
  site: text,
  phone: record({ country_code: text, number: text }),
  location: record({
    value: text,
    lat: number,
    lng: number,
    latitudeDelta: number,
    longitudeDelta: number,
    zoomLevel: number,
  }),
})
export type TabContactsData = Of<typeof TabContactsData>

export const SpaceMembership = entity({
  role: oneOf(SpaceMembershipRole),
  status: oneOf(SpaceMembershipStatus),
  user: User4Lists,
  getstream_chat_id: text,
})
export type SpaceMembership = Of<typeof SpaceMembership>

/** A request to join one of the user's spaces. */
export const SpaceJoinRequest = entity({
  role: oneOf(SpaceMembershipRole),
  status: oneOf(SpaceMembershipStatus),
  user: User4Lists,
  getstream_chat_id: text,
  space: entity({ name: text, avatar: text }),
})
export type SpaceJoinRequest = Of<typeof SpaceJoinRequest>

const shortMembers = {
  name: text,
  description: text,
  type: oneOf(SpaceType),
  address: text,
  access_type: oneOf(SpaceAccessType),
  cover: text,
  avatar: text,
  status: text,
  lat: number,
  lng: number,
  distance: number,
  profession: text,
  follows_count: number,
  favorites_count: number,
  followers_count: number,
  brands: list(Brand),
  categories: list(Category),
}

/** What lists bring of a space. */
export const SpaceShort = entity(shortMembers)
export type SpaceShort = Of<typeof SpaceShort>

/** A space as its own page needs it; lists that bring less leave the further members out. */
export const Space = entity({
  ...shortMembers,
  is_banned: flag,
  enabled: flag,
  enabled_until: time,
  website: text,
  user_id: text,
  alias: text,
  is_public: flag,
  is_favorite: flag,
  membership: SpaceMembership,
  members_count: number,
  brand_ambassador_request: record({ status: oneOf(AmbassadorRequestStatus) }),
  followed_by_viewer: list(entity({})),
  tabs: list(Tab),
  getstream_chat_id: text,
  admins_channel: record({ frozen: flag, getstream_channel_id: text }),
  deleted: flag,
})
export type Space = Of<typeof Space>

/** What forms send of a space. Its pictures may lie on the device or on the web; either is uploaded. */
export interface Space4Export {
  name?: string
  type?: SpaceType
  address?: string
  access_type?: SpaceAccessType
  enabled?: boolean
  enabled_until?: string
  is_public?: boolean
  alias?: string
  lat?: number
  lng?: number
  cover?: string
  avatar?: string
  profession?: string
  description?: string
  status?: string
  website?: string
  brandsIds?: string[]
  tabs?: { type?: TabType }[]
  categories?: { id: string; primary?: boolean }[]
}

export interface Tab4Export {
  type: TabType
  visible: boolean
  data?: unknown
}

export interface SpaceMembershipDecision {
  user_id: string
  status: SpaceMembershipStatus
  role?: SpaceMembershipRole
}

export interface SpacesRequestParams {
  type?: SpaceGroupType
  lat?: number
  lng?: number
  query?: string
  /** Ids with commas between them. */
  brand_ids?: string
  category_ids?: string
  radius?: number
  limit?: number
  after?: string
}

export const SpaceSubscriber = entity({
  avatar: text,
  name: text,
  profession: text,
  type: oneOf(SpaceType),
  categories: list(Category),
  is_banned: flag,
})
export type SpaceSubscriber = Of<typeof SpaceSubscriber>

/** The answer's page of a list that is read with a cursor. */
export const Page = record({ cursor: text })
export type Page = Of<typeof Page>
