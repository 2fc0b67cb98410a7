/*
 * Keeps two lists in the state: devices by udid and messaging tokens, with the user each belongs
 * to. Registering replaces the earlier entry for the same key, so it adds no second one. Each
 * change assigns a new array instead of altering the old one.
 */
import { oneOf, record, text } from '../../src/api/records/shape.ts'
import { invalid, nothing } from '../http/answers.ts'
import { forUsers } from '../http/router.ts'

const Environment = { Production: 'PRODUCTION', Development: 'DEVELOPMENT' } as const
const Device = record({
  udid: text,
  platform: text,
  environment: oneOf(Environment),
  firebaseToken: text,
  voipToken: text,
})
const Registration = record({ fcm_registration: record({ token: text }) })

export const deviceRoutes = [
  ...forUsers('/core/monetization-api/v1', {
    'POST /user/device': ({ state, user, json }) => {
      const { udid, platform = '', environment, firebaseToken = null, voipToken = null } = Device(json) ?? {}
      if (!udid || !environment) throw invalid({ device: 'is invalid' })
      const device = { udid, platform, environment, firebaseToken, voipToken, user_id: user.id }
      // The filter ignores the user, so a device that somebody else registers moves to them.
      state.devices = [...state.devices.filter(known => known.udid !== udid), device]
      return nothing()
    },

    'DELETE /user/device/:udid': ({ state, user, params }) => {
      // An entry goes only when both udid and user match; a device since registered by another
      // user stays.
      state.devices = state.devices.filter(({ udid, user_id }) => udid !== params.udid || user_id !== user.id)
      return nothing()
    },
  }),
  ...forUsers('/core/api/v1', {
    'PUT /users/me/fcm_registrations': ({ state, user, json }) => {
      const token = Registration(json)?.fcm_registration?.token
      if (!token) throw invalid({ token: "can't be blank" })
      const others = state.fcm_registrations.filter(known => known.token !== token)
      state.fcm_registrations = [...others, { user_id: user.id, token }]
      return nothing()
    },
  }),
]
