export type CallMedia = 'audio' | 'video'

/** A user as the calls service knows them. */
export interface CallsUser {
  id: number
  /** The user's id in this application. */
  externalId: string
  name: string
}

export interface Call {
  /** The same on both sides. */
  readonly id: string
  readonly media: CallMedia
  readonly initiatorId: number
  /** The other side. */
  readonly opponentId: number
  /** Then none of the operations does anything. */
  readonly isOver: boolean
  /** Asks for microphone and camera. They are on until the call is over. */
  getMedia(): Promise<MediaStream>
  ring(callerName: string): Promise<void>
  accept(): Promise<void>
  reject(isBusy?: boolean): void
  /** Forgets the call without a word. If its caller rings on, it comes anew. */
  fade(): void
  hangUp(): void
  mute(media: CallMedia, isMuted: boolean): void
  switchCamera(): Promise<void>
}

/** What the others and the network do. The reason why a call ends is told before `closed`. */
export interface CallsListeners {
  incoming(call: Call, callerName: string): void
  /** By the other side, or on another device of this user. */
  accepted(call: Call, isElsewhere: boolean): void
  rejected(call: Call, reason: 'declined' | 'busy' | 'elsewhere'): void
  stopped(call: Call): void
  unanswered(call: Call): void
  stream(call: Call, stream: MediaStream): void
  progress(call: Call, state: RTCPeerConnectionState): void
  closed(call: Call): void
}

export interface CallsSettings {
  url: string
  /** Over which calls are signalled. */
  lineUrl: string
  /** By which devices in different networks find each other. */
  iceServers: RTCIceServer[]
  appId: number
  authKey: string
  /** The line over which calls are signalled is lost. */
  onLost(): void
}

/** What the device itself brings to a call. */
export interface CallDevice {
  readonly isPossible: boolean
  newCallId(): string
  connect(iceServers: RTCIceServer[]): RTCPeerConnection
  /** Fails unless the user allows all of it. */
  openMedia(media: CallMedia): Promise<MediaStream>
  closeMedia(stream: MediaStream): void
  /** Lets the user hear the other side, whatever is on the screen. The result ends it. */
  playVoice(stream: MediaStream): () => void
  /** Leaves the picture as it is where there is no other camera. */
  switchCamera(stream: MediaStream, peer: RTCPeerConnection): Promise<void>
}

export interface Calls {
  /** Whether this device can carry a call at all. */
  readonly isPossible: boolean
  init(settings: CallsSettings): void
  listen(listeners: CallsListeners): void
  /** Opens the line, once. */
  signIn(accessToken: string): Promise<void>
  /** Tells the token of the session that is left. */
  signOut(): string | undefined
  /** Of a user who has signed out. It fails only without a network. */
  endSession(token: string): Promise<void>
  /** Nothing for somebody whom the service does not know. */
  findUser(by: { id: number } | { externalId: string }): Promise<CallsUser | undefined>
  /** Fails without a line, since nobody would hear it. */
  place(opponentId: number, media: CallMedia): Call
  /** Turns a call down that has been announced and has not arrived. */
  rejectUnseen(callId: string, callerId: number): Promise<void>
  /** The service's own push messages stay away from this device. */
  forgetDevice(udid: string): Promise<void>
}
