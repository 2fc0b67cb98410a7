import { randomUUID } from 'node:crypto'
import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { type WebSocket, WebSocketServer } from 'ws'

interface Line {
  socket: WebSocket
  userId: string
  /** The chats whose every event arrives here. */
  watched: Set<string>
  write(payload: unknown): string
}

/** The websockets on which the chat service tells its users what happens. */
export class ChatLines {
  private readonly server = new WebSocketServer({ noServer: true })
  /** By the id that requests name. */
  private readonly lines = new Map<string, Line>()

  /** Takes a connection over. Without a user it only hears why it ends. */
  accept(
    message: IncomingMessage,
    duplex: Duplex,
    head: Buffer,
    write: Line['write'],
    user?: { userId: string; me: object },
  ): void {
    this.server.handleUpgrade(message, duplex, head, socket => {
      socket.on('error', () => socket.terminate())
      if (!user) {
        socket.send(write({ error: { code: 5, message: 'Token is not valid', StatusCode: 401 } }))
        return socket.close()
      }
      const id = randomUUID()
      const health = () => socket.send(write({ type: 'health.check', connection_id: id, me: user.me }))
      this.lines.set(id, { socket, userId: user.userId, watched: new Set(), write })
      socket.on('close', () => this.lines.delete(id))
      socket.on('message', health)
      health()
    })
  }

  /** From now on the connection hears everything about the chats. Says whether there is such a connection. */
  watch(connectionId: string, userId: string, chatIds: string[]): boolean {
    const line = this.lines.get(connectionId)
    if (line?.userId !== userId) return false
    for (const id of chatIds) line.watched.add(id)
    return true
  }

  /** `payload` may depend on whether the chat is watched there; without one the line hears nothing. */
  send(userIds: string[], chatId: string, payload: (userId: string, watches: boolean) => unknown): void {
    for (const { socket, userId, watched, write } of this.lines.values()) {
      const event = userIds.includes(userId) && payload(userId, watched.has(chatId))
      if (event) socket.send(write(event))
    }
  }

  /** Breaks a user's connections off, as a lost network does. */
  drop(userId: string): number {
    const lines = [...this.lines.values()].filter(line => line.userId === userId)
    for (const { socket } of lines) socket.terminate()
    return lines.length
  }

  reset(): void {
    for (const { socket } of this.lines.values()) socket.terminate()
    this.lines.clear()
  }
}
