/*
 * Plays the calls service over a websocket, speaking enough XMPP for a client to sign in, bind and
 * exchange messages. A session token is opened first, and the line's sign-in exchanges it for a
 * user id, without which messages are ignored. Each message goes to every line of its addressee
 * and, as a copy, to the sender's other lines. When the addressee has no line, the party hears the
 * signal instead and answers through say.
 */
import { randomUUID } from 'node:crypto'
import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { type WebSocket, WebSocketServer } from 'ws'
import { addressOf, readSignal, type Signal, userOf, writeSignal } from '../../src/platform/calls/signals.ts'
import { childOf, type Element, element, readXml, writeXml } from '../../src/platform/calls/xml.ts'
import { Party } from './Party.ts'

/** The service counts its users in its own way, so that an id in the wrong place is noticed. */
const FIRST_ID = 900_000_000
/**
 * User "2" is 900000002 here, and userIdOf turns that back into "2".
 */
export const callsId = (userId: string): number => FIRST_ID + Number(userId)
export const userIdOf = (id: number): string => String(id - FIRST_ID)

const HOST = 'localhost'
const client = { xmlns: 'jabber:client' }
const sasl = { xmlns: 'urn:ietf:params:xml:ns:xmpp-sasl' }
const framing = { xmlns: 'urn:ietf:params:xml:ns:xmpp-framing' }
const binding = { xmlns: 'urn:ietf:params:xml:ns:xmpp-bind' }

interface Line {
  socket: WebSocket
  /** Nobody until the sign-in. */
  userId: number
  /**
   * Empty until the sign-in, then the name, the host and a random resource, so that two devices of
   * one user differ.
   */
  address: string
}

/** Carries what devices tell each other about calls. */
export class CallsService {
  /**
   * The arrow function looks up say only when the party speaks, long after this object is
   * complete.
   */
  readonly party = new Party((from, to, signal) => this.say(from, to, signal))
  private readonly server = new WebSocketServer({ noServer: true })
  private readonly lines = new Set<Line>()
  /**
   * The user's id by session token. One user may hold several tokens.
   */
  private readonly sessions = new Map<string, number>()

  openSession(userId: number): string {
    const token = randomUUID()
    this.sessions.set(token, userId)
    return token
  }

  closeSession(token: string): void {
    this.sessions.delete(token)
  }

  /**
   * Whatever a header or a message held is made text first. A missing token becomes "undefined",
   * which matches no random UUID.
   */
  userOfSession(token: unknown): number | undefined {
    return this.sessions.get(String(token))
  }

  /** As the service does when nobody has used them for long. */
  expireSessions(userId: number): void {
    // Lines already signed in stay open, since a token is looked at only during the sign-in. A Map
    // allows removal while it is iterated.
    for (const [token, owner] of this.sessions) if (owner === userId) this.sessions.delete(token)
  }

  /** Speaks for somebody who has no device on the line. */
  say(from: number, to: number, signal: Signal): void {
    // The result of deliver is dropped, so words that find no device are not handed back to the
    // party.
    this.deliver(to, writeSignal(addressOf(to, 0, HOST), signal), addressOf(from, 0, HOST))
  }

  /**
   * The line is kept from the moment the socket opens, but with user id 0 no search for a real
   * user finds it.
   */
  accept(message: IncomingMessage, duplex: Duplex, head: Buffer): void {
    this.server.handleUpgrade(message, duplex, head, socket => {
      const line: Line = { socket, userId: 0, address: '' }
      this.lines.add(line)
      socket.on('close', () => this.lines.delete(line))
      socket.on('error', () => socket.terminate())
      socket.on('message', text => this.receive(line, readXml(String(text))))
    })
  }

  /** Breaks a user's lines off, as a lost network does. */
  drop(userId: number): number {
    const lines = this.linesOf(userId)
    for (const { socket } of lines) socket.terminate()
    return lines.length
  }

  reset(): void {
    this.party.reset()
    this.sessions.clear()
    // The close handlers run later, so the set is also emptied by hand.
    for (const { socket } of this.lines) socket.terminate()
    this.lines.clear()
  }

  private linesOf(userId: number): Line[] {
    return [...this.lines].filter(line => line.userId === userId)
  }

  private receive(line: Line, heard?: Element): void {
    const say = (...elements: Element[]) => {
      for (const said of elements) line.socket.send(writeXml(said))
    }
    // A client opens the stream twice. Before the sign-in it is offered the PLAIN mechanism,
    // afterwards the binding of an address; line.userId tells the two apart.
    if (heard?.name === 'open')
      say(
        element('open', { ...framing, from: HOST, id: randomUUID(), version: '1.0' }),
        element('stream:features', { 'xmlns:stream': 'http://etherx.jabber.org/streams' }, [
          line.userId
            ? element('bind', binding)
            : element('mechanisms', sasl, [element('mechanism', {}, 'PLAIN')]),
        ]),
      )
    else if (heard?.name === 'auth') {
      // PLAIN packs three parts with zero characters between them: an identity to act for, which
      // is skipped, then the name and the password, here the session token.
      const [, name = '', token] = Buffer.from(heard.text, 'base64').toString().split('\0')
      const userId = this.userOfSession(token)
      // The token must be known and belong to the user in the name. Otherwise the line stays open
      // but remains nobody's.
      if (userId && userId === userOf(name)) {
        line.userId = userId
        line.address = `${name}@${HOST}/${randomUUID()}`
        say(element('success', sasl))
      } else say(element('failure', sasl, [element('not-authorized')]))
    } else if (heard?.name === 'iq') {
      // Any query gets a result under its own id, by which the client matches the two. Only a
      // binding also carries the line's address.
      const isBinding = childOf(heard, 'bind')
      const jid = element('bind', binding, [element('jid', {}, line.address)])
      say(element('iq', { ...client, type: 'result', id: heard.attributes.id ?? '' }, isBinding ? [jid] : []))
    } else if (heard?.name === 'message' && line.userId) this.pass(line, heard)
    else if (heard?.name === 'enable') say(element('enabled', { xmlns: 'urn:xmpp:sm:3' }))
    else if (heard?.name === 'close') line.socket.close()
  }

  private pass(line: Line, message: Element): void {
    const { to = '' } = message.attributes
    const signal = readSignal(message)
    // Delivery is tried first, so a real device silences the played habit. A message that holds no
    // signal is still delivered, but the party never hears it.
    if (!this.deliver(userOf(to), message, line.address) && signal) this.party.hear(userOf(to), signal)
    const sent = { ...message, attributes: { ...message.attributes, from: line.address } }
    const copy = element('message', { ...client, type: 'headline', from: line.address, to: line.address }, [
      element('sent', { xmlns: 'urn:xmpp:carbons:2' }, [
        element('forwarded', { xmlns: 'urn:xmpp:forward:0' }, [sent]),
      ]),
    ])
    // The speaking line is left out, or the device would hear its own words.
    for (const other of this.linesOf(line.userId)) if (other !== line) other.socket.send(writeXml(copy))
  }

  /** Whether somebody has heard it. */
  private deliver(userId: number, message: Element, from: string): boolean {
    const lines = this.linesOf(userId)
    // The sender's address is spread last and replaces any "from" that the client wrote itself.
    const text = writeXml({ ...message, attributes: { ...message.attributes, ...client, from } })
    for (const { socket } of lines) socket.send(text)
    return lines.length > 0
  }
}
