import { OtpMethod, VersionTypesEnum } from './enumerations.ts'
import { entity, flag, list, number, type Of, oneOf, record, text } from './shape.ts'

/** A one-time code on its way to the user. */
export const Session = record({ uuid: text, expired_at: text, length: number, method: oneOf(OtpMethod) })
export type Session = Of<typeof Session>

export const AccessTokens = record({ access_token: text, refresh_token: text })
export type AccessTokens = Of<typeof AccessTokens>

export const SystemSettings = record({ otp_captcha_required: flag })
export type SystemSettings = Of<typeof SystemSettings>

export const Interest = entity({ name: text })
export type Interest = Of<typeof Interest>

export const InterestGroup = entity({ key: text, name: text, interests: list(Interest) })
export type InterestGroup = Of<typeof InterestGroup>

/** The signed-in user. */
export const Profile = entity({
  first_name: text,
  last_name: text,
  avatar: text,
  address: text,
  birthdate: text,
  phone: text,
  profile_space_id: text,
  verified: flag,
  country_code: text,
  getstream_token: text,
  is_support: flag,
  phone_verified: flag,
  identity_providers: list(text),
  email: text,
  interest_groups: list(InterestGroup),
})
export type Profile = Of<typeof Profile>

/** The user's own data as a form sends it. A picture may lie on the device or on the web; either is uploaded. */
export interface User4Export {
  first_name?: string
  last_name?: string
  profile_space_id?: string
  birthdate?: string
  avatar?: string
  interest_ids?: string[]
}

export const ProfileSpace4Lists = entity({
  avatar: text,
  name: text,
  cover: text,
  profession: text,
  deleted: flag,
  is_banned: flag,
})
export type ProfileSpace4Lists = Of<typeof ProfileSpace4Lists>

/** Another user, as lists and members show them. */
export const User4Lists = entity({
  first_name: text,
  last_name: text,
  avatar: text,
  deleted: flag,
  is_banned: flag,
  profile_space: ProfileSpace4Lists,
})
export type User4Lists = Of<typeof User4Lists>

export const MediaDimentions = record({ maxWidth: number, maxHeight: number })
export type MediaDimentions = Of<typeof MediaDimentions>

export const UserState = record({
  notifications: record({ complaints: number }),
  location: record({ distance_for_update: number }),
  media: record({ video: MediaDimentions }),
})
export type UserState = Of<typeof UserState>

/** A points account; `balance` is in hundredths of a point. */
export const UserCash = record({ id: number, balance: number, base_balance: number, currency: text })
export type UserCash = Of<typeof UserCash>

export const ReferralInfo = record({ installed: number, registered: number, communityCreated: number })
export type ReferralInfo = Of<typeof ReferralInfo>

export const ReferralCode = record({ code: text })
export type ReferralCode = Of<typeof ReferralCode>

export const AppUpdate = record({ update_available: flag, detail: record({ type: oneOf(VersionTypesEnum) }) })
export type AppUpdate = Of<typeof AppUpdate>

/** A registered user found in the phone book; `recordId` is the entry that matched. */
export const MatchedContact = entity({ recordId: text, firstName: text, lastName: text })
export type MatchedContact = Of<typeof MatchedContact>

export interface PhoneBookEntry {
  recordId: string
  firstName: string
  lastName: string
  phoneNumbers: string[]
  emailAddresses: string[]
}

export interface DeviceRecord {
  udid: string
  platform: string
  environment: 'PRODUCTION' | 'DEVELOPMENT'
  firebaseToken: string | null
  voipToken: string | null
}

export interface CallNotification {
  userIds: string[]
  callInfo: {
    uuid: string
    handle: string
    initiatorId: number
    opponentIds: number[]
    callType: 'AUDIO' | 'VIDEO'
  }
}
