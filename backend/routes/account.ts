/*
 * Answers what users ask about their own account: reading and changing the profile, proving a
 * phone number or an outside identity, looking up other people, and leaving. The handlers change
 * the user's record in the shared state in place, and those that answer with a profile build it
 * from that record afterwards. A phone number or identity is compared with the other accounts
 * before it is written, so a refused claim leaves the record as it was.
 */
import type * as Wire from '../../src/api/records/index.ts'
import { record, text } from '../../src/api/records/shape.ts'
import { data, invalid, nothing } from '../http/answers.ts'
import { forUsers } from '../http/router.ts'
import { find } from '../state.ts'
import { pointOf } from '../town/geo.ts'
import { personOf, profileOf } from '../views/people.ts'
import { identityOf, redeemCode } from './signIn.ts'
import { removeSpace } from './spaces.ts'

const PhoneProof = record({ otp: record({ uuid: text, password: text }) })
const Identity = record({ identity: record({ token: text, provider: text }) })

export const accountRoutes = [
  ...forUsers('/core/api/v1', {
    'GET /users/me': ({ state, user }) => data(profileOf(state, user)),

    'PATCH /users/me': ({ backend, state, user, form }) => {
      const avatar = form.file('user[avatar]')
      const interests = form.text('user[interest_ids]')
      user.first_name = form.text('user[first_name]') ?? user.first_name
      user.last_name = form.text('user[last_name]') ?? user.last_name
      // An empty id keeps the present profile space, because || passes over ''. The names and the
      // birthdate use ??, so there an empty value is stored and only a missing one is ignored.
      user.profile_space_id = form.text('user[profile_space_id]') || user.profile_space_id
      user.birthdate = form.text('user[birthdate]') ?? user.birthdate
      if (avatar) user.avatar = backend.keep(avatar)
      // An empty field clears the list, since ''.split(',') gives [''] and the filter drops it;
      // '3,,7' becomes ['3', '7'].
      if (interests !== undefined) user.interest_ids = interests.split(',').filter(Boolean)
      return data(profileOf(state, user))
    },

    'PATCH /users/me/location': ({ user, form }) => {
      const position = pointOf(form.text('location[lat]'), form.text('location[lng]'))
      if (!position) throw invalid({ location: 'is invalid' })
      Object.assign(user, position)
      return nothing()
    },

    'GET /users/me/state': ({ state, user }) =>
      data({
        notifications: { complaints: state.complaints.filter(({ owner_id }) => owner_id === user.id).length },
        location: { distance_for_update: 500 },
        media: { video: { maxWidth: 1280, maxHeight: 720 } },
      } satisfies Wire.UserState),

    'GET /users': ({ state, query }) => {
      const ids = (query.get('ids') ?? '').split(',')
      // Unknown ids are left out without an error, so the answer can be shorter than the question.
      // It keeps the order asked for.
      return data(ids.flatMap(id => (find(state, 'users', id) ? [personOf(state, id)] : [])))
    },

    'DELETE /users/me': ({ state, user }) => {
      const isOther = ({ user_id }: { user_id: string }) => user_id !== user.id
      const profile = find(state, 'spaces', user.profile_space_id)
      // The record itself stays in the list, only marked. The checks for taken phones and
      // identities pass over deleted users, which frees both for another account.
      user.deleted = true
      if (profile) removeSpace(state, profile)
      state.memberships = state.memberships.filter(isOther)
      state.sign_ins = state.sign_ins.filter(isOther)
      state.devices = state.devices.filter(isOther)
      state.fcm_registrations = state.fcm_registrations.filter(isOther)
      return nothing()
    },

    'POST /verification_requests': ({ state, user }) => {
      user.verified = true
      return data(profileOf(state, user))
    },

    'POST /users/me/verify_phone': ({ state, user, json }) => {
      const { uuid, password } = PhoneProof(json)?.otp ?? {}
      const phone = redeemCode(state, uuid, password)
      // Leaving out the user's own record lets them prove the number they already have once more.
      if (state.users.some(other => other !== user && other.phone === phone && !other.deleted))
        throw invalid({ phone: 'has already been taken' })
      user.phone = phone
      user.phone_verified = true
      return nothing()
    },

    'POST /users/me/identity_providers': ({ state, user, json }) => {
      const { provider, token } = Identity(json)?.identity ?? {}
      const identity = identityOf(provider, token)
      if (state.users.some(other => other !== user && !other.deleted && other.identities?.includes(identity)))
        throw invalid({ provider: 'has already been taken' })
      // The new identity replaces the earlier one; an account holds one at a time.
      user.identities = [identity]
      user.identity_providers = [provider ?? '']
      user.email ??= `${user.first_name?.toLowerCase() || 'guest'}@${provider}.example`
      return data(profileOf(state, user))
    },
  }),
  ...forUsers('/core/api/v2', {
    'GET /references/interest_groups': ({ state }) =>
      data(state.interest_groups satisfies Wire.InterestGroup[]),
  }),
]
