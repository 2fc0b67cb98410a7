import { appProvider } from '../core/appProvider'
import { ApiError } from './ApiError'
import type { RequestDefinition, RequestDescription } from './request'
import { type Requests, requests } from './requests'

export interface CallOptions {
  /** Keeps the global error handler from reporting. */
  skipErrorHandler?: boolean
}

type Arguments<K extends keyof Requests> =
  Parameters<Requests[K]['prepare']> extends [infer Params]
    ? [params: Params, options?: CallOptions]
    : [params?: undefined, options?: CallOptions]
type Answer<K extends keyof Requests> = ReturnType<Requests[K]['decode']>
type ErrorHandler = (error: ApiError, silent?: boolean) => void

/** The application's only road to its services. */
export class Api {
  private errorHandler?: ErrorHandler

  setErrorHandler(handler: ErrorHandler): void {
    this.errorHandler = handler
  }

  /**
   * Sends the request of that name. Parameters and answer are those of its row in the table. The
   * answer to a user who has signed out since never comes.
   */
  call<K extends keyof Requests>(name: K, ...[params, options]: Arguments<K>): Promise<Answer<K>> {
    const { prepare, decode } = requests[name] as unknown as RequestDefinition<unknown, Answer<K>>
    return appProvider.application.epoch.guard(
      this.makeRequest(prepare(params))
        .then(decode)
        .catch(failure => {
          const error = ApiError.isApiError(failure) ? failure : new ApiError('NetworkError', String(failure))
          error.apiHandler = name
          this.errorHandler?.(error, options?.skipErrorHandler)
          throw error
        }),
    )
  }

  private async makeRequest(_description: RequestDescription): Promise<unknown> {
    throw new ApiError('NetworkError')
  }
}
