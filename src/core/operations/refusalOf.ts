/*
 * Explains a failed request in one text, from the most specific reason to the most general.
 */
import type { ApiError } from '../../api/ApiError'
import { statusTextOf } from '../../api/errorMessages'
import { SPACE_ALIAS_EXIST } from '../../api/knownErrors'
import { strings } from '../../translations'

/** Why a form was not stored. In quotes stands what support will ask for. */
export const refusalOf = (error: ApiError): string => {
  const { httpStatus, details, message } = error
  if (error.getErrorDetailFor('alias') === SPACE_ALIAS_EXIST) return strings('nickname.exists.error')
  if (!httpStatus) return strings('common.internet_connection.error')
  const statusText = statusTextOf(error)
  if (statusText) return statusText
  // Status 500 with details and the message Oops is quoted as "500, Oops", without details as
  // "500" alone.
  const answer = details && message ? `${httpStatus}, ${message}` : httpStatus
  return `${strings('create_password.alert.description')} "${answer}"`
}
