import { callDevice } from './callDevice'
import type { Signal } from './signals.ts'
import type { Call, CallMedia, CallsListeners } from './types'

const RING_EVERY = 5000
/** Whoever calls is heard more often than that. */
const SILENCE = 3 * RING_EVERY
const PATIENCE = 60_000
/** A lost network may come back, and the call goes on. */
const LOST_FOR = 30_000
/** What only somebody says who takes the call for a living one. */
const signsOfLife = new Set<Signal['type']>(['call', 'accept', 'iceRestart'])

interface CallOptions {
  id: string
  media: CallMedia
  initiatorId: number
  calledId: number
  /** What the caller offers, where somebody else calls. */
  offer?: string
  iceServers: RTCIceServer[]
  say(signal: Signal): void
  listeners: CallsListeners
}

/** One call between this device and another. */
export class PeerCall implements Call {
  readonly id: string
  readonly media: CallMedia
  readonly initiatorId: number
  readonly opponentId: number
  isOver = false
  /** It has ended without a word, and comes anew if its caller rings on. */
  hasFaded = false
  /** What ended the call from here, for another side that has missed it. */
  private lastWord?: () => void
  private silence?: ReturnType<typeof setTimeout>
  private readonly options: CallOptions
  private readonly timers = new Set<ReturnType<typeof setTimeout>>()
  private peer?: RTCPeerConnection
  private stream?: MediaStream
  private silenceVoice?: () => void
  /** The two sides have agreed, so that each can make use of the other's candidates. */
  private isAgreed = false
  /** Another device of this user has answered as well, and it may be the one that the caller hears. */
  private isContested = false
  private readonly ownCandidates: NonNullable<Signal['candidates']> = []
  private readonly theirCandidates: NonNullable<Signal['candidates']> = []
  private lost?: ReturnType<typeof setTimeout>
  private switching?: Promise<void>

  constructor(options: CallOptions) {
    const { id, media, initiatorId, calledId, offer } = options
    this.options = options
    this.id = id
    this.media = media
    this.initiatorId = initiatorId
    this.opponentId = offer ? initiatorId : calledId
    if (!offer) return
    // Whoever never answers need not be told that the caller has given up.
    this.later(() => this.end(), PATIENCE)
    this.awaitRing()
  }

  async getMedia(): Promise<MediaStream> {
    const stream = await callDevice.openMedia(this.media)
    if (this.isOver) {
      callDevice.closeMedia(stream)
      throw new Error('The call is over')
    }
    if (this.stream) callDevice.closeMedia(this.stream)
    this.stream = stream
    return stream
  }

  async ring(initiatorName: string): Promise<void> {
    const peer = this.connect()
    await peer.setLocalDescription()
    if (this.isOver) return
    const call = () => this.say('call', { sdp: peer.localDescription?.sdp, info: { initiatorName } })
    call()
    // Somebody may sign in late.
    this.timers.add(setInterval(call, RING_EVERY))
    this.later(() => this.leave('hangUp', {}, () => this.options.listeners.unanswered(this)), PATIENCE)
  }

  async accept(): Promise<void> {
    if (this.isOver || this.isAgreed) return
    this.clearTimers()
    const peer = this.connect()
    await peer.setRemoteDescription({ type: 'offer', sdp: this.options.offer })
    await peer.setLocalDescription()
    if (this.isOver) return
    this.sayAccepted()
    this.agree()
  }

  reject(isBusy = false): void {
    this.leave('reject', isBusy ? { info: { already_on_call: 'true' } } : {})
  }

  fade(): void {
    this.hasFaded = true
    this.end()
  }

  hangUp(): void {
    // Nobody has heard of a call that has not rung.
    if (!this.isContested && (this.peer || this.options.offer)) this.leave('hangUp')
    else this.end()
  }

  mute(media: CallMedia, isMuted: boolean): void {
    for (const track of this.stream?.getTracks() ?? []) if (track.kind === media) track.enabled = !isMuted
  }

  /** A camera takes a moment to open. Whoever presses again meanwhile means the same one. */
  async switchCamera(): Promise<void> {
    if (!this.stream || !this.peer || this.isOver) return
    this.switching ??= callDevice.switchCamera(this.stream, this.peer).finally(() => {
      this.switching = undefined
    })
    await this.switching
  }

  /** What the other side says. Its line, or this one, may have been down for whatever was said before. */
  hear(signal: Signal): void {
    const { listeners } = this.options
    if (this.isOver) {
      if (signsOfLife.has(signal.type)) this.lastWord?.()
    } else if (signal.type === 'call') {
      if (this.isAgreed) this.sayAccepted()
      else this.awaitRing()
    } else if (signal.type === 'accept') void this.takeAnswer(signal.sdp)
    else if (signal.type === 'reject') {
      // Later it comes from another device of whoever has answered, which was still ringing.
      if (this.isAgreed) return
      // The answer from such a device may still be on its way, and would wait for a connection.
      this.lastWord = () => this.say('hangUp')
      this.end(() => listeners.rejected(this, signal.info?.already_on_call === 'true' ? 'busy' : 'declined'))
    } else if (signal.type === 'hangUp') this.end(() => listeners.stopped(this))
    else if (signal.type === 'iceCandidates') {
      this.theirCandidates.push(...(signal.candidates ?? []))
      this.takeCandidates()
    }
    // Without a new way the call ends by itself.
    else this.takeNewWay(signal).catch(() => {})
  }

