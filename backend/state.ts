import type * as Wire from '../src/api/records/index.ts'

/** How the backend behaves, as far as that is not a record of its own. */
export interface Settings {
  /** The one-time code of every sign-in. Its length is what the application asks for. */
  otp_code: string
  otp_method: 'sms' | 'flashcall'
  otp_captcha_required: boolean
  /** Codes that one number may ask for without using one. */
  otp_limit: number
  /** What the update check answers. */
  update: 'none' | 'regular' | 'important' | 'critical'
}

export interface User extends Omit<Wire.Profile, 'interest_groups'> {
  interest_ids: string[]
  /** The accounts at identity providers that are bound, each written "provider:token". */
  identities?: string[]
  /** An administrator has closed the account: signing in answers 423. */
  is_banned?: boolean
  deleted?: boolean
}

/** A sign-in; its access token is what requests carry. */
export interface SignIn {
  access_token: string
  refresh_token: string
  user_id: string
}

export interface Code {
  uuid: string
  login: string
  expired_at: string
}

export interface StoredDevice extends Wire.DeviceRecord {
  user_id: string
}

/**
 * Everything the backend knows. The control interface shows and replaces these collections by their
 * names, so each holds plain JSON.
 */
export interface State {
  settings: Settings
  users: User[]
  sign_ins: SignIn[]
  codes: Code[]
  devices: StoredDevice[]
  fcm_registrations: { user_id: string; token: string }[]
  interest_groups: Wire.InterestGroup[]
}
