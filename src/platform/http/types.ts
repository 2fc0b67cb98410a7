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

export interface HttpRequest {
  method: string
  url: string
  headers: Record<string, string>
  /** A text, or the parts of a form. */
  body?: string | FormPart[]
  signal: AbortSignal
  /** Called whenever a piece of a form has left. */
  onProgress?(sent: number, total: number): void
}

export interface HttpAnswer {
  status: number
  statusText: string
  header(name: string): string | null
  text: string
}

/** Fails when no answer comes or the signal ends the exchange. */
export type Send = (request: HttpRequest) => Promise<HttpAnswer>
