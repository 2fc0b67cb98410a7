import type { Space } from './Space'
import { SpacesList } from './SpacesList'

/** So many of them stand in a row of cards. */
const IN_A_ROW = 20

/** The spaces that the server ranks highest, near the user or in the whole world. */
export class TopList extends SpacesList {
  get first20(): Space[] {
    return this.list.slice(0, IN_A_ROW)
  }
}
