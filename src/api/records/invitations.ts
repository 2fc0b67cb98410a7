/*
 * Cleans the referral counts and the referral code; a missing count stays undefined and does not
 * become 0.
 */
import { number, type Of, record, text } from './shape.ts'

export const ReferralInfo = record({ installed: number, registered: number, communityCreated: number })
export type ReferralInfo = Of<typeof ReferralInfo>

export const ReferralCode = record({ code: text })
export type ReferralCode = Of<typeof ReferralCode>
