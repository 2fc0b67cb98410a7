/*
 * Covers the steps before there is a session, which is why each call goes through v1Anonymous. A
 * code is requested or sent again under a uuid, and the code or a provider's token is then
 * exchanged for access tokens.
 */
import type { IdentityProviders } from '../records/enumerations'
import { AccessTokens, Session, SystemSettings } from '../records/signIn'
import { one, path, request, v1Anonymous } from '../request'

type Code = { uuid: string; password: string }
type Provider = { provider: IdentityProviders }

/**
 * checkOtp and signInWithSocial post to the same address; the type inside session tells the two
 * apart.
 */
export const signInRequests = {
  requestOtp: request(
    (otp: { login: string; recaptcha_token?: string }) => v1Anonymous.post('/otps', { otp }),
    one(Session),
  ),
  resendOtp: request(
    ({ uuid }: { uuid: string }) => v1Anonymous.post(path`/otps/${uuid}/resend`),
    one(Session),
  ),
  checkOtp: request(
    ({ uuid, password }: Code) => v1Anonymous.post('/sessions', { session: { uuid, type: 'otp', password } }),
    one(AccessTokens),
  ),
  signInWithSocial: request(
    ({ provider, accessToken }: Provider & { accessToken: string }) =>
      v1Anonymous.post('/sessions', { session: { type: 'provider', provider, token: accessToken } }),
    one(AccessTokens),
  ),
  getSystemSettings: request(() => v1Anonymous.get('/system_settings'), one(SystemSettings)),
}
