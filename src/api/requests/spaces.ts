import type { SpaceType } from '../records/enumerations'
import {
  Brand,
  BrandAmbassadorResponse,
  Category,
  Complaint,
  type ComplaintRequestData,
  CreateBrandResponse,
  Space,
  type Space4Export,
  SpaceAdministrationResponse,
  SpaceJoinRequest,
  SpaceMembership,
  type SpaceMembershipDecision,
  SpaceShort,
  SpaceSubscriber,
  type SpacesRequestParams,
  Tab,
  type Tab4Export,
} from '../records/spaces'
import {
  form,
  many,
  nothing,
  one,
  optional,
  page,
  path,
  query,
  request,
  v1,
  v1Anonymous,
  v2,
} from '../request'
import { changedSpace, newSpace, spaceVisibility } from './spaceForms'

type ById = { id: string }
type OfSpace = { spaceId: string }
type Place = { latitude: number; longitude: number; defined: boolean }

/** Spaces and what hangs off them: members, followers, tabs, brands, administration and complaints. */
export const spaceRequests = {
  getSpace: request(({ id }: ById) => v1.get(path`/spaces/${id}`), one(Space)),
  getPublicSpace: request(({ id }: ById) => v1Anonymous.get(path`/public/spaces/${id}`), one(Space)),
  getSpaces: request((params: SpacesRequestParams) => v1.get(`/spaces${query(params)}`), page(SpaceShort)),
  searchSpaces: request(
    (params: SpacesRequestParams) => v2.get(`/spaces/search${query(params)}`),
    page(SpaceShort),
  ),
  getInterestingSpaces: request(
    ({ lat, lng, type }: { lat: number; lng: number; type: SpaceType }) =>
      v2.get(path`/spaces/around_me/interesting?lat=${lat}&lng=${lng}&type=${type}`),
    many(Space),
  ),
  getWorldDiscoverSpaces: request(
    ({ type }: { type: SpaceType }) => v2.get(path`/spaces/world/interesting?type=${type}`),
    many(Space),
  ),
  getSpacesBySection: request(
    ({ section }: { section?: 'owner' | 'favorite' | 'admin' }) =>
      v1.get(`/users/spaces${query({ section })}`),
    many(Space),
  ),
  getMySpaces: request(() => v1.get('/users/me/spaces'), many(Space)),

  createSpace: request((space: Space4Export) => v1.post('/spaces', form(newSpace(space))), one(Space)),
  updateSpace: request(
    ({ id, space }: ById & { space: Space4Export }) =>
      v1.patch(path`/spaces/${id}`, form(changedSpace(space))),
    optional(Space),
  ),
  updateSpaceEnabled: request(
    ({ id, space, location }: ById & { space: Space4Export; location: Place }) =>
      v1.patch(path`/spaces/${id}`, form(spaceVisibility(space, location))),
    optional(Space),
  ),
  deleteSpace: request(({ id }: ById) => v1.delete(path`/spaces/${id}`), nothing),
  addToFavorites: request(({ id }: ById) => v1.put(path`/spaces/${id}/favorite`), nothing),
  removeFromFavorites: request(({ id }: ById) => v1.delete(path`/spaces/${id}/favorite`), nothing),

  joinSpace: request(({ id }: ById) => v1.post(path`/spaces/${id}/membership`), optional(SpaceMembership)),
  leaveSpace: request(({ id }: ById) => v1.delete(path`/spaces/${id}/membership`), nothing),
  getSpaceMembers: request(
    ({ spaceId }: OfSpace) => v1.get(path`/spaces/${spaceId}/memberships`),
    many(SpaceMembership),
  ),
  updateMembership: request(
    ({ spaceId, id, membership }: OfSpace & ById & { membership: SpaceMembershipDecision }) =>
      v1.patch(path`/spaces/${spaceId}/memberships/${id}`, { space_membership: membership }),
    nothing,
  ),
  removeMembership: request(
    ({ spaceId, id }: OfSpace & ById) => v1.delete(path`/spaces/${spaceId}/memberships/${id}`),
    nothing,
  ),
  getSpaceJoinRequests: request(
    () => v1.get('/users/me/space_memberships?status=processing&subset=incoming'),
    many(SpaceJoinRequest),
  ),
  getSpaceSubscribers: request(
    ({ spaceId }: OfSpace) => v1.get(path`/spaces/${spaceId}/followers`),
    many(SpaceSubscriber),
  ),
  getSpaceFollows: request(
    ({ spaceId }: OfSpace) => v1.get(path`/spaces/${spaceId}/follows`),
    many(SpaceSubscriber),
  ),
  followSpace: request(
    ({ spaceId, ids }: OfSpace & { ids: string[] }) =>
      v1.patch(path`/spaces/${spaceId}/follow`, { follower_space_ids: ids }),
    nothing,
  ),
  unFollowSpace: request(
    ({ spaceId, ids }: OfSpace & { ids: string[] }) =>
      v1.patch(path`/spaces/${spaceId}/unfollow`, { follower_space_ids: ids }),
    nothing,
  ),

  joinSpaceChat: request(({ id }: ById) => v1.patch(path`/spaces/${id}/chat/join`), nothing),
  createMessage: request(
    ({ spaceId, chatId, message }: OfSpace & { chatId: string; message: string }) =>
      v1.post(path`/spaces/${spaceId}/chats/${chatId}/messages`, form({ 'message[body]': message })),
    nothing,
  ),

  createTab: request(
    ({ spaceId, data }: OfSpace & { data: Tab4Export }) =>
      v1.post('/tabs', { tab: { ...data, space_id: spaceId } }),
    optional(Tab),
  ),
  updateTab: request(
    ({ id, data }: ById & { data: Tab4Export }) => v1.patch(path`/tabs/${id}`, { tab: data }),
    optional(Tab),
  ),
  getCategories: request(() => v1.get('/categories'), many(Category)),

  getBrands: request(() => v1.get('/brands'), many(Brand)),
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

  getUserComplaints: request(() => v1.get('/users/me/complaints'), many(Complaint)),
  createComplaint: request(
    (complaint: ComplaintRequestData) => v1.post('/users/me/complaints', { complaint }),
    optional(Complaint),
  ),
  setComplaintViewed: request(
    ({ complaintId }: { complaintId: string }) => v1.patch(path`/users/me/complaints/${complaintId}/view`),
    nothing,
  ),
}
