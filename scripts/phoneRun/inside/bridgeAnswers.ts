/*
 * Holds the written answers that the bridge lays over its silent functions. Constants are fixed
 * when this table is built, while functions turn to the host at the time of the call, for
 * settings, the network and sockets. What comes back later, such as a socket's messages, reaches
 * the application as a device event. A function written here must also be in the module's own
 * list, or the bridge complains.
 */
import { sendDeviceEvent } from './engine'
import { host, onAndroid } from './host'
import { mediaEngine } from './mediaEngine'
import { isMirrored, safeArea, screen } from './screen'
import { finishTask } from './tasks'
import { nodes } from './views'
import { prepareReanimated, prepareWorklets } from './worklets'

/** The engine's own promise, whatever the application does to the global one. */
const settled = Promise.resolve()

/**
 * Hands out the same object at every call, not a copy.
 */
const constants = (values: object) => () => values

/**
 * Does not look at `host.refuses`, so it resolves on a phone that refuses everything too.
 */
const nothing = async () => null

/**
 * Asks the host anew at each call, so the answer follows a network lost halfway. Offline it gives
 * type "none" with `isConnected` and `isInternetReachable` false; wifi still counts as switched
 * on.
 */
export const network = () => {
  const isOnline = host.isOnline()
  const type = isOnline ? 'wifi' : 'none'
  return { type, isConnected: isOnline, isInternetReachable: isOnline, isWifiEnabled: true, details: {} }
}

/** Of whatever name somebody asks for, the value is the name. */
const names = new Proxy({}, { get: (_, name) => String(name) })

/**
 * From the id that the application gives a socket to the number that the host returned for it.
 */
const sockets = new Map<number, number>()

/** The modules that have to answer something. All others are silent. */
export const bridgeAnswers: Record<string, Record<string, unknown>> = {
  PlatformConstants: {
    getConstants: constants({
      isTesting: false,
      reactNativeVersion: { major: 0, minor: 88, patch: 0, prerelease: null },
      ...(onAndroid
        ? {
            Version: 36,
            Release: '16',
            Model: 'Phone',
            Brand: 'Phone',
            Manufacturer: 'Phone',
            uiMode: 'normal',
          }
        : { osVersion: '26.0', systemName: 'iOS', interfaceIdiom: 'phone', forceTouchAvailable: false }),
    }),
  },
  DeviceInfo: { getConstants: constants({ Dimensions: { window: screen, screen }, isEdgeToEdge: true }) },
  AppState: { getConstants: constants({ initialAppState: 'active' }) },
  I18nManager: { getConstants: constants({ isRTL: isMirrored, doLeftAndRightSwapInRTL: true }) },
  SourceCode: { getConstants: constants({ scriptURL: 'file:///application/main.jsbundle' }) },
  StatusBarManager: { getConstants: constants({ HEIGHT: 44 }) },
  BlobModule: { getConstants: constants({ BLOB_URI_SCHEME: 'blob', BLOB_URI_HOST: null }) },
  NativeMicrotasksCxx: { queueMicrotask: (run: () => void) => void settled.then(run) },
  NativeReactNativeFeatureFlagsCxx: Object.fromEntries(
    Object.entries(JSON.parse(host.featureFlags)).map(([name, value]) => [name, () => value]),
  ),
  NativeDOMCxx: nodes,
  NativePerformanceCxx: { now: host.now, timeOrigin: () => 0 },
  NativeIdleCallbacksCxx: {
    // Runs in a later turn, never within the call itself. The time remaining is a constant 10 and
    // does not run down, so work that goes on "while there is time" has to end by itself.
    requestIdleCallback: (run: (deadline: object) => void) =>
      host.later(() => run({ didTimeout: false, timeRemaining: () => 10 }), 0),
    cancelIdleCallback: host.forget,
  },
  ExceptionsManager: { reportException: ({ message }: { message: string }) => host.complain(message) },
  ImageLoader: { getSize: async () => (onAndroid ? { width: 1200, height: 800 } : [1200, 800]) },
  NativeUnimoduleProxy: { exportedMethods: {}, modulesConstants: {} },
  // These never refuse, and their libraries rely on it.
  RNBranch: { redeemInitSessionResult: nothing },
  RNGoogleSignin: { configure: nothing },
  AmplitudeReactNative: {
    getApplicationContext: nothing,
    getLegacySessionData: nothing,
    getLegacyEvents: nothing,
  },
  RNCAsyncStorage: {
    // Answers before the call returns, in the order of the names. A name without a value has to
    // give null, not undefined: with only "a" stored as "1", asking for "a" and "b" gives [["a",
    // "1"], ["b", null]].
    multiGet: (names: string[], tell: (failure: null, found: unknown) => void) =>
      tell(
        null,
        names.map(name => [name, host.kept('settings', name) ?? null]),
      ),
    // Everything is stored before the caller hears of it, so reading from within the callback
    // finds the new values. When a name comes twice, the last value stays.
    multiSet: (entries: [string, string][], tell: (failure: null) => void) => {
      for (const [name, value] of entries) host.keep('settings', name, value)
      tell(null)
    },
    // Removing a name that was never stored is no failure: the caller is told null all the same.
    multiRemove: (names: string[], tell: (failure: null) => void) => {
      for (const name of names) host.lose('settings', name)
      tell(null)
    },
  },
  PermissionsAndroid: { requestPermission: async () => (host.refuses ? 'denied' : 'granted') },
  WebRTCModule: mediaEngine,
  HeadlessJsTaskSupport: { notifyTaskFinished: finishTask },
  RNCNetInfo: { getCurrentState: async () => network() },
  RNMBXModule: {
    StyleURL: names,
    EventTypes: names,
    CameraModes: names,
    LineJoin: names,
    OfflinePackDownloadState: names,
    OfflineCallbackName: names,
    LocationCallbackName: names,
    StyleSource: names,
  },
  RNCSafeAreaContext: { getConstants: constants({ initialWindowMetrics: safeArea }) },
  WorkletsModule: { installTurboModule: prepareWorklets },
  ReanimatedModule: { installTurboModule: prepareReanimated },
  WebSocketModule: {
    // One shape serves all socket events, because React Native reads different fields for each:
    // `data` for a message, `code` and `reason` for a close, `message` for a failure. The same
    // text therefore stands in three places, and `id` tells React Native which socket is meant.
    connect: (url: string, _protocols: unknown, _options: unknown, id: number) => {
      const hear = (event: string, text: string) =>
        sendDeviceEvent(event, {
          id,
          type: 'text',
          data: text,
          code: 1000,
          reason: text,
          message: text,
          protocol: '',
        })
      // The host's number is known only when `connect` returns. `hear` does not need it, as it
      // carries the application's own id.
      sockets.set(id, host.connect(url, hear))
    },
    // An id that is not in the map goes to the host as 0.
    send: (text: string, id: number) => host.say(sockets.get(id) ?? 0, text),
    close: (_code: number, _reason: string, id: number) => host.hangUp(sockets.get(id) ?? 0),
  },
}
