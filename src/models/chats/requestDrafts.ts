import type { ChatAddress, ChatData } from '../../platform/chatService'
import { GetStreamChannelType } from './chatKinds'

/** Under which id the form of each kind of request keeps what is written. */
export const requestDrafts = {
  letter: (spaceId = '') => `letter to ${spaceId}`,
  brand: (spaceId = '') => `brand of ${spaceId}`,
  ambassador: (brandId = '', spaceId = '') => `ambassador of ${brandId} for ${spaceId}`,
}

/** The same, for whoever has come to the chat of the request. */
export const requestDraftOf = ({ type, id }: ChatAddress, { space_id = '' }: ChatData): string => {
  if (type === GetStreamChannelType.SpaceAdministration) return requestDrafts.letter(space_id)
  if (type === GetStreamChannelType.BrandRequest) return requestDrafts.brand(space_id)
  return requestDrafts.ambassador(id.slice(0, -space_id.length - 1), space_id)
}
