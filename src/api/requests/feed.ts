/*
 * Builds the calls behind the feed: posts and their attachments, lists of news, comments, likes
 * and mention suggestions. Each entry pairs a function that turns typed parameters into a call
 * with a reader that states which record, list or page the answer should hold. Posts and news go
 * through v1 and mention suggestions through v2, while comments and the social status of an entity
 * use the social host. Creating and updating a post share postBody, so a field added there reaches
 * both calls.
 */
import type { FilePart } from '../../platform/http'
import {
  type Comment4Export,
  type Comment4Remove,
  EntitySocialStatus,
  GetCommentedUsers,
  GetCommentsResponse,
  type InterestingListParams,
  LikedEntityResponse,
  type MainNewsParams,
  Post,
  type Post4Export,
  PostAttachment,
  RemoveCommentResponse,
  SendCommentResponse,
  type SetLikeParams,
  SetLikeResponse,
  UpdateCommentResponse,
} from '../records/feed'
import { Space } from '../records/spaces'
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
  social,
  unasked,
  v1,
  v2,
} from '../request'

/**
 * In updatePost the id travels inside the post itself. It serves the address only: postBody picks
 * its fields by name, so the id does not end up in the body.
 */
type ById = { id: string }
/**
 * Callers pass entityId throughout, but it leaves in two forms: within the path for the social
 * status, and as content_id for the comments and the people who commented.
 */
type OfEntity = { entityId: string }
/** Every post goes out under the same title; people see none. */
const postBody = (
  { description, data, attachment_ids, mentions }: Post4Export,
  tabId?: string,
  spaceId?: string,
) => ({
  title: 'title',
  description,
  data,
  attachment_ids,
  tab_id: tabId || undefined,
  space_id: spaceId || undefined,
  mentions: mentions.length ? mentions : undefined,
})

/**
 * Several entries choose or reshape what they are given. getSpaceNews prefers the tab: with tabId
 * '3' and spaceId '5' it asks for tab_id=3 alone, and spaceId counts only when there is no tab.
 * updatePost hands postBody neither tab nor space, so both stay undefined there. updateComment
 * accepts the id as text or number and sends a number, '42' becoming 42. Inside getMainNews the
 * parameter named page hides the imported reader of the same name, so that reader cannot be used
 * within that function.
 */
export const feedRequests = {
  createPost: request(
    ({ post, tabId, spaceId }: { post: Post4Export; tabId?: string; spaceId?: string }) =>
      v1.post('/posts', { post: postBody(post, tabId, spaceId) }),
    optional(Post),
  ),
  updatePost: request(
    ({ post }: { post: Post4Export & ById }) => v1.patch(path`/posts/${post.id}`, { post: postBody(post) }),
    optional(Post),
  ),
  deletePost: request(({ id }: ById) => v1.delete(path`/posts/${id}`), nothing),
  createRepost: request(
    ({ postId, spaceId }: { postId: string; spaceId: string }) =>
      v1.post(path`/posts/${postId}/repost`, { post: { space_id: spaceId } }),
    nothing,
  ),
  // It leaves as soon as it is picked, which would hide what was said of the others.
  createPostAttachment: request(
    ({ attachment, postId, timestamp }: { attachment: FilePart; postId?: string; timestamp: number }) =>
      unasked(
        v1.post(
          '/post_attachments',
          form({
            'attachment[file]': attachment,
            'attachment[post_id]': postId || undefined,
            'attachment[timestamp]': timestamp,
          }),
        ),
      ),
    one(PostAttachment),
  ),
  updatePostAttachment: request(
    ({ id, attachment }: ById & { attachment: FilePart }) =>
      v1.patch(path`/post_attachments/${id}`, form({ 'attachment[file]': attachment })),
    one(PostAttachment),
  ),
  deletePostAttachment: request(({ id }: ById) => unasked(v1.delete(path`/post_attachments/${id}`)), nothing),
  getMainNews: request(
    ({ limit, page, space_types }: MainNewsParams) =>
      v1.get(`/users/me/news${query({ $limit: limit, page, space_types })}`),
    many(Post),
  ),
  getInterestingList: request(
    (params: InterestingListParams) => v1.get(`/users/me/news/interesting${query(params)}`),
    page(Post),
  ),
  getWorldInterestingList: request(
    (params: InterestingListParams) => v1.get(`/users/me/news/world${query(params)}`),
    page(Post),
  ),
  getInterestingTodayList: request(
    (params: InterestingListParams) => v1.get(`/users/me/news/daily${query(params)}`),
    page(Post),
  ),
  getSpaceNews: request(
    ({ tabId, spaceId }: { tabId?: string; spaceId?: string }) =>
      v1.get(`/posts${query(tabId ? { tab_id: tabId } : { space_id: spaceId })}`),
    many(Post),
  ),
  getPost: request(({ postId }: { postId: string }) => v1.get(path`/posts/${postId}`), one(Post)),
  getEntitySocialStatus: request(
    ({ entityId }: OfEntity) => social.get(path`/${entityId}`),
    one(EntitySocialStatus),
  ),
  getEntityComments: request(
    ({ entityId }: OfEntity) => social.ask('/get-comments', { content_id: entityId }),
    one(GetCommentsResponse),
  ),
  getEntityCommentedUsers: request(
    ({ entityId }: OfEntity) => social.ask('/commented-users', { content_id: entityId }),
    one(GetCommentedUsers),
  ),
  sendComment: request(
    (comment: Comment4Export) => social.post('/comment', comment),
    optional(SendCommentResponse),
  ),
  updateComment: request(
    ({ comment, comment_id }: { comment: string; comment_id: string | number }) =>
      social.post('/edit-comment', { comment, comment_id: Number(comment_id) }),
    optional(UpdateCommentResponse),
  ),
  removeComment: request(
    (comment: Comment4Remove) => social.post('/remove-comment', comment),
    optional(RemoveCommentResponse),
  ),
  setEntityLike: request((like: SetLikeParams) => social.post('/like', like), optional(SetLikeResponse)),
  setLike: request(
    ({ post_id, liked }: { post_id: string; liked: boolean }) =>
      v1.post('/social/likes/like', { post_id, liked }),
    optional(SetLikeResponse),
  ),
  getLikedUsers: request(
    ({ postId }: { postId: string }) => v1.get(path`/social/likes/content_likes?post_id=${postId}`),
    many(LikedEntityResponse),
  ),
  getMentionSuggestions: request(
    ({ keyword }: { keyword: string }) => v2.get(path`/spaces/search?query=${keyword}`),
    many(Space),
  ),
}