  /** What this user has done on another device. */
  hearOwn({ type }: Signal): void {
    const { listeners } = this.options
    if (!this.options.offer) return
    if (this.isOver) {
      if (type === 'accept') listeners.accepted(this, true)
    } else if (this.isAgreed)
      this.isContested ||= type === 'accept' && this.peer?.connectionState !== 'connected'
    else if (type === 'accept') this.end(() => listeners.accepted(this, true))
    else if (type === 'reject') this.end(() => listeners.rejected(this, 'elsewhere'))
  }

  /** Ends the call from here. */
  private leave(type: Signal['type'], more: Partial<Signal> = {}, tell?: () => void): void {
    if (this.isOver) return
    this.lastWord = () => this.say(type, more)
    this.lastWord()
    this.end(tell)
  }

  /** Everything of the call is off before anybody hears of its end. */
  private end(tell?: () => void): void {
    if (this.isOver) return
    this.isOver = true
    this.clearTimers()
    clearTimeout(this.lost)
    if (this.stream) callDevice.closeMedia(this.stream)
    this.silenceVoice?.()
    this.peer?.close()
    tell?.()
    this.options.listeners.closed(this)
  }

  private connect(): RTCPeerConnection {
    const { listeners } = this.options
    const peer = callDevice.connect(this.options.iceServers)
    this.peer = peer
    for (const track of this.stream?.getTracks() ?? []) peer.addTrack(track, this.stream as MediaStream)
    peer.onicecandidate = ({ candidate }) => {
      if (!candidate) return
      const { sdpMid, sdpMLineIndex } = candidate
      const found = {
        candidate: candidate.candidate,
        sdpMid: sdpMid ?? '',
        sdpMLineIndex: `${sdpMLineIndex}`,
      }
      this.ownCandidates.push(found)
      this.tellCandidates()
    }
    peer.ontrack = ({ streams: [stream] }) => {
      if (!stream || this.isOver) return
      // Sound and picture come one after the other, in the same stream.
      this.silenceVoice ??= callDevice.playVoice(stream)
      listeners.stream(this, stream)
    }
    peer.onconnectionstatechange = () => {
      if (this.isOver) return
      const { connectionState } = peer
      if (connectionState === 'connected') {
        this.isContested = false
        clearTimeout(this.lost)
        this.lost = undefined
      } else if (connectionState === 'disconnected' || connectionState === 'failed') {
        this.awaitOther()
        this.findNewWay(peer).catch(() => {})
      }
      listeners.progress(this, connectionState)
    }
    return peer
  }

  /** A device that has changed its network is reached in another way. One side asks, so that they never cross. */
  private async findNewWay(peer: RTCPeerConnection): Promise<void> {
    if (this.options.offer || peer.signalingState !== 'stable') return
    await peer.setLocalDescription(await peer.createOffer({ iceRestart: true }))
    this.say('iceRestart', { sdp: peer.localDescription?.sdp })
  }

  private async takeNewWay({ type, sdp }: Signal): Promise<void> {
    const { peer } = this
    if (!peer || !this.isAgreed) return
    const isAsked = type === 'iceRestart'
    await peer.setRemoteDescription({ type: isAsked ? 'offer' : 'answer', sdp })
    if (!isAsked) return
    await peer.setLocalDescription()
    this.say('iceRestartAccept', { sdp: peer.localDescription?.sdp })
  }

  private async takeAnswer(sdp?: string): Promise<void> {
    const { peer } = this
    if (!peer || this.isAgreed || this.options.offer) return
    this.clearTimers()
    this.agree()
    this.options.listeners.accepted(this, false)
    try {
      await peer.setRemoteDescription({ type: 'answer', sdp })
      this.takeCandidates()
    } catch {
      // The two devices have no way of talking to each other.
      this.hangUp()
    }
  }

  private agree(): void {
    this.isAgreed = true
    // Whoever has gone meanwhile never connects.
    this.awaitOther()
    this.tellCandidates()
    this.takeCandidates()
  }

  private tellCandidates(): void {
    if (this.isAgreed && this.ownCandidates.length)
      this.say('iceCandidates', { candidates: this.ownCandidates.splice(0) })
  }

  private takeCandidates(): void {
    if (!this.peer?.remoteDescription) return
    // A way that leads nowhere is one of several.
    for (const { sdpMLineIndex, ...candidate } of this.theirCandidates.splice(0))
      this.peer.addIceCandidate({ ...candidate, sdpMLineIndex: Number(sdpMLineIndex) }).catch(() => {})
  }

  private say(type: Signal['type'], more: Partial<Signal> = {}): void {
    const { id, media, initiatorId, calledId } = this.options
    this.options.say({ type, callId: id, media, callerId: initiatorId, opponentId: calledId, ...more })
  }

  private sayAccepted(): void {
    this.say('accept', { sdp: this.peer?.localDescription?.sdp })
  }

  /** One loss follows the other, and the time counts from the first. */
  private awaitOther(): void {
    this.lost ??= setTimeout(() => this.hangUp(), LOST_FOR)
  }

  private awaitRing(): void {
    clearTimeout(this.silence)
    if (this.peer) return
    this.silence = setTimeout(() => this.fade(), SILENCE)
  }

  private later(run: () => void, milliseconds: number): void {
    this.timers.add(setTimeout(run, milliseconds))
  }

  private clearTimers(): void {
    clearTimeout(this.silence)
    for (const timer of this.timers) clearTimeout(timer)
    this.timers.clear()
  }
}
