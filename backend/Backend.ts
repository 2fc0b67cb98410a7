import type { IncomingHttpHeaders } from 'node:http'
import { mediaUrl } from './address.ts'
import { CallsService } from './calls/CallsService.ts'
import { Channel } from './channel.ts'
import { ChatLines } from './chatLines.ts'
import { Rules } from './control/rules.ts'
import type { UploadedFile } from './http/body.ts'
import { seed } from './seed/index.ts'
import type { State } from './state.ts'

/** A request as the log shows it. */
export interface LoggedRequest {
  method: string
  path: string
  query: Record<string, string>
  headers: IncomingHttpHeaders
  body: unknown
}

/** One running backend; nothing is shared between two. */
export class Backend {
  state: State = seed()
  readonly rules = new Rules()
  readonly channel = new Channel()
  readonly calls = new CallsService()
  readonly chatLines = new ChatLines()
  requests: LoggedRequest[] = []
  /** Pictures and videos that the application has sent, by the last piece of their address. */
  readonly uploads = new Map<string, UploadedFile>()
  private lastId = 1_000_000

  reset(collections: Partial<State> = {}): void {
    this.state = { ...seed(), ...collections }
    this.rules.clear()
    this.channel.reset()
    this.calls.reset()
    this.chatLines.reset()
    this.requests = []
    this.uploads.clear()
  }

  /** Higher than every id before: comments and posts are put in order by them. */
  newId(): string {
    this.lastId += 1
    return String(this.lastId)
  }

  /** Keeps a file and gives its address. */
  keep(file: UploadedFile): string {
    const ending = file.name.match(/\.\w+$/)?.[0] ?? `.${file.type.split('/')[1] ?? 'bin'}`
    const name = `${this.newId()}${ending.toLowerCase()}`
    this.uploads.set(name, file)
    return mediaUrl(`uploads/${name}`)
  }
}
