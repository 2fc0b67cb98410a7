/*
 * Writes what the log keeps of one exchange, with secrets masked or left out. Api creates an
 * instance right before it sends, so the time counts from there, and asks for failure() on a
 * status outside 200 to 299 or slowness() when a readable answer took over a second. Both start
 * with the request and pass bodies through the same masking.
 */
import type { HttpAnswer, HttpRequest } from '../platform/http'
import { parseJson } from '../utils/parseJson'

const MASK = '***'
const SECRET_HEADERS = /^(authorization|x-borvanite-(apikey|token))$/i
/** Tokens, one-time codes, and whatever identifies the user who signs in or the people they know. */
const SECRET_MEMBERS = /(token|password)s?$|^(code|login|phone|phoneNumbers|emailAddresses|contacts)$/i

/** JSON text without its secrets. */
const masked = (value: unknown): string | undefined =>
  JSON.stringify(value, (name, member) => (member && SECRET_MEMBERS.test(name) ? MASK : member))

/** What the log tells of one exchange. The number ties its lines together. */
export class ExchangeLog {
  private readonly id = Math.round(Math.random() * 10000)
  private readonly started = performance.now()
  private readonly request: HttpRequest
  private readonly confidential: boolean | undefined

  constructor(request: HttpRequest, confidential?: boolean) {
    this.request = request
    this.confidential = confidential
  }

  get elapsed(): number {
    return performance.now() - this.started
  }

  failure({ status, text }: HttpAnswer): string {
    return `${this.opening}\n\nApi response status: ${status}; Text: ${this.content(text)}`
  }

  slowness({ text }: HttpAnswer): string {
    const { id, elapsed, request } = this
    return `${this.opening}\n\n${id}:(${elapsed}) Api response: ${request.url} \n\n${this.content(text)}...\n\n`
  }

  private get opening(): string {
    const { method, url, headers, body } = this.request
    const told = {
      method,
      headers: Object.fromEntries(Object.entries(headers).filter(([name]) => !SECRET_HEADERS.test(name))),
      body: Array.isArray(body) ? body.map(({ name }) => name) : body && this.content(body),
    }
    return `${this.id}: Api request:${url}\n\n${JSON.stringify(told)}...\n\n`
  }

  /**
   * Text is parsed first because masking goes by member names: {"login":"ann","id":7} becomes
   * {"login":"***","id":7}. Empty values stay as they are. A confidential exchange shows nothing
   * but the mask.
   */
  private content(text: string): string | undefined {
    return this.confidential ? MASK : masked(parseJson(text) ?? text)
  }
}
