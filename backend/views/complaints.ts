/*
 * Turns a stored complaint into the record that clients receive, with a short description in place
 * of each id. What is not found is left undefined, except that a missing post falls back to the
 * one kept in the complaint itself. A user is named only when the space belongs to somebody
 * self-employed.
 */
import type * as Wire from '../../src/api/records/index.ts'
import { type Complaint, find, type State } from '../state.ts'
import { fileOf } from './advertising.ts'
import { postOf } from './posts.ts'

const chatOf = (state: State, id: string) => {
  // The id may be that of a space's chat; when no space has it, it is looked up as a user's id.
  const space = state.spaces.find(({ getstream_chat_id }) => getstream_chat_id === id)
  const user = find(state, 'users', id)
  return { id, name: space?.name ?? [user?.first_name, user?.last_name].filter(Boolean).join(' ') }
}

/** A complaint with what it is about. "user" is the person behind it, never the one who complains. */
export const complaintOf = (state: State, complaint: Complaint): Wire.Complaint => {
  const { owner_id, space_id, post_id, ad_id, chat_id, ...rest } = complaint
  const space = find(state, 'spaces', space_id)
  const post = find(state, 'posts', post_id)
  const ad = find(state, 'ads', ad_id)
  // No viewer is passed, since likes are not used here.
  const { description, data, cover, space: author } = post ? postOf(state, post) : {}
  return {
    ...rest,
    is_viewed: Boolean(complaint.is_viewed),
    space: space && { id: space.id, type: space.type, name: space.name, avatar: space.avatar },
    user: space?.type === 'self_employed' && space.user_id ? { id: space.user_id } : undefined,
    post: post ? { id: post.id, author: author?.name, description, data, cover } : rest.post,
    ad: ad && { id: ad.id, name: ad.name, cover: fileOf(state, ad.previewFileId)?.storageUri },
    chat: chat_id ? chatOf(state, chat_id) : undefined,
  }
}
