/*
 * Turns the raw bytes of a request into JSON or a form, plus what the log shows of it. `readBytes`
 * collects the body, and `readBody` chooses by content type: multipart goes through `readForm` and
 * `readPart` into a `Form`, JSON is parsed, and other text is only shown. Broken JSON or multipart
 * ends in a 400 refusal. A returned `Body` has a `Form` even if the request held none, so callers
 * can ask it without checking.
 */
import type { IncomingMessage } from 'node:http'
import { malformed } from './answers.ts'

export interface UploadedFile {
  name: string
  type: string
  bytes: Buffer
}

interface Part {
  name: string
  value: string | UploadedFile
}

/** The parts of a multipart form, in the order in which they came. */
export class Form {
  readonly parts: Part[]

  constructor(parts: Part[] = []) {
    this.parts = parts
  }

  text(name: string): string | undefined {
    // The last part of that name wins; if it is a file, the result is `undefined` even when a text
    // came earlier.
    const value = this.parts.findLast(part => part.name === name)?.value
    return typeof value === 'string' ? value : undefined
  }

  texts(name: string): string[] {
    return this.parts.flatMap(part =>
      part.name === name && typeof part.value === 'string' ? [part.value] : [],
    )
  }

  flag(name: string): boolean | undefined {
    const value = this.text(name)
    return value === undefined ? undefined : value === 'true'
  }

  number(name: string): number | undefined {
    const value = this.text(name)
    // An empty field counts as missing; `Number('')` would make it 0.
    if (!value) return undefined
    const number = Number(value)
    return Number.isFinite(number) ? number : undefined
  }

  files(name: string): UploadedFile[] {
    return this.parts.flatMap(part =>
      part.name === name && typeof part.value !== 'string' ? [part.value] : [],
    )
  }

  file(name: string): UploadedFile | undefined {
    return this.files(name).at(-1)
  }

  /** Parts named like "space[tabs][0][type]", gathered into one record for each position. */
  rows(name: string): Record<string, string>[] {
    // The position serves as index, so gaps may arise: positions 0 and 2 leave slot 1 empty, and
    // the final filter closes them up to two rows.
    const rows: Record<string, string>[] = []
    for (const part of this.parts) {
      const [, position, member] = part.name.startsWith(`${name}[`)
        ? (part.name.slice(name.length).match(/^\[(\d+)\]\[(\w+)\]$/) ?? [])
        : []
      if (!position || !member || typeof part.value !== 'string') continue
      const row = rows[Number(position)] ?? {}
      rows[Number(position)] = row
      row[member] = part.value
    }
    return rows.filter(Boolean)
  }
}

export interface Body {
  json: unknown
  form: Form
  /** The body as the request log shows it. */
  shown: unknown
}

/** A sender who breaks off is never heard of again: the promise stays open and nothing is answered. */
export const readBytes = (message: IncomingMessage): Promise<Buffer> =>
  new Promise(resolve => {
    const chunks: Buffer[] = []
    message.on('data', chunk => chunks.push(chunk))
    message.on('end', () => resolve(Buffer.concat(chunks)))
    // Without a listener Node throws on an `error` event, which could end the process.
    message.on('error', () => {})
  })

/**
 * The word boundary keeps `name` from matching inside `filename`. Browsers write a quote within a
 * form's names as %22.
 */
const valueIn = (head: string, name: string): string | undefined =>
  head.match(new RegExp(`\\b${name}="([^"]*)"`, 'i'))?.[1]?.replaceAll('%22', '"')

const readPart = (head: string, bytes: Buffer): Part => {
  // The presence of `filename` makes a part a file, even if the name is empty.
  const fileName = valueIn(head, 'filename')
  const type = head.match(/^content-type: *(.+)$/im)?.[1] ?? ''
  return {
    name: valueIn(head, 'name') ?? '',
    value: fileName === undefined ? bytes.toString() : { name: fileName, type, bytes },
  }
}

/** Node's own reader needs a minute for a long video, and nobody is served meanwhile. */
const readForm = (bytes: Buffer, type: string): Form => {
  const [, boundary] = type.match(/boundary="?([^";]+)/) ?? []
  const border = `--${boundary}`
  const parts: Part[] = []
  let at = boundary ? bytes.indexOf(border) : -1
  // Two dashes after the border close the form.
  while (at >= 0 && bytes.toString('latin1', at + border.length, at + border.length + 2) !== '--') {
    const head = bytes.indexOf('\r\n\r\n', at)
    const end = bytes.indexOf(`\r\n${border}`, head + 4)
    if (head < 0 || end < 0) at = -1
    else {
      // `subarray` shares memory with the body instead of copying it, which matters for large
      // files.
      parts.push(readPart(bytes.toString('utf8', at + border.length, head), bytes.subarray(head + 4, end)))
      // Skips the line break, so that `at` stands on the next border: an `end` of 100 gives 102.
      at = end + 2
    }
  }
  // Reached with -1 when there is no boundary, no opening border, or a part without its end.
  if (at < 0) throw malformed('The multipart body cannot be read; does its content type name the boundary?')
  return new Form(parts)
}

const shownPart = ({ name, value }: Part) => ({
  name,
  value: typeof value === 'string' ? value : { name: value.name, type: value.type, size: value.bytes.length },
})

export const readBody = (bytes: Buffer, type = ''): Body => {
  const nothing = { json: undefined, form: new Form() }
  if (!bytes.length) return { ...nothing, shown: null }
  if (type.startsWith('multipart/')) {
    const form = readForm(bytes, type)
    return { json: undefined, form, shown: form.parts.map(shownPart) }
  }
  const text = bytes.toString()
  if (!type.startsWith('application/json')) return { ...nothing, shown: text }
  try {
    const json: unknown = JSON.parse(text)
    return { json, form: new Form(), shown: json }
  } catch {
    throw malformed('The body is not JSON')
  }
}
