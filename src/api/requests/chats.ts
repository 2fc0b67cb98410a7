/*
 * Holds the requests around space chats, brands, brand ambassadors and administration channels.
 * The ones that open something decode with `one`, because the id in the answer is needed to
 * accept, reject or freeze it later; those follow-ups ignore their answers.
 */
import { BrandAmbassadorResponse, CreateBrandResponse, SpaceAdministrationResponse } from '../records/chats'
import { form, nothing, one, path, request, v1 } from '../request'

type ById = { id: string }
type OfSpace = { spaceId: string }

/**
 * The verbs differ between similar pairs: rejecting a brand is a POST, while accepting it and both
 * ambassador decisions are PATCH. `archiveSpaceAdministrationRequest` takes the id of the channel,
 * not the space id that `createSpaceAdministrationRequest` was given.
 */
export const chatsRequests = {
  joinSpaceChat: request(({ id }: ById) => v1.patch(path`/spaces/${id}/chat/join`), nothing),
  createMessage: request(
    ({ spaceId, chatId, message }: OfSpace & { chatId: string; message: string }) =>
      v1.post(path`/spaces/${spaceId}/chats/${chatId}/messages`, form({ 'message[body]': message })),
    nothing,
  ),
  createBrand: request(
    ({ id }: ById) => v1.post(path`/spaces/${id}/brand_request`),
    one(CreateBrandResponse),
  ),
  acceptBrand: request(({ id }: ById) => v1.patch(path`/brand_requests/${id}/accept`), nothing),
  rejectBrand: request(({ id }: ById) => v1.post(path`/brand_requests/${id}/reject`), nothing),
  createBrandAmbassadorRequest: request(
    ({ brand_id, space_id }: { brand_id: string; space_id: string }) =>
      v1.post('/brand_ambassador_requests', { brand_ambassador_requests: { brand_id, space_id } }),
    one(BrandAmbassadorResponse),
  ),
  acceptBrandAmbassadorRequest: request(
    ({ id }: ById) => v1.patch(path`/brand_ambassador_requests/${id}/accept`),
    nothing,
  ),
  rejectBrandAmbassadorRequest: request(
    ({ id }: ById) => v1.patch(path`/brand_ambassador_requests/${id}/reject`),
    nothing,
  ),
  createSpaceAdministrationRequest: request(
    ({ id }: ById) => v1.post('/getstream_channels', { channel: { type: 'space_admins', space_id: id } }),
    one(SpaceAdministrationResponse),
  ),
  archiveSpaceAdministrationRequest: request(
    ({ id }: ById) => v1.patch(path`/getstream_channels/${id}/freeze`),
    nothing,
  ),
}
