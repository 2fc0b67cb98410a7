import { computed, makeObservable } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { LoadedList } from '../LoadedList'
import { AdvertisingNew } from './AdvertisingNew'

/** Advertisements: those around the user, or the user's own. */
export class AdvertisingList extends LoadedList<AdvertisingNew, Wire.Advertising> {
  constructor() {
    super(() => new AdvertisingNew())
    makeObservable(this, {
      adsList: computed,
      unviewed: computed,
      activeAds: computed,
      completedAds: computed,
    })
  }

  /** Without those that the user has reported. */
  get adsList(): AdvertisingNew[] {
    return this.list.filter(ad => !ad.isBlockedByComplaint)
  }

  /** What is still to be shown, the newest first. */
  get unviewed(): AdvertisingNew[] {
    return this.adsList
      .filter(ad => !ad.viewed && !ad.space?.deleted)
      .sort((one, other) => Number(other.id) - Number(one.id))
  }

  /** The next to end first. */
  get activeAds(): AdvertisingNew[] {
    return this.adsList
      .filter(ad => !ad.archived)
      .sort((one, other) => one.remainingTime - other.remainingTime)
  }

  /** The newest first. */
  get completedAds(): AdvertisingNew[] {
    return this.adsList.filter(ad => ad.archived).sort((one, other) => other.created - one.created)
  }
}
