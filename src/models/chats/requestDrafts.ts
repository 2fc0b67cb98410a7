import type { ChatChannel } from './ChatChannel'
import { GetStreamChannelType } from './chatKinds'

/** Under which id the form of each kind of request keeps what is written. */
export const requestDrafts = {
  letter: (spaceId = '') => `letter to ${spaceId}`,
  brand: (spaceId = '') => `brand of ${spaceId}`,
  ambassador: (brandId = '', spaceId = '') => `ambassador of ${brandId} for ${spaceId}`,
}

/** The same, for whoever has come to the chat of the request. */
export const requestDraftsOf = ({ type, id, data, messages }: ChatChannel): string[] => {
  const { space_id = '' } = data
  if (type === GetStreamChannelType.SpaceAdministration) return [requestDrafts.letter(space_id)]
  if (type === GetStreamChannelType.BrandRequest) return [requestDrafts.brand(space_id)]
  const ofBrand = requestDrafts.ambassador(id.slice(0, -space_id.length - 1), space_id)
  // A form in which the brand was chosen may be about another one, unless this chat still lacks its first message.
  return messages.length > 0 ? [ofBrand] : [ofBrand, requestDrafts.ambassador('', space_id)]
}
