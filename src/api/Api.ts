import { appProvider } from '../core/appProvider'
import { API_DOMAIN_URL_BY_TYPE, BASIC_AUTH, TINODE_CHAT_API_KEY } from '../core/config'
import { type HttpAnswer, type HttpRequest, send } from '../platform/http'
import { locale } from '../translations'
import { parseJson } from '../utils/parseJson'
import { ApiError } from './ApiError'
import { ExchangeLog } from './ExchangeLog'
import { type Lane, Queue } from './Queue'
import { RequestApiType } from './records/enumerations'
import type { Answer, RequestDefinition, RequestDescription } from './request'
import { type Requests, requests } from './requests'
import { ServiceClock } from './ServiceClock'
import { whileMoving } from './whileMoving'

const TIMEOUT = 60000
const SOCIAL_API_TIMEOUT = 20000
const SLOW = 1000

/**
 * Devices open five or six connections to one host. What is beyond them waits where nothing can overtake it,
 * and where its time runs already. A change is the user's own doing: the last connection is free for it, and
 * the one before for what a screen reads while much is loaded in the background.
 */
const REQUESTS_AT_ONCE = 5
const READING: Lane = { room: 4 }
const BACKGROUND: Lane = { room: 3, latestFirst: true }
const UPLOADS_AT_ONCE = 2

export interface CallOptions {
  /** Keeps the global error handler from reporting. */
  skipErrorHandler?: boolean
  /** One of many that are read for whatever may come into view. Everything else overtakes it. */
  background?: boolean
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

/** What most services put around an answer. */
interface Envelope {
  data?: unknown
  page?: unknown
  error?: string
}

/** The application's only road to its services. */
export class Api {
  private errorHandler?: ErrorHandler
  private readonly hosts = new Map<string, Queue>()
  private readonly uploads = new Queue(UPLOADS_AT_ONCE)
  private readonly clock = new ServiceClock()

  get now(): number {
    return this.clock.now
  }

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
    // Whoever starts something anew has done with what the last attempt met.
    if (!description.reads && !description.unasked) appProvider.application.model.snacksCtrl.hidePassing()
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
    const { method, path, apiType, data, form, anonymous, confidential, reads } = description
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
    const endsWithUser = reads || isUpload
    const patience = apiType === RequestApiType.SocialActivityApi ? SOCIAL_API_TIMEOUT : TIMEOUT

    const lane = options.background ? BACKGROUND : endsWithUser ? READING : undefined
    const exchange = () =>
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
      })
    const sendInTurn = () => this.host(outgoing.url).run(exchange, lane)
    return isUpload ? this.uploads.run(sendInTurn) : sendInTurn()
  }

  private host(url: string): Queue {
    const name = url.split('/')[2] ?? ''
    const queue = this.hosts.get(name) ?? new Queue(REQUESTS_AT_ONCE)
    this.hosts.set(name, queue)
    return queue
  }

  private read(answer: HttpAnswer, apiType: RequestApiType, log: ExchangeLog, token: string): Answer {
    const { logger } = appProvider.application
    const time = Date.parse(answer.header('Date') ?? '')
    if (time) this.clock.set(time)
    if (answer.status < 200 || answer.status > 299) {
      logger.error(log.failure(answer))
      if (answer.status === 401) this.endSession(token)
      throw ApiError.fromAnswer(answer)
    }
    const contentType = answer.header('Content-Type')
    if (!contentType || contentType === 'text/plain' || !answer.text) return {}
    const body = parseJson(answer.text) as Envelope | undefined
    if (body === undefined) return { unreadable: true }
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
    app.endAccess()
  }
}
