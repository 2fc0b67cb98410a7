/*
 * Passes calls between the application and the SystemCalls native module. Where that module is
 * absent, isPresent is false and every report does nothing, so callers need not check first.
 */
import { requireOptionalNativeModule } from 'expo'
import type { SystemCalls, SystemCallsListeners } from './types'

interface Native extends Omit<SystemCalls, 'isPresent' | 'watch' | 'reportAnswered'> {
  addListener<Name extends keyof SystemCallsListeners>(name: Name, listener: SystemCallsListeners[Name]): void
  start(): void
  reportAnswered(callId: string): void
}

const native = requireOptionalNativeModule<Native>('SystemCalls')

export const systemCalls: SystemCalls = {
  isPresent: native !== null,
  watch(listeners) {
    // Listeners are attached before start, so that no event sent from then on finds nobody
    // listening.
    for (const name of Object.keys(listeners) as (keyof SystemCallsListeners)[])
      native?.addListener(name, listeners[name])
    native?.start()
  },
  reportOutgoing: call => native?.reportOutgoing(call),
  reportAnswered: ({ id }) => native?.reportAnswered(id),
  setReachable: isReachable => native?.setReachable(isReachable),
  reportConnected: callId => native?.reportConnected(callId),
  reportEnded: callId => native?.reportEnded(callId),
  reportMuted: (callId, isMuted) => native?.reportMuted(callId, isMuted),
}
