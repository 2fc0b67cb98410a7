import type { FilePart } from '../../platform/http'
import {
  AccessTokens,
  AppUpdate,
  type CallNotification,
  type DeviceRecord,
  InterestGroup,
  MatchedContact,
  type PhoneBookEntry,
  Profile,
  ReferralCode,
  ReferralInfo,
  Session,
  SystemSettings,
  type User4Export,
  User4Lists,
  UserCash,
  UserState,
} from '../records/account'
import type { IdentityProviders } from '../records/enumerations'
import {
  chat,
  form,
  logger,
  many,
  monetization,
  nothing,
  one,
  optional,
  path,
  request,
  v1,
  v1Anonymous,
  v2,
} from '../request'
import { pictureAt } from './pictures'

type Code = { uuid: string; password: string }
type Provider = { provider: IdentityProviders }

/** Sign-in, the user's own account, devices, referrals, contacts and the system itself. */
export const accountRequests = {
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

  getProfile: request(() => v1.get('/users/me'), one(Profile)),
  updateUser: request(
    (user: User4Export) =>
      v1.patch(
        '/users/me',
        form({
          'user[first_name]': user.first_name ?? '',
          'user[last_name]': user.last_name ?? '',
          'user[profile_space_id]': user.profile_space_id ?? '',
          'user[birthdate]': user.birthdate || undefined,
          'user[avatar]': pictureAt(user.avatar, 'image/jpg', 'image.jpg'),
          'user[interest_ids]': user.interest_ids?.join(','),
        }),
      ),
    optional(Profile),
  ),
  deleteProfile: request(() => v1.delete('/users/me'), nothing),
  getUserState: request(() => v1.get('/users/me/state'), one(UserState)),
  getUsersById: request(
    ({ userIds }: { userIds: string[] }) => v1.get(`/users?ids=${userIds.map(encodeURIComponent).join(',')}`),
    many(User4Lists),
  ),
  updateUserLocation: request(
    ({ latitude, longitude }: { latitude: number; longitude: number }) =>
      v1.patch('/users/me/location', form({ 'location[lat]': latitude, 'location[lng]': longitude })),
    nothing,
  ),
  verifyUser: request(() => v1.post('/verification_requests', { verification_request: {} }), nothing),
  verifyPhone: request(
    ({ uuid, password }: Code) => v1.post('/users/me/verify_phone', { otp: { uuid, password } }),
    nothing,
  ),
  bindIdentityProvider: request(
    ({ token, provider }: Provider & { token: string }) =>
      v1.post('/users/me/identity_providers', { identity: { token, provider } }),
    optional(Profile),
  ),
  getUserCash: request(() => v1.get('/users/me/cash_account'), one(UserCash)),
  getInterestGroups: request(() => v2.get('/references/interest_groups'), many(InterestGroup)),

  updateFcmRegistration: request(
    ({ fcmToken }: { fcmToken: string }) =>
      v1.put('/users/me/fcm_registrations', { fcm_registration: { token: fcmToken } }),
    nothing,
  ),
  updateDevice: request((device: DeviceRecord) => monetization.post('/user/device', device), nothing),
  deleteDevice: request(
    ({ udid }: { udid: string }) => monetization.delete(path`/user/device/${udid}`),
    nothing,
  ),
  sendCallNotification: request(
    (call: CallNotification) => monetization.post('/notification/call', call),
    nothing,
  ),

  getReferralCode: request(() => monetization.get('/referral/encode'), one(ReferralCode)),
  getReferralStatistics: request(() => monetization.get('/referral/stats'), one(ReferralInfo)),
  sendReferralOnStartApp: request(
    ({ code }: { code: string }) => monetization.post('/referral/click', { code }),
    nothing,
  ),
  sendReferralAfterLogin: request(
    ({ code }: { code: string }) => monetization.post('/referral/register', { code }),
    nothing,
  ),
  getProfileReferralLink: request(() => monetization.get('/referral/public'), nothing),

  saveUserContacts: request(
    ({ country, contacts }: { country: string; contacts: PhoneBookEntry[] }) =>
      chat.post('/user/contacts', { country, contacts }),
    many(MatchedContact),
  ),
  getUserContacts: request(() => chat.get('/user/contacts'), many(MatchedContact)),

  checkUpdates: request(
    ({ version, platform }: { version: string; platform: string }) =>
      v1.get(path`/updates/check?version=${version}&platform=${platform}`),
    one(AppUpdate),
  ),
  createSupportRequest: request(
    ({ message = '', images = [] }: { message?: string; images?: FilePart[] }) =>
      v1.post(
        '/support_requests',
        form({ 'support_request[body]': message, 'support_request[attachments][]': images }),
      ),
    nothing,
  ),
  sendLogs: request(
    ({ logs }: { logs: unknown[] }) => logger.post('/collector', { requests: logs }),
    nothing,
  ),
}
