/*
 * Signs people in, either with a code for their phone number or with a provider's token. For a
 * phone, `POST /otps` stores a code and answers with its uuid, and `POST /sessions` redeems that
 * uuid with the password. Both ways end in `signIn`, which records a pair of tokens in
 * `state.sign_ins`. Whoever is not known yet becomes a new user on the way.
 */
import { randomUUID } from 'node:crypto'
import { parsePhoneNumberFromString } from 'libphonenumber-js'
import type * as Wire from '../../src/api/records/index.ts'
import { record, text } from '../../src/api/records/shape.ts'
import { blocked, data, invalid, notFound } from '../http/answers.ts'
import { type Ask, forClients } from '../http/router.ts'
import type { Code, State, User } from '../state.ts'

const codeLifetime = 10 * 60_000

/** The code as it is told to the phone, without what it says. */
const announce = ({ settings }: State, { uuid, expired_at }: Code): Wire.Session => ({
  uuid,
  expired_at,
  length: settings.otp_code.length,
  method: settings.otp_method,
})

/**
 * The ISO text in UTC has a fixed width, so two such times can be compared as plain strings, as
 * `redeemCode` does.
 */
const expiry = () => new Date(Date.now() + codeLifetime).toISOString()

const Otp = record({ otp: record({ login: text, recaptcha_token: text }) })
const NewSession = record({
  session: record({ uuid: text, type: text, password: text, provider: text, token: text }),
})

/** Uses a code up and gives the number that it proves; a wrong or outlived one is refused. */
export const redeemCode = (state: State, uuid?: string, password?: string): string => {
  const code = state.codes.find(known => known.uuid === uuid && known.expired_at > new Date().toISOString())
  // The password is the one from the settings, the same for every code. Throwing before the
  // removal below keeps the code for another try until it expires.
  if (!code || password !== state.settings.otp_code) throw invalid({ password: 'wrong or unexisting' })
  // Removes all codes of the number, not just this one, which also sets the count for `otp_limit`
  // back to zero.
  state.codes = state.codes.filter(({ login }) => login !== code.login)
  return code.login
}

/**
 * `more` is spread last and so replaces the empty defaults. A user with a phone starts as
 * phone-verified, while one from a provider has no phone and therefore no country.
 */
const newUser = ({ backend, state }: Ask, more: Partial<User>): User => {
  const id = backend.newId()
  const user: User = {
    id,
    first_name: '',
    last_name: '',
    phone: '',
    country_code: parsePhoneNumberFromString(more.phone ?? '')?.country ?? '',
    getstream_token: `chat-token-${id}`,
    verified: false,
    phone_verified: Boolean(more.phone),
    is_support: false,
    identity_providers: [],
    interest_ids: [],
    ...more,
  }
  state.users.push(user)
  return user
}

const signIn = ({ state }: Ask, user: User): Wire.AccessTokens => {
  // Checked before the tokens are made, so a refused sign-in leaves no entry in `sign_ins`.
  if (user.is_banned) throw blocked()
  const tokens = { access_token: randomUUID(), refresh_token: randomUUID() }
  state.sign_ins.push({ ...tokens, user_id: user.id })
  return tokens
}

/**
 * Who stands behind a provider's token. Without the provider itself the token's own text tells
 * people apart: the same token is always the same person.
 */
export const identityOf = (provider = '', token = '') => {
  if (!provider || !token) throw invalid({ token: 'is invalid' })
  return `${provider}:${token}`
}

const enter = (ask: Ask): Wire.AccessTokens => {
  const session = NewSession(ask.json)?.session ?? {}
  // Closed accounts marked as deleted are passed over, so the same number or identity gets a fresh
  // user.
  const present = ask.state.users.filter(({ deleted }) => !deleted)
  if (session.type === 'provider') {
    const identity = identityOf(session.provider, session.token)
    const known = present.find(user => user.identities?.includes(identity))
    return signIn(
      ask,
      known ??
        newUser(ask, {
          identities: [identity],
          identity_providers: [session.provider ?? ''],
          email: `guest@${session.provider}.example`,
        }),
    )
  }
  const phone = redeemCode(ask.state, session.uuid, session.password)
  return signIn(ask, present.find(user => user.phone === phone) ?? newUser(ask, { phone }))
}

export const signInRoutes = forClients('/core/api/v1', {
  'GET /system_settings': ({ state }) =>
    data({ otp_captcha_required: state.settings.otp_captcha_required } satisfies Wire.SystemSettings),

  'POST /otps': ({ state, json }) => {
    const { login = '', recaptcha_token } = Otp(json)?.otp ?? {}
    if (!/^\+\d{7,15}$/.test(login)) throw invalid({ phone: 'has wrong format' })
    if (state.settings.otp_captcha_required && !recaptcha_token)
      throw invalid({ recaptcha_token: "can't be blank" })
    // Counts the codes stored for this number, which stay until one of them is redeemed. With a
    // limit of 3, the fourth request is refused.
    if (state.codes.filter(code => code.login === login).length >= state.settings.otp_limit)
      throw invalid({ base: "Max count of password's requests reached" })
    const code: Code = { uuid: randomUUID(), login, expired_at: expiry() }
    state.codes.push(code)
    return data(announce(state, code))
  },

  'POST /otps/:uuid/resend': ({ state, params }) => {
    const code = state.codes.find(({ uuid }) => uuid === params.uuid)
    if (!code) throw notFound()
    // Resending prolongs the same code, so the client's uuid stays valid and the limit is not
    // touched.
    code.expired_at = expiry()
    return data(announce(state, code))
  },

  'POST /sessions': ask => data(enter(ask)),
})
