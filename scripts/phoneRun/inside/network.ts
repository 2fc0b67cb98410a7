/*
 * Carries a request of Expo's `fetch` to the host and its answer back, both as JSON. The request
 * holds on to the response object it was made with and fills it just before the promise of `start`
 * resolves. Until then the response reads as status -1, with no headers and an empty text.
 */
import { decode, encode } from './engine'
import { host } from './host'
import { SharedObject } from './sharedObjects'

interface Answer {
  status: number
  statusText: string
  headers: [string, string][]
  text: string
}

/** Both halves of Expo's `fetch`: a request fills the response that it was made with. */
export class NativeResponse extends SharedObject {
  answer?: Answer
  url = ''
  readonly redirected = false
  get _rawHeaders() {
    return this.answer?.headers ?? []
  }
  get status() {
    return this.answer?.status ?? -1
  }
  get statusText() {
    return this.answer?.statusText ?? ''
  }
  async text() {
    return this.answer?.text ?? ''
  }
  async arrayBuffer() {
    return encode(this.answer?.text ?? '').buffer
  }
  async startStreaming() {
    return encode(this.answer?.text ?? '')
  }
}

export class NativeRequest extends SharedObject {
  readonly #response: NativeResponse
  /**
   * Has no effect until `start` replaces it with the rejection of its own promise.
   */
  #cancel = () => {}
  constructor(response: NativeResponse) {
    super()
    this.#response = response
  }
  start(
    url: string,
    { method, headers, redirect }: { method: string; headers: [string, string][]; redirect: string },
    body: Uint8Array | null,
  ) {
    return new Promise<void>((resolve, reject) => {
      this.#cancel = () => reject(new Error('The request was cancelled'))
      // An empty answer rejects and leaves the response unfilled. A promise settles only once, so
      // cancelling after the answer changes nothing.
      host.send(JSON.stringify({ url, method, headers, redirect, body: body && decode(body) }), answer => {
        if (!answer) return reject(new Error('The network is unreachable'))
        this.#response.url = url
        this.#response.answer = JSON.parse(answer)
        resolve()
      })
    })
  }
  cancel() {
    this.#cancel()
  }
}
