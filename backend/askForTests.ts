import { startBackend } from './index.ts'

interface Given {
  /** A ready token's name, like "owner"; "" sends the application's own credential. */
  as?: string
  json?: unknown
  form?: Record<string, string | Blob>
  headers?: Record<string, string>
}

export interface Reply {
  status: number
  // biome-ignore lint/suspicious/noExplicitAny: the tests say what they expect
  body: any
}

/** A backend of its own for a test, and a short way to ask it. */
export const startForTests = async () => {
  const { url, stop } = await startBackend({ port: 0 })

  const ask = async (request: string, { as = 'owner', json, form, headers }: Given = {}): Promise<Reply> => {
    const [method, path] = request.split(' ')
    const body = new FormData()
    for (const [name, value] of Object.entries(form ?? {})) body.append(name, value)
    const answer = await fetch(url + path, {
      method,
      headers: {
        Authorization: as ? `Bearer ${as}-token` : 'Basic YXBwOmFwcA==',
        ...(json !== undefined && { 'Content-Type': 'application/json' }),
        ...headers,
      },
      body: form ? body : json === undefined ? undefined : JSON.stringify(json),
    })
    const text = await answer.text()
    const isJson = answer.headers.get('content-type')?.startsWith('application/json')
    return { status: answer.status, body: isJson ? JSON.parse(text) : text }
  }

  return { url, stop, ask, reset: (state?: object) => ask('POST /_control/reset', { json: { state } }) }
}
