export interface SystemCall {
  id: string
  /** The caller's id at the calls service. */
  handle: string
  /** The other side's. */
  name: string
  hasVideo: boolean
}

/** What people do where the system shows a call. */
export interface SystemCallsListeners {
  /** Where call pushes reach this device. */
  registered(event: { token: string }): void
  /** A call push has brought the screen up. */
  displayed(call: SystemCall): void
  answered(event: { id: string }): void
  /** With the caller's handle, since the call itself may not have arrived. */
  ended(event: { id: string; handle: string }): void
  muted(event: { isMuted: boolean }): void
  /** The system gives the microphone to a call, or takes it back. */
  audioReady(event: { isReady: boolean }): void
  /** The user comes back to a running call by its notification. */
  opened(): void
}

export interface SystemCalls {
  /** Only iPhones have a call screen of their own, which also rings. */
  readonly isPresent: boolean
  /** What happened before the application ran is told first, in its order. */
  watch(listeners: SystemCallsListeners): void
  /** Whether call pushes come to this device. */
  setReachable(isReachable: boolean): void
  /** From here on until its end the call goes on in the background. */
  reportOutgoing(call: SystemCall): void
  /** The same for a call that comes in. */
  reportAnswered(call: SystemCall): void
  /** The other side has taken a call from here. */
  reportConnected(callId: string): void
  reportEnded(callId: string): void
  reportMuted(callId: string, isMuted: boolean): void
}
