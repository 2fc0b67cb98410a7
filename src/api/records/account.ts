/*
 * Describes the signed-in user, other users and the application's settings as shapes that clean
 * what arrives, each with a type of the same name derived from it. Anything made with `entity` is
 * dropped when it has no id, and its other members may each be absent. What the application sends
 * is a plain interface, as nothing there needs cleaning. Shapes are built while the module loads,
 * so a nested one has to stand above its user.
 */
import { entity, flag, list, number, type Of, record, text } from './shape.ts'

export const Interest = entity({ name: text })
export type Interest = Of<typeof Interest>

/**
 * An interest without an id is left out of `interests`, while its group stays.
 */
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

/**
 * When this part of a user has no usable id, `profile_space` is absent but the user is still read.
 */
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

/**
 * No level needs an id and every level may be absent, so a reader has to check `media`, `video`
 * and `maxWidth` one by one.
 */
export const UserState = record({
  notifications: record({ complaints: number }),
  location: record({ distance_for_update: number }),
  media: record({ video: MediaDimentions }),
})
export type UserState = Of<typeof UserState>

export interface DeviceRecord {
  udid: string
  platform: string
  environment: 'PRODUCTION' | 'DEVELOPMENT'
  /**
   * Not optional: a device without a token has to say so with null.
   */
  firebaseToken: string | null
  voipToken: string | null
}
