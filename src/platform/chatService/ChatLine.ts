import { HEARTBEAT, heartbeat, readFrame, type Said, SILENCE } from './protocol'

const FIRST_PAUSE = 500
const LONGEST_PAUSE = 20_000

interface LineListener {
  /** The line stands, for the first time or once more. */
  onOpen(said: Said): void
  onSaid(said: Said): void
  onLost(): void
  /** The service does not want this user any more, and nothing is tried again. */
  onRefused(reason: string): void
}

/**
 * A user's websocket to the chat service, until it is closed. A line that breaks off or falls silent is opened again,
 * after pauses that grow.
 */
export class ChatLine {
  connectionId = ''
  /** Requests that are answered over this line too. They end with it. */
  readonly watching = new Set<AbortController>()
  private readonly address: string
  private readonly patience: number
  private readonly listener: LineListener
  private socket?: WebSocket
  private pause = FIRST_PAUSE
  private closed = false
  private retry?: ReturnType<typeof setTimeout>
  private silence?: ReturnType<typeof setTimeout>
  private beat?: ReturnType<typeof setInterval>

  constructor(address: string, patience: number, listener: LineListener) {
    this.address = address
    this.patience = patience
    this.listener = listener
    this.open()
  }

  close(): void {
    this.closed = true
    this.drop()
  }

  /** There is reason to believe that it works now, so it need not wait. */
  hurry(): void {
    if (this.closed) return
    this.pause = FIRST_PAUSE
    if (!this.socket) this.open()
    // The line may be dead without knowing it.
    else if (this.connectionId) this.sendHeartbeat(this.patience)
  }

  private open(): void {
    clearTimeout(this.retry)
    const socket = new WebSocket(this.address)
    this.socket = socket
    const isCurrent = () => socket === this.socket
    this.expectWithin(this.patience)
    socket.onmessage = ({ data }) => {
      if (isCurrent()) this.hear(readFrame(data))
    }
    const onEnd = () => {
      if (isCurrent()) this.lose()
    }
    socket.onclose = onEnd
    socket.onerror = onEnd
  }

  private hear(said: Said): void {
    this.expectWithin(SILENCE)
    if (said.refusal) {
      this.close()
      this.listener.onRefused(said.refusal)
    } else if (said.connectionId && !this.connectionId) {
      this.connectionId = said.connectionId
      this.pause = FIRST_PAUSE
      this.beat = setInterval(() => this.sendHeartbeat(SILENCE), HEARTBEAT)
      this.listener.onOpen(said)
    } else this.listener.onSaid(said)
  }

  private sendHeartbeat(patience: number): void {
    if (this.socket?.readyState !== WebSocket.OPEN) return
    this.socket.send(heartbeat(this.connectionId))
    if (patience < SILENCE) this.expectWithin(patience)
  }

  /** Unless something is heard by then, the line is dead. */
  private expectWithin(patience: number): void {
    clearTimeout(this.silence)
    this.silence = setTimeout(() => this.lose(), patience)
  }

  private lose(): void {
    this.drop()
    this.retry = setTimeout(() => this.open(), this.pause)
    this.pause = Math.min(LONGEST_PAUSE, this.pause * 2)
    this.listener.onLost()
  }

  private drop(): void {
    const { socket } = this
    this.socket = undefined
    this.connectionId = ''
    clearTimeout(this.retry)
    clearTimeout(this.silence)
    clearInterval(this.beat)
    for (const request of this.watching) request.abort()
    socket?.close()
  }
}
