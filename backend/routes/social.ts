/*
 * Keeps likes and comments for posts, comments, advertisements and spaces, all addressed by one
 * plain id. Handlers that take such an id first pass it through `kindOf`, which refuses what does
 * not exist, so nothing is attached to an unknown id. The numbers in the answers are counted from
 * the stored likes and comments on each request. Editing and removing go through `ownComment`,
 * which decides who may do so.
 */
import { SocialContentType } from '../../src/api/records/enumerations.ts'
import type * as Wire from '../../src/api/records/index.ts'
import { flag, number, oneOf, record, text } from '../../src/api/records/shape.ts'
import { bare, forbidden, invalid, Refusal } from '../http/answers.ts'
import { forUsers, type UserAsk } from '../http/router.ts'
import { type Comment, find, type State } from '../state.ts'
import { likesOf } from '../views/posts.ts'
import { isAdmin, ownSpaceIds } from '../views/spaces.ts'

const Content = record({ content_id: text })
const LikeBody = record({ liked: flag, content_id: text })
const CommentBody = record({
  space_id: text,
  content_id: text,
  content_type: oneOf(SocialContentType),
  comment: text,
  root_comment_id: number,
})
const Edit = record({ comment: text, comment_id: number })

/** What can be liked and commented, by its kind. */
const kindOf = (state: State, id: string): Wire.EntitySocialStatus['content_type'] => {
  // The first match wins, so an id must not occur in two of these lists.
  if (find(state, 'posts', id)) return 'post'
  // Comments carry numeric ids while the address gives text, so 17 has to be compared as `17`.
  if (state.comments.some(({ comment_id }) => String(comment_id) === id)) return 'post_comment'
  if (find(state, 'ads', id)) return 'advertising'
  if (find(state, 'spaces', id)) return 'space'
  throw new Refusal(404, { error: 'object does not exist' })
}

/**
 * Includes removed comments; callers that count or list authors leave them out themselves.
 */
const commentsOn = ({ comments }: State, id: string | undefined) =>
  comments.filter(({ content_id }) => content_id === id)

const countOn = (state: State, id: string | undefined) =>
  commentsOn(state, id).filter(({ is_deleted }) => !is_deleted).length

const contentId = ({ state, json }: UserAsk): string => {
  const id = Content(json)?.content_id ?? ''
  // Called only because it throws for an unknown id; the kind is not needed here.
  kindOf(state, id)
  return id
}

/** A comment that the user may change: the author's own, or for removing, any below the user's posts. */
const ownComment = ({ state, json, user }: UserAsk, alsoHost = false): Comment => {
  const id = Edit(json)?.comment_id
  const comment = state.comments.find(({ comment_id }) => comment_id === id)
  // A removed comment answers like a missing one, so it cannot be edited again and a second
  // removal does not move `deleted_at`.
  if (!comment || comment.is_deleted) throw new Refusal(404, { error: 'object does not exist' })
  // Finds nothing when the comment is on something other than a post, and then only its author may
  // remove it.
  const post = find(state, 'posts', comment.content_id)
  if (comment.user_id !== user.id && !(alsoHost && post && isAdmin(state, post.space_id, user)))
    throw forbidden()
  return comment
}

export const socialRoutes = forUsers('/services/social/v1', {
  'GET /:id': ({ state, params, user }) => {
    const id = params.id ?? ''
    const status: Wire.EntitySocialStatus = {
      content_id: id,
      content_type: kindOf(state, id),
      ...likesOf(state, id, user),
      comments: countOn(state, id),
    }
    return bare(status)
  },

  'POST /like': ({ backend, state, json, user }) => {
    const { content_id = '', liked = false } = LikeBody(json) ?? {}
    kindOf(state, content_id)
    // Refuses a like that is already there as well as the withdrawal of one that is not. This
    // keeps each user to one like per item.
    if (likesOf(state, content_id, user).liked === liked) return bare({ error: 'duplicate like' })
    if (liked) state.likes.push({ id: backend.newId(), content_id, user_id: user.id })
    else state.likes = state.likes.filter(like => like.content_id !== content_id || like.user_id !== user.id)
    return bare({ likes: likesOf(state, content_id).likes })
  },

  'POST /get-comments': ask => bare({ comments: commentsOn(ask.state, contentId(ask)) }),

  'POST /commented-users': ask => {
    const comments = commentsOn(ask.state, contentId(ask)).filter(({ is_deleted }) => !is_deleted)
    // The set names each author once, in order of their first comment: authors 2, 1, 2 become 2,
    // 1.
    const ids = new Set(comments.map(({ user_id }) => user_id))
    return bare({ commented_users: [...ids].map(user_id => ({ user_id })) })
  },

  'POST /comment': ask => {
    const { backend, state, json, user } = ask
    const {
      comment = '',
      content_type = 'post',
      space_id = user.profile_space_id,
      root_comment_id,
    } = CommentBody(json) ?? {}
    // Comes before the other checks, so an unknown item answers 404 even when the text is blank.
    const content_id = contentId(ask)
    if (!comment.trim()) throw invalid({ comment: "can't be blank" })
    // A comment is written in the name of a space, the user's profile space unless the body names
    // one, and it has to be one of the user's own.
    if (!space_id || !ownSpaceIds(state, user).includes(space_id)) throw forbidden()
    const created_at = new Date().toISOString()
    // The id comes from `newId` like the others but is stored as a number, so `newId` has to give
    // numeric text.
    state.comments.push({
      comment_id: Number(backend.newId()),
      comment,
      root_comment_id,
      content_id,
      content_type,
      created_at,
      updated_at: created_at,
      space_id,
      user_id: user.id,
      is_deleted: false,
    })
    return bare({ comments: countOn(state, content_id) })
  },

  'POST /edit-comment': ask => {
    const comment = ownComment(ask)
    const words = Edit(ask.json)?.comment ?? ''
    if (!words.trim()) throw invalid({ comment: "can't be blank" })
    // Changes the stored comment in place; `ownComment` hands out the entry of `state.comments`
    // itself.
    Object.assign(comment, { comment: words, updated_at: new Date().toISOString() })
    return bare({ updated_at: comment.updated_at })
  },

  'POST /remove-comment': ask => {
    const comment = ownComment(ask, true)
    // The comment is marked and not taken out, so `get-comments` still returns it and replies keep
    // their root, while the count goes down by one.
    Object.assign(comment, { is_deleted: true, deleted_at: new Date().toISOString() })
    return bare({ comments_count: countOn(ask.state, comment.content_id) })
  },
})
