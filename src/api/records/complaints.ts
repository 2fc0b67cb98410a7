import { ComplaintResolution, ComplaintType } from './enumerations.ts'
import { entity, flag, type Of, oneOf, record, text, time } from './shape.ts'
import { Space } from './spaces.ts'

/** What a complaint is about stands under the name of its kind. */
export const Complaint = entity({
  type: oneOf(ComplaintType),
  space: Space,
  post: entity({ author: text, description: text, cover: text, data: record({ date: time }) }),
  user: entity({}),
  chat: record({ id: text, name: text }),
  ad: entity({ name: text, cover: text }),
  resolution: oneOf(ComplaintResolution),
  comment: text,
  is_author: flag,
  is_viewed: flag,
  inserted_at: time,
  approved_at: time,
})
export type Complaint = Of<typeof Complaint>

/** A complaint names one target. */
export interface ComplaintRequestData {
  type: ComplaintType
  space_id?: string
  post_id?: string
  ad_id?: string
  chat_id?: string
}
