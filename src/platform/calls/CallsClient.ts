/*
 * Connects a signed-in user to the calls service by joining HTTP requests, one `Line` and a
 * `PeerCall` for each call. `init` comes first, since it holds the addresses; `signIn` then gets a
 * session over HTTP and opens the line with its token. Signals from the line go through `hear` to
 * the call they name, or announce a new one to the listeners, which therefore have to be set
 * before calls begin. What a call says goes back out over the line. Requests made through `ask`
 * share the session and renew it after a 401.
 */
import { callDevice } from './callDevice'
import { Line } from './Line'
import { PeerCall } from './PeerCall'
import type { Signal } from './signals.ts'
import type { Call, CallMedia, Calls, CallsListeners, CallsSettings, CallsUser } from './types'

/** A request that has no answer by then has got lost. */
const PATIENCE = 15_000

interface Session {
  token: string
  user_id: number
}

interface User {
  id: number
  external_id?: string | number
  full_name?: string
}

interface Subscription {
  subscription: { id: number; device?: { udid?: string } }
}

/**
 * Carries the HTTP status, so that `findUser` can recognise a 404 and `ask` a 401.
 */
class Refused extends Error {
  readonly status: number

  constructor(status: number) {
    super(`The calls service answers ${status}`)
    this.status = status
  }
}

export class CallsClient implements Calls {
  private settings?: CallsSettings
  private listeners?: CallsListeners
  private accessToken = ''
  private session?: Session
  /** A session is on its way. */
  private opening?: Promise<Session>
  /** Also those that are over: whoever has called rings on until the answer arrives. */
  private readonly calls = new Map<string, PeerCall>()
  private readonly line = new Line({
    onSignal: (signal, from) => this.hear(signal, from),
    onLost: () => this.settings?.onLost(),
  })

  get isPossible(): boolean {
    return callDevice.isPossible
  }

  init(settings: CallsSettings): void {
    this.settings = settings
  }

  listen(listeners: CallsListeners): void {
    this.listeners = listeners
  }

  async signIn(accessToken: string): Promise<void> {
    const { lineUrl = '', appId = 0 } = this.settings ?? {}
    this.accessToken = accessToken
    // A session that is still there is reused whatever the access token, so `signOut` has to come
    // before another user signs in.
    const { token, user_id } = this.session ?? (await this.openSession())
    try {
      await this.line.connect(lineUrl, { userId: user_id, appId, token })
    } catch (error) {
      // The service may have forgotten the session, and says so in no other way.
      this.session = undefined
      throw error
    }
  }

  signOut(): void {
    // Calls hang up while the line still stands, because `disconnect` also drops the signals that
    // are waiting.
    for (const call of this.calls.values()) call.hangUp()
    this.calls.clear()
    this.line.disconnect()
    if (this.session) this.send(this.session, 'DELETE', 'session').catch(() => {})
    this.session = undefined
    this.opening = undefined
    // A session request still under way compares its token with this one, so clearing it makes a
    // late answer fail instead of restoring the session.
    this.accessToken = ''
  }

  async findUser(by: { id: number } | { externalId: string }): Promise<CallsUser | undefined> {
    const path = 'id' in by ? `users/${by.id}` : `users/external/${encodeURIComponent(by.externalId)}`
    try {
      const { user } = await this.ask<{ user: User }>('GET', path)
      return { id: user.id, externalId: String(user.external_id ?? ''), name: user.full_name ?? '' }
    } catch (error) {
      // An unknown user is an ordinary answer; other refusals and network errors are thrown on.
      if (error instanceof Refused && error.status === 404) return undefined
      throw error
    }
  }

  place(opponentId: number, media: CallMedia): Call {
    if (!this.session || !this.line.isConnected) throw new Error('No line to the calls service')
    return this.add({
      callId: callDevice.newCallId(),
      media,
      callerId: this.session.user_id,
      opponentId,
    })
  }

  async rejectUnseen(sessionID: string, recipientId: number): Promise<void> {
    await this.ask('POST', 'calls/reject', { sessionID, recipientId, platform: 'ios' })
  }

