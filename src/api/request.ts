import { RequestApiType as family, type RequestApiType } from './records/enumerations.ts'
import type { Shape } from './records/shape.ts'

/** A file on the device, to be sent as one part of a form. */
export interface FilePart {
  uri: string
  type: string
  name: string
}

export interface FormPart {
  name: string
  value: string | FilePart
}

export interface RequestDescription {
  method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'
  /** Begins with "/" and holds the query; inserted values are already encoded. */
  path: string
  data?: unknown
  form?: FormPart[]
  apiType?: RequestApiType
  headers?: Record<string, string>
  /** Sent with the application's own credential, also while a user is signed in. */
  anonymous?: boolean
}

/** One request: how its parameters become a call, and what its answer means. */
export interface RequestDefinition<Params, Answer> {
  prepare(params: Params): RequestDescription
  decode(answer: unknown): Answer
}

export const { BackendV1Api, BackendV2Api, Monetization, SocialActivityApi, LoggerApi, ChatApi } = family

/** Writes a path whose inserted values cannot change it, whatever a push message or a link brought. */
export const path = (fixed: TemplateStringsArray, ...values: (string | number)[]): string =>
  fixed.reduce((written, next, at) => written + encodeURIComponent(values[at - 1] ?? '') + next)

/** For answers that nobody reads. */
export const nothing = (): void => {}

/** An answer that is worth nothing when it cannot be read. */
export const required =
  <T>(shape: Shape<T>) =>
  (answer: unknown): T => {
    const value = shape(answer)
    if (value === undefined) throw new Error('The answer has an unknown form')
    return value
  }
