/** A failed request. */
export class ApiError extends Error {
  readonly code: string
  httpStatus?: number
  httpStatusText?: string
  details?: Record<string, unknown>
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

  getErrorDetailFor(field: string): unknown {
    return this.details?.[field] || null
  }

  setHandled(): void {
    this.handled = true
  }
}
