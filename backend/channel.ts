import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { type WebSocket, WebSocketServer } from 'ws'

/** One message of the Phoenix channels protocol, version 2. */
type Message = [joinRef: string | null, ref: string | null, topic: string, event: string, payload: unknown]

interface Line {
  socket: WebSocket
  userId: string
  /** The topics joined on this socket, each with the reference of its join. */
  topics: Map<string, string | null>
  write(payload: unknown): string
}

const topicOf = (userId: string) => `user:${userId}`

/** The websocket channels on which users hear what concerns them. */
export class Channel {
  private readonly server = new WebSocketServer({ noServer: true })
  private readonly lines = new Set<Line>()
  private readonly refusals = new Map<string, number>()

  /** Takes over a connection whose token belongs to that user. */
  accept(message: IncomingMessage, duplex: Duplex, head: Buffer, userId: string, write: Line['write']): void {
    this.server.handleUpgrade(message, duplex, head, socket => {
      const line: Line = { socket, userId, topics: new Map(), write }
      this.lines.add(line)
      socket.on('close', () => this.lines.delete(line))
      socket.on('error', () => socket.terminate())
      socket.on('message', text => this.receive(line, String(text)))
    })
  }

  /** Sends an event to a user; gives the number of sockets that it reached. */
  send(userId: string, event: string, payload: unknown): number {
    const topic = topicOf(userId)
    const joined = [...this.lines].filter(line => line.topics.has(topic))
    for (const line of joined) this.write(line, [line.topics.get(topic) ?? null, null, topic, event, payload])
    return joined.length
  }

  /** Breaks a user's connections off, as a lost network does. */
  drop(userId: string): number {
    const lines = [...this.lines].filter(line => line.userId === userId)
    for (const { socket } of lines) socket.terminate()
    return lines.length
  }

  refuseNextJoin(userId: string): void {
    this.refusals.set(userId, (this.refusals.get(userId) ?? 0) + 1)
  }

  reset(): void {
    for (const { socket } of this.lines) socket.terminate()
    this.lines.clear()
    this.refusals.clear()
  }

  private write(line: Line, message: Message): void {
    line.socket.send(line.write(message))
  }

  private receive(line: Line, text: string): void {
    let message: Message
    try {
      message = JSON.parse(text)
    } catch {
      line.socket.close(1003)
      return
    }
    const [joinRef, ref, topic] = message
    const reason = this.objection(line, message)
    const answer = reason ? { status: 'error', response: { reason } } : { status: 'ok', response: {} }
    this.write(line, [joinRef, ref, topic, 'phx_reply', answer])
  }

  /** Does what a message asks for, or gives the reason for which it is refused. */
  private objection({ topics, userId }: Line, [joinRef, , topic, event]: Message): string | undefined {
    if (topic === 'phoenix') return undefined
    if (event === 'phx_join') {
      if (topic !== topicOf(userId) || this.isRefused(userId)) return 'unauthorized'
      topics.set(topic, joinRef)
      return undefined
    }
    if (!topics.has(topic)) return 'unmatched topic'
    if (event === 'phx_leave') topics.delete(topic)
    return undefined
  }

  private isRefused(userId: string): boolean {
    const left = this.refusals.get(userId) ?? 0
    if (left) this.refusals.set(userId, left - 1)
    return left > 0
  }
}
