/*
 * Describes posts with their attachments and mentions, and the likes and comments that belong to
 * them. What arrives passes through shapes that drop unusable members; what is sent is typed by
 * interfaces. Posts and comments refer to spaces and users in different ways: a post holds its
 * whole space, a comment only ids. Answers to a single action carry just the new number or time,
 * to be merged into what is already held.
 */
import { ProfileSpace4Lists } from './account.ts'
import { PostType, SocialContentType, type SpaceGroupType } from './enumerations.ts'
import { entity, flag, later, list, number, type Of, oneOf, record, type Shape, text, time } from './shape.ts'
import { Space } from './spaces.ts'

/** An uploaded picture or video of a post. */
export const PostAttachment = entity({
  original: text,
  mime_type: text,
  duration: number,
  width: number,
  height: number,
  rotate: number,
  cover: text,
  timestamp: number,
})
export type PostAttachment = Of<typeof PostAttachment>

/**
 * A mention survives even when its space has no id; then only `term` is left, so `space` has to be
 * checked.
 */
export const MentionItem = record({ term: text, space: Space })
export type MentionItem = Of<typeof MentionItem>

/**
 * Kept apart from `Post` so that its type can be derived without `Post` referring to itself.
 */
const postMembers = {
  title: text,
  description: text,
  attachments: list(PostAttachment),
  space: Space,
  inserted_at: time,
  data: record({ date: time, type: text }),
  cover: text,
  type: oneOf(PostType),
  reposts_count: number,
  mentions: list(MentionItem),
  likes_count: number,
  liked: flag,
}
/**
 * Names the result of `entity` for exactly these members without calling it.
 */
type PostAlone = Of<ReturnType<typeof entity<typeof postMembers>>>
/**
 * Written out because TypeScript cannot infer the type of a constant from an initializer that
 * refers to it.
 */
export type Post = PostAlone & { original_post?: Post }
/**
 * `later` puts off the look-up of `Post` until a value is read; used directly, the constant would
 * not be initialized yet and loading would throw. An original without an id is dropped while the
 * repost stays, and nesting is followed as deep as the data goes.
 */
export const Post: Shape<Post> = entity({ ...postMembers, original_post: later<Post>(() => Post) })

/** A post as its editor sends it. */
export interface Post4Export {
  id?: string
  title?: string
  description: string
  attachment_ids: string[]
  /**
   * Sent with the id of the space, though a `MentionItem` brings the whole space.
   */
  mentions: { term: string; space_id: string }[]
  data: { date: string; type: string }
}

export interface MainNewsParams {
  /** The first page is 0, the next one 2. */
  page?: number
  space_types?: SpaceGroupType
  limit?: number
}

export interface InterestingListParams {
  lat: number
  lng: number
  limit?: number
  after?: string
}

/**
 * There is no id here: `content_type` and `content_id` together tell what is counted. A missing
 * count is undefined, which is not the same as 0.
 */
export const EntitySocialStatus = record({
  content_id: text,
  content_type: oneOf(SocialContentType),
  likes: number,
  liked: flag,
  comments: number,
})
export type EntitySocialStatus = Of<typeof EntitySocialStatus>

/**
 * A record and not an entity, because its key is the numeric `comment_id`; `entity` would look for
 * `id` and drop comments that lack it.
 */
export const Comment = record({
  comment_id: number,
  comment: text,
  root_comment_id: number,
  content_id: text,
  content_type: oneOf(SocialContentType),
  created_at: time,
  updated_at: time,
  deleted_at: time,
  space_id: text,
  user_id: text,
  is_deleted: flag,
})
export type Comment = Of<typeof Comment>

/**
 * Only elements that are not objects are left out. A comment without a `comment_id` stays in the
 * list.
 */
export const GetCommentsResponse = record({ comments: list(Comment) })
export type GetCommentsResponse = Of<typeof GetCommentsResponse>

export const GetCommentedUsers = record({ commented_users: list(record({ user_id: text })) })
export type GetCommentedUsers = Of<typeof GetCommentedUsers>

/** The new number of comments. */
export const SendCommentResponse = record({ comments: number })
export type SendCommentResponse = Of<typeof SendCommentResponse>

export const UpdateCommentResponse = record({ updated_at: time })
export type UpdateCommentResponse = Of<typeof UpdateCommentResponse>

/**
 * The count is called `comments_count` here but `comments` in `SendCommentResponse`.
 */
export const RemoveCommentResponse = record({ comments_count: number })
export type RemoveCommentResponse = Of<typeof RemoveCommentResponse>

/** The new number of likes. */
export const SetLikeResponse = record({ likes: number })
export type SetLikeResponse = Of<typeof SetLikeResponse>

export interface Comment4Export {
  space_id: string
  content_id: string
  content_type: SocialContentType
  comment: string
  /** The comment that opens the thread, in a reply. */
  root_comment_id?: number
}

export interface Comment4Remove {
  comment_id: number
  content_type: SocialContentType | ''
  content_id: string
}

export interface SetLikeParams {
  liked: boolean
  content_type: SocialContentType
  content_id: string
}

/** One like of a post. Its user may lack an id. */
export const LikedEntityResponse = entity({
  user: record({ id: text, deleted: flag, is_banned: flag, profile_space: ProfileSpace4Lists }),
})
export type LikedEntityResponse = Of<typeof LikedEntityResponse>
