/*
 * Lets a user list, file and mark as viewed their own complaints. A new complaint is validated,
 * checked for a target, stored in the shared state and returned through the same view that the
 * list uses. Ownership is the user's id stored on the record, and both listing and marking go by
 * it.
 */
import { ComplaintType } from '../../src/api/records/enumerations.ts'
import { oneOf, record, text } from '../../src/api/records/shape.ts'
import { bare, data, invalid, notFound } from '../http/answers.ts'
import { forUsers } from '../http/router.ts'
import { type Complaint, find } from '../state.ts'
import { complaintOf } from '../views/complaints.ts'

const Body = record({
  complaint: record({
    type: oneOf(ComplaintType),
    space_id: text,
    post_id: text,
    ad_id: text,
    chat_id: text,
  }),
})

export const complaintRoutes = forUsers('/core/api/v1', {
  'GET /users/me/complaints': ({ state, user }) =>
    data(
      state.complaints.filter(({ owner_id }) => owner_id === user.id).map(known => complaintOf(state, known)),
    ),

  'POST /users/me/complaints': ({ backend, state, json, user }) => {
    const { type, ...target } = Body(json)?.complaint ?? {}
    if (!type) throw invalid({ type: 'is invalid' })
    const { space_id, post_id, ad_id, chat_id } = target
    // One known target is enough. A chat id counts by being present, while the other three must be
    // found in the state.
    if (
      !find(state, 'spaces', space_id) &&
      !find(state, 'posts', post_id) &&
      !find(state, 'ads', ad_id) &&
      !chat_id
    )
      throw notFound()
    const complaint: Complaint = {
      id: backend.newId(),
      owner_id: user.id,
      is_author: true,
      type,
      resolution: 'new',
      ...target,
      inserted_at: new Date().toISOString(),
    }
    state.complaints.push(complaint)
    return bare(complaintOf(state, complaint))
  },

  'PATCH /users/me/complaints/:id/view': ({ state, params, user }) => {
    const complaint = find(state, 'complaints', params.id)
    // A missing complaint has no owner id, so it ends in the same not-found answer as somebody
    // else's.
    if (complaint?.owner_id !== user.id) throw notFound()
    complaint.is_viewed = true
    return bare(complaintOf(state, complaint))
  },
})
