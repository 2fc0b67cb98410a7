import { parseJson } from '../utils/parseJson'

/** A failed request. */
export class ApiError extends Error {
  readonly code: string
  /** Absent when no answer came. */
  httpStatus?: number
  httpStatusText?: string
  /** What the server says about single fields. */
  details?: Record<string, unknown>
  /** Whoever fails knows about it; nothing needs to be shown. */
  handled = false
  /** The request's name. */
  apiHandler = ''

  constructor(code: string, message = '') {
    super(message)
    this.code = code
  }

  static isApiError(value: unknown): value is ApiError {
    return value instanceof ApiError
  }

  /** There is nothing any more of what the request was about. */
  static isGone(value: unknown): boolean {
    return ApiError.isApiError(value) && value.httpStatus === 404
  }

  /** An answer that says no. After any other failure the server may have done what it was asked all the same. */
  static isRefusal(value: unknown): boolean {
    return ApiError.isApiError(value) && Math.trunc((value.httpStatus ?? 0) / 100) === 4
  }

  /** The server is done with the request, for better or worse. What stands before it answers with higher numbers. */
  static isAnswer(value: unknown): boolean {
    return ApiError.isApiError(value) && value.httpStatus !== undefined && value.httpStatus <= 500
  }

  /** Not a word about the request itself, which may succeed a little later. */
  static isPassing(value: unknown): boolean {
    return ApiError.isApiError(value) && (!ApiError.isRefusal(value) || value.httpStatus === 429)
  }

  /** The failure that an answer tells, in one of the forms of our services or in none of them. */
  static fromAnswer(answer: { status: number; statusText: string; text: string }): ApiError {
    const body = parseJson(answer.text)
    const isRecord = typeof body === 'object' && body !== null
    const fields: [string, unknown][] = isRecord
      ? Object.entries(('errors' in body && body.errors) || body)
      : []
    const details: Record<string, unknown> = {}
    let message = isRecord ? '' : answer.text
    for (const [name, value] of fields) {
      details[name] = Array.isArray(value) ? value.join(';') : value
      if (Array.isArray(value)) message = `${name}: ${details[name]}`
    }
    if (details.detail) message = String(details.detail)
    return Object.assign(new ApiError('NetworkError', message), {
      httpStatus: answer.status,
      httpStatusText: answer.statusText,
      details: isRecord ? details : undefined,
    })
  }

  getErrorDetailFor(field: string): unknown {
    return this.details?.[field] || null
  }

  setHandled(): void {
    this.handled = true
  }
}
