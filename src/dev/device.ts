/*
 * Puts the browser versions of the platform modules behind one object: some members play what a
 * phone would bring about, such as a push or a lost network, and the getters tell what has been
 * recorded so far. Signing in and out goes through the application facade instead, and so needs a
 * backend that knows the accounts below. State lives in those modules and in the application's
 * stores, not in this object.
 */
import { appProvider } from '../core/appProvider'
import { recordedAnalytics } from '../platform/analytics/index.web'
import { setAppleAccount } from '../platform/appleSignIn/index.web'
import { setAppState } from '../platform/appState/index.web'
import { recordedAttribution } from '../platform/attribution/index.web'
import { pressBack } from '../platform/backButton/index.web'
import { shownBadge } from '../platform/badge/index.web'
import { setCaptchaToken } from '../platform/captcha/index.web'
import { setConnectivity } from '../platform/connectivity/index.web'
import { permitPhoneContacts, setPhoneContacts } from '../platform/contacts/index.web'
import { createdLinks, followLink } from '../platform/deepLinks/index.web'
import { grantDrawOverApps } from '../platform/drawOverApps/index.web'
import { setGoogleAccount } from '../platform/googleSignIn/index.web'
import { deliver, permitPush, shownNotifications } from '../platform/push/index.web'
import { sharedContents } from '../platform/shareSheet/index.web'
import { composedTextMessages } from '../platform/textMessage/index.web'
import { setSystemVolume } from '../platform/volume/index.web'

/** The accounts of the local backend. */
const accounts = {
  owner: '+12025550101',
  member: '+12025550102',
  newcomer: '+12025550103',
  blocked: '+12025550104',
  support: '+12025550105',
}

/** The whole way through the backend, without its screens. */
const signIn = async (who: keyof typeof accounts): Promise<void> => {
  const { api, startSession, openAccount } = appProvider.application
  // The uuid of this answer goes into the check below, so the two calls cannot change places or
  // run side by side.
  const { uuid = '' } = await api.call('requestOtp', { login: accounts[who] })
  startSession(await api.call('checkOtp', { uuid, password: '1234' }))
  // The session is started before the account is opened. A failure here rejects the promise of
  // `signIn` but leaves that session started.
  await openAccount()
}

const signOut = (): void => {
  const { logout, navigateToWelcome } = appProvider.application
  logout()
  navigateToWelcome()
}

/** Whoever uses this browser has been shown around. */
const skipTours = (): void => {
  const { tour } = appProvider.application.model
  // Takes only the names from `serialize` and gives each the value 1, so `{ a: 0, b: 3 }` is
  // loaded as `{ a: 1, b: 1 }`. A tour that `serialize` leaves out is not marked.
  tour.load(Object.fromEntries(Object.keys(tour.serialize()).map(name => [name, 1])))
  tour.clear()
}

/** Plays what a browser lacks of a phone, and tells what the application asked of it. */
export const device = {
  signIn,
  signOut,
  skipTours,
  back: pressBack,
  push: deliver,
  leave: () => setAppState('background'),
  return: () => setAppState('active'),
  offline: () => setConnectivity({ type: 'none', reachable: false }),
  online: () => setConnectivity({ type: 'wifi', reachable: true }),
  contacts: { set: setPhoneContacts, permit: permitPhoneContacts },
  permitPush,
  grantDrawOverApps,
  googleAccount: setGoogleAccount,
  appleAccount: setAppleAccount,
  captcha: setCaptchaToken,
  followLink,
  volume: setSystemVolume,
  /** The facade, to look into the stores or to open a screen at once. */
  get application() {
    // Looked up at each access, so loading this module does not yet ask for the application.
    return appProvider.application
  },
  // This and the getters below ask anew at each reading. Spreading `device` into another object
  // would call them once and keep those results.
  get badge() {
    return shownBadge()
  },
  get notifications() {
    return shownNotifications()
  },
  get shared() {
    return sharedContents()
  },
  get textMessages() {
    return composedTextMessages()
  },
  get links() {
    return createdLinks()
  },
  get analytics() {
    return recordedAnalytics()
  },
  get attribution() {
    return recordedAttribution()
  },
}

export type BrowserDevice = typeof device
