import { makeAutoObservable, observable } from 'mobx'
import type { SpaceGroupType, Wire } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'

export class NewsList {
  readonly model: Root
  readonly paginationLimit: number
  readonly byId = observable.map<string, Wire.Post>([], { deep: false })

  constructor(model: Root, options: { paginationLimit: number; spaceId?: string }) {
    this.model = model
    this.paginationLimit = options.paginationLimit
    makeAutoObservable(this, { model: false, paginationLimit: false }, { autoBind: true })
  }

  addFromApi(post: Wire.Post): void {
    this.byId.set(post.id, post)
  }

  deleteItem(id: string): void {
    this.byId.delete(id)
  }

  /** One filter serves every feed. */
  setFilter(filter: SpaceGroupType): void {
    const { newsFilters } = this.model
    if (filter === newsFilters.filter) return
    this.clear()
    newsFilters.setFilter(filter)
  }

  clear(): void {
    this.byId.clear()
  }
}
