/*
 * Cleans answers that carry chat ids. The first is dropped without an id of its own; the other two
 * have none to require, so even an empty object passes and each member has to be checked.
 */
import { entity, type Of, record, text } from './shape.ts'

export const CreateBrandResponse = entity({ getstream_chat_id: text })
export type CreateBrandResponse = Of<typeof CreateBrandResponse>

export const BrandAmbassadorResponse = record({ getstream_chat_id: text, space_id: text })
export type BrandAmbassadorResponse = Of<typeof BrandAmbassadorResponse>

export const SpaceAdministrationResponse = record({ getstream_channel_id: text })
export type SpaceAdministrationResponse = Of<typeof SpaceAdministrationResponse>
