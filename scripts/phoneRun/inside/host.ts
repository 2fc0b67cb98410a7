type Store = 'files' | 'keychain' | 'settings'

/**
 * What Node lends to the phone. Only texts, numbers and functions of them cross the border: an object from outside
 * would be no `Object` inside, which libraries notice.
 */
export interface Host {
  platform: string
  /** A language tag. */
  language: string
  /** Whether the system refuses whatever may fail. */
  refuses: boolean
  isOnline(): boolean
  now(): number
  later(run: () => void, milliseconds: number): number
  again(run: () => void, milliseconds: number): number
  forget(timer: number): void
  atob(text: string): string
  btoa(text: string): string
  /** The functions of a module of React Native's bridge, as JSON; an empty text where there is no such module. */
  bridgeModule(name: string): string
  expoModules: string
  featureFlags: string
  /** What outlives the process. */
  keep(store: Store, name: string, value: string): void
  kept(store: Store, name: string): string | undefined
  lose(store: Store, name: string): void
  /** Asks the network; both are JSON. An empty answer is a failure. */
  send(request: string, answer: (response: string) => void): void
  connect(url: string, hear: (event: string, text: string) => void): number
  say(socket: number, text: string): void
  hangUp(socket: number): void
  /** Something happened that must not happen. */
  complain(what: string): void
}

const place = globalThis as unknown as { host?: Host }
export const host = place.host as Host
delete place.host

export const onAndroid = host.platform === 'android'
