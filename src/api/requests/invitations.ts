/*
 * Reads the referral code and its statistics from the monetization host, and reports a code back
 * to it.
 */
import { ReferralCode, ReferralInfo } from '../records/invitations'
import { monetization, nothing, one, request, unasked } from '../request'

/**
 * Both reports carry the same body, { code }; the path alone tells a click from a registration.
 */
export const invitationsRequests = {
  getReferralCode: request(() => monetization.get('/referral/encode'), one(ReferralCode)),
  getReferralStatistics: request(() => monetization.get('/referral/stats'), one(ReferralInfo)),
  sendReferralOnStartApp: request(
    ({ code }: { code: string }) => unasked(monetization.post('/referral/click', { code })),
    nothing,
  ),
  sendReferralAfterLogin: request(
    ({ code }: { code: string }) => unasked(monetization.post('/referral/register', { code })),
    nothing,
  ),
}
