import type { Wire } from '../../api/ServerTypes'
import { anyHolds, SearchableList } from '../SearchableList'
import type { SheetReference } from '../spaces/SheetReference'
import type { Space } from '../spaces/Space'
import { SpaceSubscriber } from './SpaceSubscriber'

/** The spaces that follow one space, or those that it follows. */
export class SpaceSubscribersList extends SearchableList<SpaceSubscriber, Wire.SpaceSubscriber> {
  readonly spaceId: string
  /** Absent when the user comes from outside and the space is not known. */
  readonly space?: Space
  readonly bottomSheetRef: SheetReference = { current: null }

  constructor(spaceId: string, space?: Space) {
    super(record => new SpaceSubscriber(record))
    this.spaceId = spaceId
    this.space = space
  }

  protected matches({ space }: SpaceSubscriber, text: string): boolean {
    return anyHolds([space.name], text)
  }
}
