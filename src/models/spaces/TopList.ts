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

  get first20(): Space[] {
    return this.list.slice(0, IN_A_ROW)
  }

  /** Whether those nearby never came, or the user has travelled on since. */
  isOutdated(position: Location): boolean {
    return this.failed || (this.place.distanceTo(position) ?? 0) > ANOTHER_TOWN
  }
}
