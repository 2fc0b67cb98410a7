import { makeObservable, observable, override } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'
import { Location } from '../Location'
import type { Space } from './Space'
import { SpacesList } from './SpacesList'

/** So many of them stand in a row of cards. */
const IN_A_ROW = 20

/** Metres from where another town begins. */
const ANOTHER_TOWN = 20_000

/** The spaces that the server ranks highest, near the user or in the whole world. */
export class TopList extends SpacesList {
  /** Where the user was when those nearby were read. */
  readonly place = new Location()
  /** The server has failed to give it, and not given it since. */
  private isMissing = false

  constructor(model: Root) {
    super(model)
    makeObservable<this, 'isMissing'>(this, {
      isMissing: observable,
      setFailed: override,
      syncFromApi: override,
      clear: override,
    })
  }

  /** Room is kept for what has been asked for, but not each time that it is asked for in vain. */
  get isExpected(): boolean {
    return this.loading && !this.isMissing
  }

  get first20(): Space[] {
    return this.list.slice(0, IN_A_ROW)
  }

  /** Whether those nearby never came, or the user has travelled on since. */
  isOutdated(position: Location): boolean {
    return this.failed || (this.place.distanceTo(position) ?? 0) > ANOTHER_TOWN
  }

  setFailed(failed: boolean, isGone?: boolean): void {
    super.setFailed(failed, isGone)
    this.isMissing ||= failed
  }

  syncFromApi(records: readonly Wire.Space[]): void {
    super.syncFromApi(records)
    this.isMissing = false
  }

  clear(): void {
    super.clear()
    this.isMissing = false
  }
}
