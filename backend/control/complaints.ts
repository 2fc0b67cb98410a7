/*
 * Settles a complaint and sends the outcome to whoever it concerns. The complaint is marked first;
 * if it is approved, the owner of the space concerned gets a notice of his own, and the target is
 * banned, blocked or removed. The post's view and the owner are read before the removal, because
 * afterwards the post can no longer be found.
 */
import { ComplaintResolution } from '../../src/api/records/enumerations.ts'
import { oneOf, record, text } from '../../src/api/records/shape.ts'
import type { Backend } from '../Backend.ts'
import { type Answer, nothing, unacceptable } from '../http/answers.ts'
import { type Complaint, find } from '../state.ts'
import { complaintOf } from '../views/complaints.ts'

const Decision = record({ id: text, resolution: oneOf(ComplaintResolution) })

/** The user who speaks for what the complaint is about. */
const accusedIn = ({ state }: Backend, { space_id, post_id, ad_id }: Complaint): string | undefined => {
  // The post's space comes first, then the ad's, then the space named directly. If none is found
  // there is no owner, and no second notice goes out.
  const place = find(state, 'posts', post_id)?.space_id ?? find(state, 'ads', ad_id)?.spaceId ?? space_id
  return find(state, 'spaces', place)?.user_id
}

/** Nobody sees it any more, but whoever the complaint concerns still reads what it was. */
const takeDown = ({ state }: Backend, { space_id, post_id, ad_id }: Complaint): void => {
  const space = find(state, 'spaces', space_id)
  if (space) space.is_banned = true
  const ad = find(state, 'ads', ad_id)
  if (ad) ad.blocked = true
  state.posts = state.posts.filter(({ id }) => id !== post_id)
}

/** What moderators do, who have no screens in the application. */
export const decideComplaint = (backend: Backend, json: unknown): Answer => {
  const { state, channel } = backend
  const { id, resolution } = Decision(json) ?? {}
  const complaint = find(state, 'complaints', id)
  if (!complaint || !resolution) throw unacceptable('"id" names a complaint, "resolution" what becomes of it')
  const { post } = complaintOf(state, complaint)
  Object.assign(complaint, { resolution, approved_at: new Date().toISOString(), post })
  const concerned = [complaint]
  if (resolution === ComplaintResolution.Approved) {
    const accused = accusedIn(backend, complaint)
    // Copied after the complaint is marked, so it carries the same resolution, time and post.
    const notice = { ...complaint, id: backend.newId(), is_author: false, is_viewed: false }
    if (accused) concerned.push({ ...notice, owner_id: accused })
    takeDown(backend, complaint)
  }
  // The first entry is the complaint itself, which the state already holds.
  state.complaints.push(...concerned.slice(1))
  for (const each of concerned) channel.send(each.owner_id, 'new_complaint', complaintOf(state, each))
  return nothing()
}
