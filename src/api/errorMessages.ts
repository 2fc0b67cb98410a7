import type { Application } from '../core/Application'
import { strings } from '../translations'
import type { ApiError } from './ApiError'
import {
  isAccountBlockedError,
  isDuplicateLikeError,
  isInternalServerError,
  isNetworkError,
  isObjectDoesNotExist,
  SPACE_ALIAS_EXIST,
} from './knownErrors'

type Failing = Pick<Application, 'navigateToBannedProfileScreen'>

/** What the services say against a value, of a certain name or of any, and the text that users read instead. */
const knownWords: Record<string, string> = {
  [`alias: ${SPACE_ALIAS_EXIST}`]: 'nickname.exists.error',
  [`phone: ${SPACE_ALIAS_EXIST}`]: 'number.use.description',
  [`provider: ${SPACE_ALIAS_EXIST}`]: 'email.use.description',
  'phone: has wrong format': 'verification.phone.error',
  'password: wrong or unexisting': 'code.error',
  "base: Max count of password's requests reached": 'common.login.limit',
  'balance: is not sufficient': 'points.insufficient',
  "can't be blank": 'verification.required',
  'is invalid': 'common.refused.value',
  'are invalid': 'common.refused.value',
  'does not exist': 'common.refused.gone',
  'has already been decided': 'request.notification.closed',
  // A refusal without words of its own only names its status.
  Forbidden: 'common.refused.rights',
  'Not Found': 'common.refused.gone',
  'object does not exist': 'common.refused.gone',
}

/** In the user's language, or nothing when these words are new to us. */
export const translatedWords = (name: string, words: unknown): string => {
  const said = String(words).split(';')
  const key = said.map(one => knownWords[`${name}: ${one}`] ?? knownWords[one]).find(Boolean)
  return key ? strings(key) : ''
}

const knownText = (error: ApiError): string => {
  if (isAccountBlockedError(error)) return strings('block.account')
  if (isNetworkError(error) && !error.httpStatus) return strings('common.internet_connection.error')
  const said = [...Object.entries(error.details ?? {}), ['', error.message] as const]
  return said.map(([name, words]) => translatedWords(name, words)).find(Boolean) ?? ''
}

/** In quotes stands what support will ask for. */
const unknownText = (...answer: (string | number | undefined | false)[]): string => {
  const general = strings('create_password.alert.description')
  const said = answer.filter(Boolean).join(', ')
  return said ? `${general} "${said}"` : general
}

/**
 * What the server says about the request itself can be quoted. The page of a broken gateway, the words of
 * a network library or the code of a failure that came without words cannot.
 */
const shownMessage = (error: ApiError): string => {
  const { code, details, httpStatus = 0, message } = error
  const known = knownText(error)
  if (known) return known
  if (!isNetworkError(error)) return unknownText(message !== code && message)
  return details && message && httpStatus < 500 ? unknownText(httpStatus, message) : unknownText()
}

/** Why a form was not stored. */
export const refusalOf = (error: ApiError): string =>
  knownText(error) || unknownText(error.httpStatus, error.details && error.message)

export const processOtpErrorMessage = (error: ApiError, app: Failing): string => {
  if (isAccountBlockedError(error)) app.navigateToBannedProfileScreen()
  return shownMessage(error)
}

/** Counters and comments load beside a feed; what they commonly run into is nobody's concern. */
export const processSocialApiErrorMessage = (error: ApiError): string => {
  if (!isDuplicateLikeError(error) && !isObjectDoesNotExist(error) && !isInternalServerError(error))
    return shownMessage(error)
  error.setHandled()
  return ''
}

const mappings: Record<string, (error: ApiError, app: Failing) => string> = {
  requestOtp: processOtpErrorMessage,
  resendOtp: processOtpErrorMessage,
  checkOtp: processOtpErrorMessage,
  verifyPhone: processOtpErrorMessage,
  signInWithSocial: processOtpErrorMessage,
  bindIdentityProvider: processOtpErrorMessage,
  getEntitySocialStatus: processSocialApiErrorMessage,
  getEntityComments: processSocialApiErrorMessage,
  sendComment: processSocialApiErrorMessage,
  setEntityLike: processSocialApiErrorMessage,
}

/** The text that tells a user what went wrong; empty when there is nothing to tell. */
export const processErrorMessage = ({ error, app }: { error: ApiError; app: Failing }): string =>
  (mappings[error.apiHandler] ?? shownMessage)(error, app)
