/*
 * Serves the page of one space: reading it, marking it as a favorite, joining and leaving,
 * deciding on members, and following. Most entries put the id of the space into the path and let
 * the HTTP method tell opposite actions apart, such as put and delete on favorite. Actions that
 * change something mostly read no record back, whereas joinSpace may yield a membership.
 */
import {
  Space,
  SpaceJoinRequest,
  SpaceMembership,
  type SpaceMembershipDecision,
  SpaceSubscriber,
} from '../records/spaces'
import { many, nothing, one, optional, path, request, v1, v1Anonymous } from '../request'

type ById = { id: string }
type OfSpace = { spaceId: string }

/**
 * In followSpace and unFollowSpace the space in the path is the one being followed, and ids name
 * the spaces that follow it; swapping them reverses the relation. Changing or removing a
 * membership needs both the space's id and the membership's. getSpaceJoinRequests takes no space,
 * as it asks for the incoming requests of the user.
 */
export const spacePageRequests = {
  getSpace: request(({ id }: ById) => v1.get(path`/spaces/${id}`), one(Space)),
  getPublicSpace: request(({ id }: ById) => v1Anonymous.get(path`/public/spaces/${id}`), one(Space)),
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
}
