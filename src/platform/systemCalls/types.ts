/** What people do on the system's own call screen. */
export interface SystemCallsListeners {
  /** Where call pushes reach this device. */
  registered(event: { token: string }): void
  /** A call push has brought the screen up. The handle is the caller's id at the calls service. */
  displayed(event: { id: string; handle: string; name: string; hasVideo: boolean }): void
  answered(event: { id: string }): void
  /** With the caller's handle, since the call itself may not have arrived. */
  ended(event: { id: string; handle: string }): void
  muted(event: { isMuted: boolean }): void
  /** The system gives the microphone to a call, or takes it back. */
  audioReady(event: { isReady: boolean }): void
}

export interface SystemCalls {
  /** Only iPhones have a call screen of their own, which also rings. */
  readonly isPresent: boolean
  /** Call pushes come from now on. What happened before the application ran is told first, in its order. */
  watch(listeners: SystemCallsListeners): void
  reportOutgoing(call: { id: string; handle: string; name: string; hasVideo: boolean }): void
  reportAnswered(callId: string): void
  reportEnded(callId: string): void
  reportMuted(callId: string, isMuted: boolean): void
}
