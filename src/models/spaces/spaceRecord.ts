import type { Wire } from '../../api/ServerTypes'
import { FollowedByViewerList } from './parts/FollowedByViewerList'
import type { Space } from './Space'

/** How a member of a space stands in the server's records. */
interface Member {
  name: keyof Wire.Space
  /** A record that says nothing of it leaves it as it is. */
  stays?: true
  /** Otherwise it becomes this. */
  absent?: unknown
}
type Members = { [Field in keyof Space]?: Member }

const text = (name: Member['name']): Member => ({ name, absent: '' })
const flag = (name: Member['name']): Member => ({ name, absent: false })
const kind = (name: Member['name']): Member => ({ name })
const staying = (name: Member['name']): Member => ({ name, stays: true })

/** What every record brings, also the short ones of lists. */
const always: Members = {
  id: staying('id'),
  name: text('name'),
  description: text('description'),
  type: kind('type'),
  address: text('address'),
  accessType: kind('access_type'),
  cover: text('cover'),
  avatar: text('avatar'),
  status: text('status'),
  receivedDistance: staying('distance'),
  profession: staying('profession'),
  followsCount: staying('follows_count'),
  favoritesCount: staying('favorites_count'),
  followersCount: staying('followers_count'),
}

/** What only full records bring. */
const inFull: Members = {
  isBanned: flag('is_banned'),
  enabled: flag('enabled'),
  enabledUntil: staying('enabled_until'),
  website: text('website'),
  userId: text('user_id'),
  alias: text('alias'),
  profession: text('profession'),
  isFavorite: staying('is_favorite'),
  isPublic: flag('is_public'),
  isSpacePublic: staying('is_public'),
  getStreamChatId: staying('getstream_chat_id'),
  brandAmbassadorRequest: staying('brand_ambassador_request'),
  adminsChannel: staying('admins_channel'),
  deleted: flag('deleted'),
}

/** What the user can change. */
const changeable = [
  'name',
  'type',
  'description',
  'profession',
  'address',
  'accessType',
  'cover',
  'avatar',
  'website',
  'enabled',
  'enabledUntil',
  'isPublic',
  'alias',
] as const

const saved = ['id', 'name', 'type', 'description', 'address', 'accessType', 'cover', 'avatar'] as const

const entries = (members: Members) => Object.entries(members) as [keyof Space, Member][]
const alwaysEntries = entries(always)
const inFullEntries = entries(inFull)
const nameOf = new Map([...alwaysEntries, ...inFullEntries].map(([field, { name }]) => [field, name]))

/** An empty text says nothing. */
const readMembers = (
  space: Space,
  record: Wire.Space,
  members: typeof alwaysEntries,
  isShort = false,
): void => {
  const values: Record<string, unknown> = {}
  for (const [field, { name, stays, absent }] of members) {
    const value = record[name]
    if (value !== undefined && value !== '') values[field] = value
    else if (!stays && !isShort) values[field] = absent
  }
  Object.assign(space, values)
}

const writeMembers = (space: Space, fields: Iterable<keyof Space>): Record<string, unknown> => {
  const record: Record<string, unknown> = {}
  for (const field of fields) record[nameOf.get(field) ?? field] = space[field]
  return record
}

/**
 * Only full records say who may see the space. The short ones of lists leave alone what an earlier full one brought.
 */
export const readSpace = (space: Space, record: Wire.Space): void => {
  readMembers(space, record, alwaysEntries)
  space.setLocation({ latitude: record.lat ?? 0, longitude: record.lng ?? 0 })
  if (record.brands) space.brands.syncFromApi(record.brands)
  if (record.categories) space.categories.syncFromApi(record.categories)
  readMembers(space, record, inFullEntries, record.is_public === undefined)
  space.membership.setFromApi(record.membership)
  space.membersCount = record.members_count || space.membersCount
  space.setTabs(record.tabs)
  const { followed_by_viewer: followers } = record
  if (!followers) return
  if (space.followedByViewer) space.followedByViewer.setSaved(followers)
  else space.followedByViewer = new FollowedByViewerList(followers)
}

export type WrittenSpace = Wire.Space & { members: Wire.SpaceMembership[] }

/** The form in which the server sends it. */
export const writeSpace = (space: Space): WrittenSpace => ({
  ...(writeMembers(space, nameOf.keys()) as Wire.Space),
  lat: space.lat,
  lng: space.lng,
  distance: space.distance,
  brands: space.brands.serialize(),
  categories: space.categories.serialize(),
  membership: space.membership.serialize(),
  members: space.members.serialize(),
  members_count: space.membersCount,
  tabs: space.tabs.serialize(),
})

/** The form in which changes are sent. */
export const writeChanges = (space: Space): Wire.Space4Export => ({
  ...writeMembers(space, changeable),
  tabs: space.tabs.serialize(),
  categories: space.categories.serialize(),
  ...(space.location.defined && { lat: space.location.latitude, lng: space.location.longitude }),
})

/** The form in which the device keeps it: enough for a card and the head of its page. */
export const writeSaved = (space: Space): Wire.Space => ({
  ...(writeMembers(space, saved) as Wire.Space),
  brands: [],
  distance: 0,
  lat: space.lat,
  lng: space.lng,
  profession: space.profession,
})
