import type { EventEmitter } from './sharedObjects'

const waiting: [name: string, event: object][] = []
let isHeard = false

const tell = (name: string, event: object): void => {
  const { expo } = globalThis as unknown as { expo: { modules: Record<string, EventEmitter> } }
  expo.modules.SystemCalls?.emit(name, event)
}

/** What happens on an iPhone's own call screen. It may come before anybody listens. */
export const onCallScreen = (name: string, event: string): void => {
  if (isHeard) tell(name, JSON.parse(event))
  else waiting.push([name, JSON.parse(event)])
}

export const callCenter = {
  start: async () => {
    isHeard = true
    for (const [name, event] of waiting.splice(0)) tell(name, event)
  },
  setReachable: async () => {},
}
