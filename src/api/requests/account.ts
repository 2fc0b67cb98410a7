/*
 * Maps what concerns the signed-in user, and the user's device, to requests and to the decoders of
 * their answers. Reads that the caller cannot do without use `one` and throw on an unknown form,
 * while changes use `optional` or `nothing`, so an accepted change does not fail for want of a
 * body.
 */
import {
  type DeviceRecord,
  InterestGroup,
  Profile,
  type User4Export,
  User4Lists,
  UserState,
} from '../records/account'
import type { IdentityProviders } from '../records/enumerations'
import { form, many, monetization, nothing, one, optional, path, request, unasked, v1, v2 } from '../request'
import { pictureAt } from './pictures'

type Code = { uuid: string; password: string }
type Provider = { provider: IdentityProviders }

/**
 * In `updateUser` a missing name or profile space goes out as an empty part, whereas an undefined
 * or empty birthdate is left out, because `form` drops undefined but keeps ''. An empty
 * `interest_ids` joins to '' and is still sent. `getUsersById` encodes each id by itself: ids 1
 * and 2 give `?ids=1,2`, where the `path` tag would turn a joined list into `1%2C2`.
 */
export const accountRequests = {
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
  getInterestGroups: request(() => v2.get('/references/interest_groups'), many(InterestGroup)),
  updateFcmRegistration: request(
    ({ fcmToken }: { fcmToken: string }) =>
      unasked(v1.put('/users/me/fcm_registrations', { fcm_registration: { token: fcmToken } })),
    nothing,
  ),
  updateDevice: request(
    (device: DeviceRecord) => unasked(monetization.post('/user/device', device)),
    nothing,
  ),
  deleteDevice: request(
    ({ udid }: { udid: string }) => unasked(monetization.delete(path`/user/device/${udid}`)),
    nothing,
  ),
}
