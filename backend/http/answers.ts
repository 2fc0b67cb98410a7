/** What a route gives back; the server turns it into an HTTP answer. */
export interface Answer {
  status: number
  /** A text or bytes go out as they are, anything else as JSON. */
  body?: unknown
  headers?: Record<string, string>
}

/** The envelope of the core services. */
export const data = (value: unknown): Answer => ({ status: 200, body: { data: value } })

/** The core services' envelope for lists that are read with a cursor. */
export const page = ({ items, cursor }: { items: unknown[]; cursor: string | null }): Answer => ({
  status: 200,
  body: { data: items, page: { cursor } },
})

/** Advertising, payments, likes and comments answer without an envelope. */
export const bare = (value: unknown): Answer => ({ status: 200, body: value })

export const nothing = (): Answer => ({ status: 204 })

export const html = (text: string, status = 200): Answer => ({
  status,
  body: text,
  headers: { 'Content-Type': 'text/html; charset=utf-8' },
})

/** Ends a request with a failure from wherever it is noticed. */
export class Refusal extends Error {
  readonly answer: Answer

  constructor(status: number, body: unknown) {
    super(`Refused with ${status}`)
    this.answer = { status, body }
  }
}

const refusal = (status: number, detail: string) => new Refusal(status, { errors: { detail } })

export const malformed = (detail: string) => refusal(400, detail)
export const unauthorized = () => refusal(401, 'Unauthorized')
export const forbidden = () => refusal(403, 'Forbidden')
export const notFound = () => refusal(404, 'Not Found')
export const unacceptable = (detail: string) => refusal(422, detail)
export const blocked = () => refusal(423, 'Locked')

/** Fields that cannot be accepted, each with its texts. */
export const invalid = (errors: Record<string, string>) =>
  new Refusal(422, {
    errors: Object.fromEntries(Object.entries(errors).map(([field, text]) => [field, [text]])),
  })
