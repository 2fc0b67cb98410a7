import { ApiError } from '../../api/ApiError'
import { query } from '../../api/request'
import { parseJson } from '../../utils/parseJson'
import { send } from '../http'
import { ChatLine } from './ChatLine'
import {
  type ChatEvent,
  type ChatRequest,
  type ChatRequests,
  type Credentials,
  chatRequests,
  Failure,
  headersOf,
  queryOf,
  type Said,
  socketAddress,
} from './protocol'

export type * from './protocol'
export { ChatMessage, MESSAGES_AT_ONCE } from './protocol'

interface Options {
  address: string
  apiKey: string
  /** Milliseconds. */
  timeout: number
}

export interface ChatListener {
  onEvent(event: ChatEvent): void
  /** The chats that tell their user nothing are these. */
  onMuted(chatIds: string[]): void
  /** The line was lost for a while, and whatever happened meanwhile has to be read. */
  onRecovered(): void
  onLost(): void
  /** The service does not take the user's token, or takes it no longer. */
  onRefused(reason: string): void
}

type Params<Name extends keyof ChatRequests> = Parameters<ChatRequests[Name]['prepare']>[0]
type Answer<Name extends keyof ChatRequests> = NonNullable<ReturnType<ChatRequests[Name]['decode']>>

interface CallOptions {
  /** In whose name, where that is not the one who is connected. */
  user?: Credentials
  onProgress?(sent: number, total: number): void
  /** Ends it before its time. */
  signal?: AbortSignal
}

/** Uploads take their time. */
const UPLOAD_TIMEOUT = 5 * 60_000

/** The service that keeps the request chats, for one user at a time. */
export class ChatService {
  private readonly options: Options
  /** Who is connected, or about to be. */
  user?: Credentials
  private line?: ChatLine
  private listener?: ChatListener
  /** Ends an attempt to connect. */
  private giveUp?: (reason: string) => void

  constructor(options: Options) {
    this.options = options
  }

  /** Resolves when the line stands, or fails and leaves nothing behind. Whoever was connected is not any more. */
  connect(user: Credentials, listener: ChatListener): Promise<void> {
    this.disconnect()
    const { address, apiKey, timeout } = this.options
    return new Promise((resolve, reject) => {
      let isOpen = false
      const fail = (reason: string) => {
        reject(new ApiError('NetworkError', reason))
        if (this.line === line) this.disconnect()
      }
      const tell = ({ muted, event }: Said) => {
        if (muted ?? event?.muted) listener.onMuted(muted ?? event?.muted ?? [])
        if (event) listener.onEvent(event)
      }
      const line = new ChatLine(socketAddress(address, apiKey, user), timeout, {
        onOpen(said) {
          tell(said)
          if (isOpen) listener.onRecovered()
          isOpen = true
          resolve()
        },
        // What it says between two events may date from when the line was opened.
        onSaid: ({ event }) => tell({ event }),
        onLost: () => (isOpen ? listener.onLost() : fail('The chat service does not answer')),
        onRefused: reason => {
          if (!isOpen) fail(reason)
          listener.onRefused(reason)
        },
      })
      this.user = user
      this.listener = listener
      this.line = line
      this.giveUp = fail
    })
  }

  disconnect(): void {
    const { line, giveUp } = this
    this.line = undefined
    this.user = undefined
    this.listener = undefined
    this.giveUp = undefined
    line?.close()
    giveUp?.('Disconnected')
  }

  /** The network is back: the line need not wait for its next attempt. */
  hurry(): void {
    this.line?.hurry()
  }

  /** Sends the request of that name, in the name of whoever is connected now. */
  async call<Name extends keyof ChatRequests>(
    name: Name,
    params: Params<Name>,
    { onProgress, signal, user = this.user }: CallOptions = {},
  ): Promise<Answer<Name>> {
    const { line } = this
    const { prepare, decode } = chatRequests[name] as unknown as ChatRequest<unknown, Answer<Name>>
    const { method, path, body, parts, watches, query: more } = prepare(params)
    if (!user || (watches && !line?.connectionId))
      throw new ApiError('NetworkError', 'There is no line to the chat service')

    const { address, apiKey, timeout } = this.options
    const ending = new AbortController()
    const end = () => ending.abort()
    const timer = setTimeout(end, parts ? UPLOAD_TIMEOUT : timeout)
    signal?.addEventListener('abort', end)
    if (watches) line?.watching.add(ending)
    const request = {
      method,
      url: `${address}${path}${query({ ...queryOf(apiKey, user, line?.connectionId), ...more })}`,
      headers: { ...headersOf(user), ...(!parts && { 'Content-Type': 'application/json' }) },
      body: parts ?? (body && JSON.stringify(body)),
      signal: ending.signal,
      onProgress,
    }
    const answer = await send(request)
      .catch(failure => {
        throw new ApiError('NetworkError', String(failure))
      })
      .finally(() => {
        clearTimeout(timer)
        signal?.removeEventListener('abort', end)
        line?.watching.delete(ending)
      })
    const read = parseJson(answer.text)
    const isRefused = answer.status < 200 || answer.status > 299
    const value = isRefused ? undefined : decode(read)
    if (value !== undefined) return value
    const { code, message } = Failure(read) ?? {}
    if (answer.status === 401 && user === this.user) {
      this.listener?.onRefused(message ?? '')
      // Not a word about the request itself, which waits for another token.
      throw new ApiError('NetworkError', message)
    }
    throw Object.assign(new ApiError(String(code ?? 'unknown'), message), { httpStatus: answer.status })
  }
}
