/*
 * Holds the written answers of the Expo modules, which are laid over silence when the global
 * `expo` is built. Permissions, positions and the like go through a check for refusal, while the
 * keychain and the language come straight from the host. Files, requests, pushes and calls have
 * their answers in modules of their own, gathered here under the names that native code uses.
 */
import { callCenter } from './callCenter'
import { FileSystemDirectory, FileSystemFile, folders } from './files'
import { host, onAndroid } from './host'
import { NativeRequest, NativeResponse } from './network'
import { pushService } from './pushService'
import type { SharedObject } from './sharedObjects'
import { mayRefuse } from './silence'
import { startTask } from './tasks'

/**
 * The check runs at each call, not when the table is built, and inside an async function, so
 * whatever it throws reaches the caller as a rejected promise.
 */
const willing =
  <T>(answer: T) =>
  async (): Promise<T> => {
    mayRefuse()
    return answer
  }
const granted = willing({ granted: true, status: 'granted', canAskAgain: true, expires: 'never' })
const position = willing({ coords: { latitude: 55.6761, longitude: 12.5683, accuracy: 20 }, timestamp: 0 })

/**
 * Apart from `classes`, each key is a member of the module. `never[]` lets classes with any
 * constructor parameters in.
 */
type Answers = Record<string, unknown> & { classes?: Record<string, new (...given: never[]) => SharedObject> }

/** The modules that have to answer something. All others are silent. */
export const expoAnswers: Record<string, Answers> = {
  ExpoFetchModule: { classes: { NativeRequest, NativeResponse } },
  FileSystem: { ...folders, classes: { FileSystemFile, FileSystemDirectory } },
  ExpoSecureStore: {
    // Null for a key without a value. The three keychain functions do not go through `willing`, so
    // they work on a phone that refuses too.
    getValueWithKeyAsync: async (key: string) => host.kept('keychain', key) ?? null,
    // The value comes first here, but the host takes the key first.
    setValueWithKeyAsync: async (value: string, key: string) => host.keep('keychain', key, value),
    deleteValueWithKeyAsync: async (key: string) => host.lose('keychain', key),
  },
  ExpoLocalization: {
    // The first two letters make the language code, "he" for "he-IL", so the phone's language must
    // begin with a two-letter code. The region stays "DK" whatever the tag says.
    getLocales: () => [
      { languageTag: host.language, languageCode: host.language.slice(0, 2), regionCode: 'DK' },
    ],
    getCalendars: () => [
      { calendar: 'gregory', timeZone: 'Europe/Copenhagen', uses24hourClock: true, firstWeekday: 2 },
    ],
  },
  ExpoLocation: {
    getForegroundPermissionsAsync: granted,
    requestForegroundPermissionsAsync: granted,
    hasServicesEnabledAsync: willing(true),
    getCurrentPositionAsync: position,
    getLastKnownPositionAsync: position,
  },
  ExpoApplication: {
    applicationName: 'Borvanite',
    nativeApplicationVersion: '1.0.0',
    nativeBuildVersion: '1',
    ...(onAndroid ? { androidId: '9774d56d682e549c' } : { getIosIdForVendorAsync: willing('68753A44') }),
  },
  ExpoNotificationPermissionsModule: { getPermissionsAsync: granted, requestPermissionsAsync: granted },
  // The application's own, in which nothing can fail.
  SystemCalls: callCenter,
  OngoingCall: { start: () => startTask('OngoingCall') },
  ...pushService,
}