  async forgetDevice(udid: string): Promise<void> {
    const subscriptions = await this.ask<Subscription[]>('GET', 'subscriptions')
    // Subscriptions that name no device do not match and stay.
    const own = subscriptions.filter(({ subscription }) => subscription.device?.udid === udid)
    await Promise.all(own.map(({ subscription }) => this.ask('DELETE', `subscriptions/${subscription.id}`)))
  }

  private add({ callId, media, callerId, opponentId, sdp }: Omit<Signal, 'type'>): PeerCall {
    const call = new PeerCall({
      id: callId,
      media,
      initiatorId: callerId,
      calledId: opponentId,
      offer: sdp,
      iceServers: this.settings?.iceServers ?? [],
      // `call` has no value until the constructor returns, so `PeerCall` must not use `say` while
      // it is being constructed.
      say: signal => this.line.say(call.opponentId, signal),
      listeners: this.listeners as CallsListeners,
    })
    this.calls.set(callId, call)
    return call
  }

  /**
   * Signals under the user's own id come from another of their devices and go to `hearOwn`. A call
   * that goes on listens only to its opponent. If the call is unknown or has faded, only a `call`
   * signal with an offer, sent by the caller it names, starts a new one, which replaces any entry
   * of the same id.
   */
  private hear(signal: Signal, from: number): void {
    const call = this.calls.get(signal.callId)
    if (from === this.session?.user_id) call?.hearOwn(signal)
    else if (call && !call.hasFaded) {
      if (from === call.opponentId) call.hear(signal)
    } else if (signal.type === 'call' && signal.sdp && from === signal.callerId)
      this.listeners?.incoming(this.add(signal), signal.info?.initiatorName ?? '')
  }

  /** Whoever needs one meanwhile waits for the same. The last one stays until there is another, since the line knows it. */
  private openSession(): Promise<Session> {
    if (this.opening) return this.opening
    const opening = this.requestSession().finally(() => {
      // After a sign-out and a new sign-in, `opening` may already hold a later request, which an
      // older one must not clear.
      if (this.opening === opening) this.opening = undefined
    })
    this.opening = opening
    return opening
  }

  private async requestSession(): Promise<Session> {
    const { appId, authKey } = this.settings ?? {}
    const { accessToken } = this
    const login = `Bearer ${accessToken}`
    const user = { login, password: login }
    const { session } = await this.send<{ session: Session }>(undefined, 'POST', 'session', {
      application_id: appId,
      auth_key: authKey,
      user,
    })
    if (accessToken !== this.accessToken) throw new Error('The user has signed out')
    this.session = session
    return session
  }

  private async ask<T>(method: string, path: string, body?: object): Promise<T> {
    const session = this.session ?? (await this.openSession())
    try {
      return await this.send(session, method, path, body)
    } catch (error) {
      // Only a 401 leads to a second attempt, and there is just one: if that is refused too, the
      // error reaches the caller.
      if (!(error instanceof Refused) || error.status !== 401) throw error
      // A session ends by itself when nobody has used it for a while. Another question may have found that out already.
      const next = session === this.session ? await this.openSession() : this.session
      return this.send(next, method, path, body)
    }
  }

  private async send<T>(
    session: Session | undefined,
    method: string,
    path: string,
    body?: object,
  ): Promise<T> {
    const { settings } = this
    const ending = new AbortController()
    const timer = setTimeout(() => ending.abort(), PATIENCE)
    const answer = await fetch(`${settings?.url}/${path}.json`, {
      method,
      signal: ending.signal,
      headers: {
        ...(body && { 'Content-Type': 'application/json' }),
        ...(session && { 'CB-Token': session.token }),
      },
      body: body && JSON.stringify(body),
    }).finally(() => clearTimeout(timer))
    if (!answer.ok) throw new Refused(answer.status)
    const text = await answer.text()
    // An empty body gives undefined, since `JSON.parse` would throw on it.
    return (text ? JSON.parse(text) : undefined) as T
  }
}
