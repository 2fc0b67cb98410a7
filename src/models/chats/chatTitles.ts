import type { ChatData, ChatMember } from '../../platform/chatService'
import { strings } from '../../translations'
import { quoted } from '../../translations/quoted'
import { followedBy, withAnd } from '../../translations/withMark'
import { dateToString } from '../../utils/dates'
import type { ChatChannel } from './ChatChannel'
import { GetStreamChannelType } from './chatKinds'

type Title = string | string[]

/** The other one of two people. */
const getDirectChatTitle = (members: readonly ChatMember[], userId: string): string =>
  members.find(({ user }) => user && user.id !== userId)?.user?.name ?? ''

/** The side that decides also reads who has written. */
const getSpaceAdministrationChatTitles = (
  { space_name, created_by }: Partial<ChatData>,
  isModerator = false,
): Title => {
  if (!space_name) return []
  const space = followedBy(strings('common.administration'), quoted(space_name))
  return isModerator && created_by?.name ? [space, withAnd(created_by.name)] : space
}

/** Whoever has asked for himself knows from whom the request is. */
const getAmbassadorChatTitle = (data: Partial<ChatData>, isAuthor = false): string => {
  const { brand_name = '', request_space_type, request_space_name, created_by } = data
  const brand = `${strings('common.brand')} ${brand_name}`
  const isCommunity = request_space_type === 'community'
  if (isAuthor && !isCommunity) return brand
  const sender = isCommunity ? request_space_name : created_by?.name
  return sender ? `${brand}\n${strings('membership_chats.from').toLowerCase()} ${sender}` : brand
}

/** Support reads who asks, and whoever has asked reads when. */
const getBrandRequestTitle = ({ created_by, created_at }: Partial<ChatData>, isSupport = false): string =>
  [strings('common.request.from'), isSupport ? created_by?.name : created_at && dateToString(created_at)]
    .filter(Boolean)
    .join(' ')

interface Reader {
  userId: string
  isSupport: boolean
}

/** What a chat is called in a list and above its messages; each text is a line of its own. */
export const getChatTitle = (channel: ChatChannel, { userId, isSupport }: Reader): string[] => {
  const { type, data, members, isModerator } = channel
  const { name = '', created_by } = data
  const isAuthor = created_by?.id === userId
  switch (type) {
    case GetStreamChannelType.SpaceAdministration:
      return [getSpaceAdministrationChatTitles(data, isModerator)].flat()
    case GetStreamChannelType.BrandAmbassadorRequest:
      return getAmbassadorChatTitle(data, isAuthor).split('\n')
    case GetStreamChannelType.BrandRequest:
      return [getBrandRequestTitle(data, isSupport)]
    case GetStreamChannelType.Direct:
      return [getDirectChatTitle(members, userId) || name]
    default:
      return isAuthor || !created_by?.name
        ? [name]
        : [name, `${strings('membership_chats.from')} ${created_by.name}`]
  }
}
