/*
 * Speaks XMPP over a WebSocket to carry call signals. `connect` greets the server, sends the
 * credentials, greets again after success, binds, and resolves at the first `iq`. From then on
 * messages become signals for the listeners and pings watch for silence. `socket` holds the
 * current connection, and handlers compare theirs with it to tell whether they still matter.
 */
import { addressOf, readSignal, type Signal, userOf, writeSignal } from './signals.ts'
import { childOf, type Element, element, readXml, writeXml } from './xml.ts'

const SASL = 'urn:ietf:params:xml:ns:xmpp-sasl'
const FRAMING = 'urn:ietf:params:xml:ns:xmpp-framing'
const PING_EVERY = 15_000
/** An older word about a call is of no use to anybody. */
const KEPT_FOR = 30_000

interface LineUser {
  userId: number
  appId: number
  token: string
}

interface LineListeners {
  onSignal(signal: Signal, from: number): void
  onLost(): void
}

/** The open line over which signals travel. What is said while it is down leaves as soon as it is back. */
export class Line {
  private readonly listeners: LineListeners
  private socket?: WebSocket
  private isOpen = false
  /** Nothing has come since the last ping. */
  private isSilent = false
  private host = ''
  private user?: LineUser
  private waiting: { to: number; signal: Signal; since: number }[] = []
  private pings?: ReturnType<typeof setInterval>

  constructor(listeners: LineListeners) {
    this.listeners = listeners
  }

  get isConnected(): boolean {
    return this.isOpen
  }

  connect(url: string, user: LineUser): Promise<void> {
    // Drops an earlier connection but keeps the waiting signals, unlike `disconnect`.
    this.hangUp()
    this.host = new URL(url).hostname
    this.user = user
    const socket = new WebSocket(url, 'xmpp')
    this.socket = socket
    return new Promise((resolve, reject) => {
      let isSignedIn = false
      const silence = setTimeout(() => {
        reject(new Error('The calls service says nothing'))
        if (this.socket === socket) this.hangUp()
      }, PING_EVERY)
      socket.onopen = () => this.greet()
      socket.onmessage = ({ data }) => {
        this.isSilent = false
        const heard = readXml(String(data))
        // The features come twice: before sign-in they call for credentials, after it for binding.
        if (heard?.name === 'stream:features') this.write(isSignedIn ? bind : this.credentials(user))
        else if (heard?.name === 'success') {
          isSignedIn = true
          this.greet()
        } else if (heard?.name === 'failure') socket.close()
        else if (heard?.name === 'iq' && !this.isOpen) {
          // The first `iq` answers the binding. Later ones, such as replies to pings, merely show
          // that the line is alive.
          clearTimeout(silence)
          this.open()
          resolve()
        } else if (heard?.name === 'message') this.hear(heard)
      }
      socket.onclose = () => {
        clearTimeout(silence)
        reject(new Error('The calls service gives no line'))
        // A socket that was hung up or replaced is no longer the current one, so its closing is
        // not reported as a loss.
        if (this.socket !== socket) return
        const wasOpen = this.isOpen
        this.shut()
        if (wasOpen) this.listeners.onLost()
      }
    })
  }

  disconnect(): void {
    this.hangUp()
    this.waiting = []
  }

  say(to: number, signal: Signal): void {
    if (this.isOpen && this.user) this.write(writeSignal(addressOf(to, this.user.appId, this.host), signal))
    else this.waiting.push({ to, signal, since: Date.now() })
  }

  private open(): void {
    // Has to be set before the waiting signals are sent, or `say` would put them back in the
    // queue. One that has waited 20 seconds still leaves; one that has waited 40 is dropped.
    this.isOpen = true
    this.write(element('presence', { xmlns: 'jabber:client' }))
    const freshest = Date.now() - KEPT_FOR
    for (const { to, signal, since } of this.waiting.splice(0)) if (since > freshest) this.say(to, signal)
    this.isSilent = false
    this.pings = setInterval(this.ping, PING_EVERY)
  }

  /** A network that is gone does not say so. */
  private ping = (): void => {
    // If a ping goes out after 15 seconds and nothing at all has arrived by 30, the line counts as
    // lost. `onLost` is called here because `hangUp` keeps the close handler from doing so.
    if (this.isSilent) {
      this.hangUp()
      this.listeners.onLost()
      return
    }
    this.isSilent = true
    this.write(ping)
  }

  private hangUp(): void {
    const { socket } = this
    // Comes before `close`, so that the close handler no longer finds its socket current.
    this.shut()
    socket?.close()
  }

  private shut(): void {
    clearInterval(this.pings)
    this.isOpen = false
    this.socket = undefined
  }

  private greet(): void {
    this.write(element('open', { xmlns: FRAMING, to: this.host, version: '1.0' }))
  }

  private credentials({ userId, appId, token }: LineUser): Element {
    // PLAIN joins an empty identity, the name and the password with NUL characters. User 7 of
    // application 1 signs in as `7-1`, with the session token as password.
    return element('auth', { xmlns: SASL, mechanism: 'PLAIN' }, btoa(`\0${userId}-${appId}\0${token}`))
  }

  private write(said: Element): void {
    if (this.socket?.readyState === WebSocket.OPEN) this.socket.send(writeXml(said))
  }

  /** What this user says on another device arrives as a copy. */
  private hear(heard: Element): void {
    // The inner message of a copy names this user as sender, which is how `CallsClient` recognises
    // its own signals.
    const message = childOf(childOf(childOf(heard, 'sent'), 'forwarded'), 'message') ?? heard
    const signal = readSignal(message)
    if (signal) this.listeners.onSignal(signal, userOf(message.attributes.from ?? heard.attributes.from))
  }
}

const request = (id: string, type: string, content: Element) =>
  element('iq', { xmlns: 'jabber:client', type, id }, [content])

const bind = request('bind', 'set', element('bind', { xmlns: 'urn:ietf:params:xml:ns:xmpp-bind' }))
const ping = request('ping', 'get', element('ping', { xmlns: 'urn:xmpp:ping' }))
