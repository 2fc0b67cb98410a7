import { makeAutoObservable } from 'mobx'
import { SpaceGroupType } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'
import type { ValueOf } from '../../utils/ValueOf'

export const NewsTabNamesEnum = { MyFeed: 'MyFeed', Interesting: 'Interesting' } as const
export type NewsTabNamesEnum = ValueOf<typeof NewsTabNamesEnum>

/** Whose posts the feeds show, and which of them is open. */
export class NewsFilters {
  readonly model: Root
  filter: SpaceGroupType = SpaceGroupType.All
  tabValue: NewsTabNamesEnum = NewsTabNamesEnum.MyFeed

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(this, { model: false }, { autoBind: true })
  }

  setFilter(filter: SpaceGroupType): void {
    this.filter = filter
  }

  clearTab(): void {
    this.tabValue = NewsTabNamesEnum.MyFeed
  }

  clear(): void {
    this.filter = SpaceGroupType.All
    this.clearTab()
  }
}
