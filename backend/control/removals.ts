/*
 * Takes a space, a post or a user's sessions out of the state; one request may name several of
 * these, and one that names none is refused.
 */
import { record, text } from '../../src/api/records/shape.ts'
import type { Backend } from '../Backend.ts'
import { type Answer, nothing, unacceptable } from '../http/answers.ts'
import { removeSpace } from '../routes/spaces.ts'
import { find } from '../state.ts'

const Removal = record({ spaces: text, posts: text, sign_ins: text })

/** What somebody deletes on another phone, while the application looks at it. */
export const remove = ({ state }: Backend, json: unknown): Answer => {
  const { spaces, posts, sign_ins } = Removal(json) ?? {}
  if (!spaces && !posts && !sign_ins) throw unacceptable('One of "spaces", "posts" and "sign_ins" is needed')
  const space = find(state, 'spaces', spaces)
  if (space) removeSpace(state, space)
  // A field left out is `undefined`, which equals no id, so its list stays whole. `sign_ins` holds
  // a user's id.
  state.posts = state.posts.filter(({ id }) => id !== posts)
  state.sign_ins = state.sign_ins.filter(({ user_id }) => user_id !== sign_ins)
  return nothing()
}
