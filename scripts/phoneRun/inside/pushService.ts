/*
 * Makes push tokens out of a count of deletions in the host's settings. The same token therefore
 * comes back, even after a restart, until one is deleted. Asking and deleting both throw where the
 * system refuses.
 */
import { host, onAndroid } from './host'
import { mayRefuse } from './silence'

const DELETED = 'deletedPushTokens'
const deleted = (): number => Number(host.kept('settings', DELETED) ?? 0)

const getToken = async (): Promise<string> => {
  mayRefuse()
  return `push-token-${deleted()}`
}

const deleteToken = async (): Promise<void> => {
  mayRefuse()
  if (!host.isOnline()) throw new Error('The push service is out of reach')
  // Comes after both checks, so a failed attempt keeps the old token. The first deletion turns
  // `push-token-0` into `push-token-1`.
  host.keep('settings', DELETED, `${deleted() + 1}`)
}

/** Gives another token once the last one has been deleted. An iPhone has one of its own beside Firebase's. */
export const pushService = {
  ...(onAndroid
    ? {
        ExpoPushTokenManager: {
          getDevicePushTokenAsync: getToken,
          unregisterForNotificationsAsync: deleteToken,
        },
      }
    : {
        ExpoPushTokenManager: { getDevicePushTokenAsync: async () => 'token-of-apple' },
        FirebaseToken: { get: getToken, delete: deleteToken },
      }),
  ExpoNotificationPresenter: { dismissAllNotificationsAsync: async () => host.lose('settings', 'tray') },
}
