/*
 * Declares shapes for signing in as constants that check an answer at run time, and derives each
 * static type from its constant, so the two cannot drift apart.
 */
import { OtpMethod } from './enumerations.ts'
import { flag, number, type Of, oneOf, record, text } from './shape.ts'

/** A one-time code on its way to the user. */
export const Session = record({ uuid: text, expired_at: text, length: number, method: oneOf(OtpMethod) })
export type Session = Of<typeof Session>

export const AccessTokens = record({ access_token: text, refresh_token: text })
export type AccessTokens = Of<typeof AccessTokens>

export const SystemSettings = record({ otp_captcha_required: flag })
export type SystemSettings = Of<typeof SystemSettings>
