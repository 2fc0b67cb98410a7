import { makeAutoObservable } from 'mobx'
import { SpaceGroupType } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'

/** Which spaces the lists and the map show. */
export class SpacesFilters {
  readonly model: Root
  filter: SpaceGroupType = SpaceGroupType.All

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(this, { model: false }, { autoBind: true })
  }

  setFilter(filter: SpaceGroupType): void {
    this.filter = filter
  }

  clear(): void {
    this.filter = SpaceGroupType.All
  }
}
