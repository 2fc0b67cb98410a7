import type { ApiError } from './ApiError'

/** Texts of the services that the application acts on. */
const KnownServerErrors = {
  NetworkError: 'NetworkError',
  DuplicateLike: 'duplicate like',
  ObjectDoesNotExist: 'object does not exist',
} as const

/** What the server says against an alias that another space uses, and against whatever else exists once. */
export const SPACE_ALIAS_EXIST = 'has already been taken'

/** When the profile's request fails with one of these, there is no such user any more. */
export const failStatuses: ReadonlySet<number | undefined> = new Set([401, 404])

export const isDuplicateLikeError = ({ httpStatus, message }: ApiError): boolean =>
  httpStatus === 200 && message === KnownServerErrors.DuplicateLike
export const isObjectDoesNotExist = (error: ApiError): boolean =>
  error.httpStatus === 404 && error.getErrorDetailFor('error') === KnownServerErrors.ObjectDoesNotExist
export const isAccountBlockedError = (error: ApiError): boolean => error.httpStatus === 423
export const isInternalServerError = (error: ApiError): boolean => error.httpStatus === 500
/** The exchange failed, with or without an answer. */
export const isNetworkError = (error: ApiError): boolean => error.code === KnownServerErrors.NetworkError
