/*
 * Turns stored posts into the records that clients receive, with attachments, space, likes and
 * mentions looked up in the state. A repost carries its original, built by the same method for the
 * same viewer.
 */
import type * as Wire from '../../src/api/records/index.ts'
import { type Attachment, find, type Post, type State, type User } from '../state.ts'
import { spaceOf } from './spaces.ts'

/**
 * Without a user the likes are still counted, but none matches as the viewer's own.
 */
export const likesOf = ({ likes }: State, contentId: string, user?: User) => {
  const given = likes.filter(({ content_id }) => content_id === contentId)
  return { likes: given.length, liked: given.some(({ user_id }) => user_id === user?.id) }
}

export const attachmentOf = ({ user_id, ...attachment }: Attachment): Wire.PostAttachment => attachment

/** A post as that viewer sees it; a repost carries what was reposted, as long as that exists. */
export const postOf = (state: State, post: Post, viewer?: User): Wire.Post => {
  const { id, title, description, inserted_at, data } = post
  const space = find(state, 'spaces', post.space_id)
  // postOf calls itself for the original, so a chain of reposts has to end at a post that has
  // none.
  const original = find(state, 'posts', post.original_post_id)
  const attachments = (post.attachment_ids ?? [])
    .flatMap(key => find(state, 'attachments', key) ?? [])
    .map(attachmentOf)
  const { likes, liked } = likesOf(state, id, viewer)
  // The default applies only when the post has no attachments: a repost then borrows the
  // original's first one for its cover, while its own list stays empty.
  const [first = original && postOf(state, original).attachments?.[0]] = attachments
  return {
    id,
    title,
    description,
    inserted_at,
    data,
    attachments,
    liked,
    space: space && spaceOf(state, space, viewer),
    original_post: original && postOf(state, original, viewer),
    type: post.original_post_id ? 'repost' : 'regular',
    cover: first?.cover ?? first?.original,
    likes_count: likes,
    reposts_count: state.posts.filter(({ original_post_id }) => original_post_id === id).length,
    mentions: post.mentions?.map(({ term, space_id }) => {
      // A mention keeps its term even when its space is not found.
      const mentioned = find(state, 'spaces', space_id)
      return { term, space: mentioned && { id: mentioned.id, name: mentioned.name, alias: mentioned.alias } }
    }),
  }
}
