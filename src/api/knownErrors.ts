import type { ApiError } from './ApiError'

/** Texts of the services that the application acts on. */
const KnownServerErrors = {
  NetworkError: 'NetworkError',
  PhoneWrongFormat: 'has wrong format',
  MaxCountRequestsReached: "Max count of password's requests reached",
  WrongPassword: 'wrong or unexisting',
  DuplicateLike: 'duplicate like',
  ObjectDoesNotExist: 'object does not exist',
  PhoneUsed: 'phone: has already been taken',
  ProviderUsed: 'provider: has already been taken',
} as const

/** What the server says against an alias that another space uses, and against whatever else exists once. */
export const SPACE_ALIAS_EXIST = 'has already been taken'

/** When the profile's request fails with one of these, there is no such user any more. */
export const failStatuses: ReadonlySet<number | undefined> = new Set([401, 404])

const says =
  (httpStatus: number, field: string, text: string) =>
  (error: ApiError): boolean =>
    error.httpStatus === httpStatus && error.getErrorDetailFor(field) === text

const isCalled =
  (httpStatus: number, message: string) =>
  (error: ApiError): boolean =>
    error.httpStatus === httpStatus && error.message === message

export const isPhoneWrongFormatError = says(422, 'phone', KnownServerErrors.PhoneWrongFormat)
export const isRequestsLimitReached = says(422, 'base', KnownServerErrors.MaxCountRequestsReached)
export const isWrongPassword = says(422, 'password', KnownServerErrors.WrongPassword)
export const isPhoneUsed = isCalled(422, KnownServerErrors.PhoneUsed)
export const isEmailUsed = isCalled(422, KnownServerErrors.ProviderUsed)
export const isDuplicateLikeError = isCalled(200, KnownServerErrors.DuplicateLike)
export const isObjectDoesNotExist = says(404, 'error', KnownServerErrors.ObjectDoesNotExist)
export const isAccountBlockedError = (error: ApiError): boolean => error.httpStatus === 423
export const isInternalServerError = (error: ApiError): boolean => error.httpStatus === 500
/** The exchange failed, with or without an answer. */
export const isNetworkError = (error: ApiError): boolean => error.code === KnownServerErrors.NetworkError
