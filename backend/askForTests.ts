import { startBackend } from './index.ts'

interface Given {
  /** A ready token's name, like "owner"; "" sends the application's own credential. */
  as?: string
  json?: unknown
  form?: Record<string, string | Blob>
  headers?: Record<string, string>
}

interface Reply {
  status: number
  // biome-ignore lint/suspicious/noExplicitAny: the tests say what they expect
  body: any
}

/** A backend of its own for a test, and short ways to ask and to control it. */
export const startForTests = async () => {
  const { url, port, stop } = await startBackend({ port: 0 })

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

  /** Speaks to the control interface: `control('rules', { path, status: 500 })`, `control('requests')`. */
  const control = async <T>(
    command: string,
    json?: unknown,
    method = json === undefined ? 'GET' : 'POST',
  ): Promise<T> => {
    const { status, body } = await ask(`${method} /_control/${command}`, { json })
    if (status >= 400) throw new Error(body.errors.detail)
    return body
  }

  return {
    url,
    port,
    stop,
    ask,
    control,
    reset: (state?: object) => ask('POST /_control/reset', { json: { state } }),
  }
}

export type BackendForTests = Awaited<ReturnType<typeof startForTests>>
