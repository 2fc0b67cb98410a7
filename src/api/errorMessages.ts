import type { Application } from '../core/Application'
import { strings } from '../translations'
import type { ApiError } from './ApiError'
import {
  isAccountBlockedError,
  isDuplicateLikeError,
  isEmailUsed,
  isInternalServerError,
  isNetworkError,
  isObjectDoesNotExist,
  isPhoneUsed,
  isPhoneWrongFormatError,
  isRequestsLimitReached,
  isWrongPassword,
} from './knownErrors'

type Failing = Pick<Application, 'navigateToBannedProfileScreen'>

const signInTexts: [matches: (error: ApiError) => boolean, key: string][] = [
  [isPhoneWrongFormatError, 'verification.phone.error'],
  [isAccountBlockedError, 'block.account'],
  [isRequestsLimitReached, 'common.login.limit'],
  [isWrongPassword, 'code.error'],
  [isPhoneUsed, 'number.use.description'],
  [isEmailUsed, 'email.use.description'],
]

/** A refusal without words of its own only names its status. */
const statusTexts: Record<string, string> = {
  Forbidden: 'common.refused.rights',
  'Not Found': 'common.refused.gone',
}

export const statusTextOf = ({ message }: ApiError): string => {
  const key = statusTexts[message]
  return key ? strings(key) : ''
}

/**
 * What the server says about the request itself can be shown. The page of a broken gateway, the words of
 * a network library or the code of a failure that came without words cannot.
 */
const shownMessage = (error: ApiError): string => {
  if (isNetworkError(error) && !error.httpStatus) return strings('common.internet_connection.error')
  const statusText = statusTextOf(error)
  if (statusText) return statusText
  const isAboutTheRequest = !isNetworkError(error) || (error.details && (error.httpStatus ?? 0) < 500)
  const hasWords = isAboutTheRequest && error.message !== error.code
  return (hasWords && error.message) || strings('create_password.alert.description')
}

export const processOtpErrorMessage = (error: ApiError, app: Failing): string => {
  if (isAccountBlockedError(error)) app.navigateToBannedProfileScreen()
  const known = signInTexts.find(([matches]) => matches(error))
  return known ? strings(known[1]) : shownMessage(error)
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
