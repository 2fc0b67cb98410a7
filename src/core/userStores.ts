import type { Root } from './Root'

/** These belong to the device, whoever uses it. */
type OfDevice =
  | 'appCtrl'
  | 'cachedPicsList'
  | 'callPermissionService'
  | 'device'
  | 'geoPosition'
  | 'initialMessage'
  | 'interruptedWork'
  | 'ownershipTransfer'
  | 'pushNotificationsService'
  | 'snacksCtrl'
  | 'withdrawals'

/** Sign-out ends these for good, and the next user gets new ones. */
type OfOneUser = 'mapController' | 'spacesScreenCtrl' | 'videoSoundCtrl'

type StoreName = {
  [Name in keyof Root]: Root[Name] extends string | number | boolean | ((...parameters: never[]) => unknown)
    ? never
    : Name
}[keyof Root]

/**
 * Every store that may hold something of a user. Sign-out empties them, so the root does not compile while one of
 * them lacks its `clear`.
 */
export type UserStores = Record<Exclude<StoreName, OfDevice | OfOneUser>, { clear(): void }>
