/*
 * Makes the global scope resemble that of the phones' engine: takes away what only Node's engine
 * has, then adds encoders, timers, logging and React Native's hooks, most of them resting on the
 * host. It has to run before the application's code, which finds these globals at its start. The
 * application registers its callable modules here, and device events reach it through them. Errors
 * that nobody caught and logged errors become complaints.
 */
import { host } from './host'

/** Node's engine knows more than the phones' does. Whoever uses that must fail here too. */
const unknownToPhones = [
  [globalThis, 'console', 'WebAssembly', 'SharedArrayBuffer', 'Atomics', 'Float16Array'],
  [Array, 'fromAsync'],
  [Array.prototype, 'toSorted'],
  [RegExp, 'escape'],
  [Intl, 'DisplayNames', 'DurationFormat', 'ListFormat', 'Locale', 'PluralRules', 'RelativeTimeFormat'],
  [Intl, 'Segmenter', 'supportedValuesOf'],
] as const

/**
 * One letter for each byte, with a code from 0 to 255, which is what `escape` needs to give
 * two-digit codes.
 */
const textOf = (bytes: Uint8Array): string => {
  let binary = ''
  for (const byte of bytes) binary += String.fromCharCode(byte)
  return binary
}
/**
 * Reads UTF-8 by way of percent codes: the bytes C3 A9 become "%C3%A9" and then "é". Bytes that
 * are not valid UTF-8 throw a URIError instead of giving replacement characters.
 */
export const decode = (bytes: Uint8Array): string => decodeURIComponent(escape(textOf(bytes)))
/**
 * The same way back: "é" becomes "%C3%A9", then two letters with the codes 195 and 169. Half of a
 * surrogate pair throws a URIError.
 */
export const encode = (text: string): Uint8Array =>
  Uint8Array.from(unescape(encodeURIComponent(text)), letter => letter.charCodeAt(0))

type Timer = (run: (...given: unknown[]) => void, milliseconds?: number, ...given: unknown[]) => number
/**
 * Binds the additional arguments here, since the host's timers take only a function and a delay.
 * Without a delay it is 0.
 */
const timer =
  (start: typeof host.later): Timer =>
  (run, milliseconds = 0, ...given) =>
    start(() => run(...given), milliseconds)

const FRAME = 16

/** What a callable module of the application is called by: native code names it. */
export const callable = new Map<string, () => Record<string, (...given: unknown[]) => void>>()

/**
 * An event sent before the application has registered its emitter is dropped without a word.
 */
export const sendDeviceEvent = (name: string, event?: unknown): void =>
  callable.get('RCTDeviceEventEmitter')?.().emit?.(name, event)

/**
 * The stack is preferred because its positions in the bundle can be traced back through the source
 * map.
 */
const messageOf = (error: unknown): string =>
  error instanceof Error ? (error.stack ?? error.message) : JSON.stringify(error)

/** The global things that native code puts beside the engine's own before the application's code runs. */
export const prepareEngine = (): void => {
  for (const [owner, ...names] of unknownToPhones)
    for (const name of names) delete (owner as unknown as Record<string, unknown>)[name]
  Object.assign(globalThis, {
    TextEncoder: class {
      encode = (text = '') => encode(text)
    },
    TextDecoder: class {
      decode = (bytes: ArrayBuffer | Uint8Array = new Uint8Array()) => decode(new Uint8Array(bytes))
    },
    atob: host.atob,
    btoa: host.btoa,
    setTimeout: timer(host.later),
    clearTimeout: host.forget,
    setInterval: timer(host.again),
    clearInterval: host.forget,
    requestAnimationFrame: (run: (time: number) => void) => host.later(() => run(host.now()), FRAME),
    cancelAnimationFrame: host.forget,
    nativePerformanceNow: host.now,
    // React Native's levels rise from 0 to 3, so only errors are complaints; warnings, at 2, pass.
    nativeLoggingHook: (text: string, level: number) => {
      if (level > 2) host.complain(text)
    },
    HermesInternal: { hasPromise: () => true, enablePromiseRejectionTracker: () => {} },
    RN$Bridgeless: true,
    RN$registerCallableModule: (name: string, make: never) => callable.set(name, make),
    RN$handleException: (error: unknown) => {
      host.complain(messageOf(error))
      return true
    },
  })
}
