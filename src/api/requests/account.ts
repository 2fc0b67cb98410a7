import { AccessTokens, Profile, Session } from '../records/account.ts'
import { path, type RequestDescription, required } from '../request'

export const accountRequests = {
  requestOtp: {
    prepare: (otp: { login: string; recaptcha_token?: string }): RequestDescription => ({
      method: 'POST',
      path: '/otps',
      data: { otp },
      anonymous: true,
    }),
    decode: required(Session),
  },
  resendOtp: {
    prepare: ({ uuid }: { uuid: string }): RequestDescription => ({
      method: 'POST',
      path: path`/otps/${uuid}/resend`,
      anonymous: true,
    }),
    decode: required(Session),
  },
  checkOtp: {
    prepare: (session: { uuid: string; password: string }): RequestDescription => ({
      method: 'POST',
      path: '/sessions',
      data: { session: { type: 'otp', ...session } },
      anonymous: true,
    }),
    decode: required(AccessTokens),
  },
  getProfile: {
    prepare: (): RequestDescription => ({ method: 'GET', path: '/users/me' }),
    decode: required(Profile),
  },
}
