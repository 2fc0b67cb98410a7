import { appProvider } from '../core/appProvider'
import { API_DOMAIN_URL_BY_TYPE, BASIC_AUTH, TINODE_CHAT_API_KEY } from '../core/config'
import { type HttpAnswer, type HttpRequest, send } from '../platform/http'
import { locale } from '../translations'
import { ApiError } from './ApiError'
import { ExchangeLog } from './ExchangeLog'
import { Queue } from './Queue'
import { RequestApiType } from './records/enumerations'
import type { Answer, RequestDefinition, RequestDescription } from './request'
import { type Requests, requests } from './requests'
import { whileMoving } from './whileMoving'

const TIMEOUT = 60000
const SOCIAL_API_TIMEOUT = 20000
const SLOW = 1000
/** Devices queue what goes to one host beyond five or six requests, and their queue counts as waiting time. */
const REQUESTS_AT_ONCE = 4
const UPLOADS_AT_ONCE = 2

export interface CallOptions {
  /** Keeps the global error handler from reporting. */
  skipErrorHandler?: boolean
  /** Follows the files of a form on their way. */
  onProgress?(sent: number, total: number): void
  /** Speaks for a user who has signed out since, whose answer comes all the same. */
  token?: string
}

type Arguments<K extends keyof Requests> =
  Parameters<Requests[K]['prepare']> extends [infer Params]
    ? [params: Params, options?: CallOptions]
    : [params?: undefined, options?: CallOptions]
type Result<K extends keyof Requests> = ReturnType<Requests[K]['decode']>
type ErrorHandler = (error: ApiError, silent?: boolean) => void

const headersOf = ({ apiType, form }: RequestDescription, token: string): Record<string, string> => ({
  Authorization: token ? `Bearer ${token}` : `Basic ${BASIC_AUTH}`,
  'Accept-Language': locale,
  // The network layer writes the header of a form, which holds the boundary between its parts.
  ...(!form && { 'Content-Type': 'application/json' }),
  ...(apiType === RequestApiType.ChatApi && {
    'X-Borvanite-ApiKey': TINODE_CHAT_API_KEY,
    'X-Borvanite-Token': token,
  }),
})

/** An answer came, but not one that we understand. */
const unreadable = (failure: unknown): ApiError =>
  Object.assign(new ApiError('NetworkError', String(failure)), { httpStatus: 200 })

const readably = <T>(read: () => T): T => {
  try {
    return read()
  } catch (failure) {
    throw unreadable(failure)
  }
}

/** The application's only road to its services. */
export class Api {
  private errorHandler?: ErrorHandler
  private readonly queues = new Map<string, Queue>()

  setErrorHandler(handler: ErrorHandler): void {
    this.errorHandler = handler
  }

  /**
   * Sends the request of that name. Parameters and answer are those of its row in the table. The
   * answer to a user who has signed out since never comes.
   */
  async call<K extends keyof Requests>(name: K, ...[params, options]: Arguments<K>): Promise<Result<K>> {
    const { prepare, decode } = requests[name] as unknown as RequestDefinition<[unknown], Result<K>>
    const description = prepare(params)
    const answer = this.makeRequest(description, options).then(content => readably(() => decode(content)))
    try {
      return await (options?.token ? answer : appProvider.application.epoch.guard(answer))
    } catch (failure) {
      const error = ApiError.isApiError(failure) ? failure : new ApiError('NetworkError', String(failure))
      error.apiHandler = name
      this.report(error, options?.skipErrorHandler)
      throw error
    }
  }

  /** The handler may raise the error again for its other callers; ours gets it in any case. */
  private report(error: ApiError, silent?: boolean): void {
    try {
      this.errorHandler?.(error, silent)
    } catch {}
  }

  private async makeRequest(description: RequestDescription, options: CallOptions = {}): Promise<Answer> {
    const { epoch, model } = appProvider.application
    const { method, path, apiType, data, form, anonymous, confidential } = description
    const { signal: ended } = epoch
    const isUpload = form?.some(({ value }) => typeof value !== 'string') ?? false
    const token = anonymous ? '' : (options.token ?? model.session.accessToken)
    const outgoing = {
      method,
      url: API_DOMAIN_URL_BY_TYPE[apiType] + path,
      headers: headersOf(description, token),
      body: form ?? (data ? JSON.stringify(data) : undefined),
    }
    // After a sign-out nobody waits for what was only to be read, and no upload may hold up those of the
    // next user. Everything else still leaves, the sign-out's own requests among it.
    const endsWithUser = method === 'GET' || isUpload
    const patience = apiType === RequestApiType.SocialActivityApi ? SOCIAL_API_TIMEOUT : TIMEOUT

    return this.queue(apiType, isUpload).run(() =>
      whileMoving(patience, endsWithUser ? ended : undefined, async (signal, moved) => {
        const request: HttpRequest = {
          ...outgoing,
          signal,
          onProgress: (sent, total) => {
            moved()
            if (!ended.aborted) options.onProgress?.(sent, total)
          },
        }
        const log = new ExchangeLog(request, confidential)
        return this.read(await send(request), apiType, log, token)
      }),
    )
  }

  /** Uploads take long, so they have a queue of their own. */
  private queue(apiType: RequestApiType, isUpload: boolean): Queue {
    const name = isUpload ? `${apiType} uploads` : apiType
    const queue = this.queues.get(name) ?? new Queue(isUpload ? UPLOADS_AT_ONCE : REQUESTS_AT_ONCE)
    this.queues.set(name, queue)
    return queue
  }

  private read(answer: HttpAnswer, apiType: RequestApiType, log: ExchangeLog, token: string): Answer {
    const { logger } = appProvider.application
    if (answer.status < 200 || answer.status > 299) {
      logger.error(log.failure(answer))
      if (answer.status === 401) this.endSession(token)
      throw ApiError.fromAnswer(answer)
    }
    const contentType = answer.header('Content-Type')
    if (!contentType || contentType === 'text/plain' || !answer.text) return {}
    const body = readably(() => JSON.parse(answer.text))
    if (apiType === RequestApiType.SocialActivityApi && body?.error !== undefined)
      throw Object.assign(new ApiError('social api error', body.error || 'social api error'), {
        httpStatus: answer.status,
      })
    if (log.elapsed > SLOW) logger.error(log.slowness(answer))
    return { data: body?.data || body, page: body?.page }
  }

  /** Only the current token's refusal ends the session; a late answer may belong to an earlier one. */
  private endSession(refused: string): void {
    const app = appProvider.application
    if (!refused || refused !== app.model.session.accessToken) return
    app.logout()
    app.navigateToWelcome()
  }
}
