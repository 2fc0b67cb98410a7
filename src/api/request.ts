import type { FilePart, FormPart } from '../platform/http'
import { RequestApiType } from './records/enumerations'
import { list, type Shape } from './records/shape'
import { Page } from './records/spaces'

export interface RequestDescription {
  method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'
  /** It changes nothing. */
  reads: boolean
  /** It leaves by itself: its user has not asked for anything. */
  unasked?: boolean
  /** Begins with "/" and holds the query; inserted values are already encoded. */
  path: string
  apiType: RequestApiType
  data?: unknown
  form?: FormPart[]
  /** Sent with the application's own credential, also while a user is signed in. */
  anonymous?: boolean
  /** Neither what it sends nor what it gets is written to a log. */
  confidential?: boolean
}

/** An answer out of its envelope. */
export interface Answer {
  data?: unknown
  page?: unknown
  /** There is a body, and nobody can tell what it says. */
  unreadable?: boolean
}

/** One row of the table: how parameters become a request, and what its answer means. */
export interface RequestDefinition<Params extends unknown[], Result> {
  prepare(...params: Params): RequestDescription
  decode(answer: Answer): Result
}

export const request = <Params extends [] | [params: unknown], Result>(
  prepare: (...params: Params) => RequestDescription,
  decode: (answer: Answer) => Result,
): RequestDefinition<Params, Result> => ({ prepare, decode })

class Form {
  readonly parts: FormPart[]

  constructor(parts: FormPart[]) {
    this.parts = parts
  }
}

type FormValue = string | number | boolean | FilePart | undefined

/** A multipart body. Parts without a value are left out; a list sends its part once for each element. */
export const form = (values: Record<string, FormValue | FormValue[]>): Form =>
  new Form(
    Object.entries(values).flatMap(([name, value]) =>
      [value]
        .flat()
        .filter(element => element !== undefined)
        .map(element => ({ name, value: typeof element === 'object' ? element : String(element) })),
    ),
  )

const family = (apiType: RequestApiType, traits: Partial<RequestDescription> = {}) => {
  const verb =
    (method: RequestDescription['method'], reads = false) =>
    (path: string, body?: unknown): RequestDescription => ({
      method,
      reads,
      path,
      apiType,
      ...traits,
      ...(body instanceof Form ? { form: body.parts } : { data: body }),
    })
  return {
    get: verb('GET', true),
    /** A question whose details travel as a body. */
    ask: verb('POST', true),
    post: verb('POST'),
    put: verb('PUT'),
    patch: verb('PATCH'),
    delete: verb('DELETE'),
  }
}

export const v1 = family(RequestApiType.BackendV1Api)
export const v1Anonymous = family(RequestApiType.BackendV1Api, { anonymous: true })
export const v2 = family(RequestApiType.BackendV2Api)
export const monetization = family(RequestApiType.Monetization)
export const social = family(RequestApiType.SocialActivityApi)
export const logger = family(RequestApiType.LoggerApi, { confidential: true })
export const chat = family(RequestApiType.ChatApi, { confidential: true })

/** What the application reports or tidies up without having been asked. */
export const unasked = (description: RequestDescription): RequestDescription => ({
  ...description,
  unasked: true,
})

/** Writes a path whose inserted values cannot change it, whatever a push message or a link brought. */
export const path = (fixed: TemplateStringsArray, ...values: (string | number)[]): string =>
  fixed.reduce((written, next, at) => written + encodeURIComponent(values[at - 1] ?? '') + next)

/** The values that are set, as the end of a path. */
export const query = (values: object): string =>
  Object.entries(values)
    .filter(([, value]) => value)
    .map(([name, value], at) => `${at ? '&' : '?'}${name}=${encodeURIComponent(value)}`)
    .join('')

/** For answers that nobody reads. */
export const nothing = (): void => {}

/** What an accepted change tells in addition. It is accepted without that too. */
export const optional =
  <T>(shape: Shape<T>) =>
  ({ data }: Answer): T | undefined =>
    shape(data)

const unknownForm = () => new Error('The answer has an unknown form')

/** An answer without which the caller cannot go on. */
export const one =
  <T>(shape: Shape<T>) =>
  ({ data }: Answer): T => {
    const value = shape(data)
    if (value === undefined) throw unknownForm()
    return value
  }

/** An answer that is no list holds nothing. */
export const many =
  <T>(shape: Shape<T>) =>
  ({ data, unreadable }: Answer): T[] => {
    if (unreadable) throw unknownForm()
    return list(shape)(data) ?? []
  }

/** A part of a longer list; the next part begins after the cursor. */
export const page =
  <T>(shape: Shape<T>) =>
  (answer: Answer): { data: T[]; page: Page } => ({
    data: many(shape)(answer),
    page: Page(answer.page) ?? {},
  })
