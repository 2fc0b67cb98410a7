import { action, makeObservable } from 'mobx'
import type { SpaceGroupType, Wire } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'
import { PagedList } from '../PagedList'
import { News } from './News'

interface NewsListOptions {
  /** `WHOLE` for the posts of a space. */
  paginationLimit: number
  spaceId?: string
}

export class NewsList extends PagedList<News, Wire.Post> {
  readonly model: Root
  readonly spaceId?: string

  constructor(model: Root, { paginationLimit, spaceId }: NewsListOptions) {
    super(() => new News(), paginationLimit)
    this.model = model
    this.spaceId = spaceId
    makeObservable(this, { setFilter: action })
  }

  deleteItem(id: string): void {
    this.removeById(id)
  }

  /** One filter serves every feed. */
  setFilter(filter: SpaceGroupType): void {
    const { newsFilters } = this.model
    if (filter === newsFilters.filter) return
    this.clear()
    newsFilters.setFilter(filter)
  }
}
