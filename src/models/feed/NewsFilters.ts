import { actionBound, makeObservable, observable } from 'mobx'
import type { Root } from '../../core/Root'
import type { ValueOf } from '../../utils/ValueOf'
import { KindFilter } from '../spaces/KindFilter'

export const NewsTabNamesEnum = { MyFeed: 'MyFeed', Interesting: 'Interesting' } as const
export type NewsTabNamesEnum = ValueOf<typeof NewsTabNamesEnum>

/** Whose posts the feeds show, and which of them is open. A filter sheet edits a copy. */
export class NewsFilters extends KindFilter {
  readonly model: Root
  tabValue: NewsTabNamesEnum = NewsTabNamesEnum.MyFeed

  constructor(model: Root) {
    super()
    this.model = model
    makeObservable(this, { tabValue: observable, clearTab: actionBound, clear: actionBound })
  }

  get hasActiveFilter(): boolean {
    return !this.isFilterAll
  }

  clearTab(): void {
    this.tabValue = NewsTabNamesEnum.MyFeed
  }

  clear(): void {
    this.clearFilter()
    this.clearTab()
  }

  clone(): NewsFilters {
    const copy = new NewsFilters(this.model)
    copy.setFilter(this.filter)
    copy.setSourceFilter(this.filter)
    return copy
  }
}
