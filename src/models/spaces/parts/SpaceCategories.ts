import { action, computed, makeObservable } from 'mobx'
import type { Wire } from '../../../api/ServerTypes'
import { EntityList } from '../../EntityList'
import { Category } from './Category'

/** What a space says it is. */
export class SpaceCategories extends EntityList<Category, Wire.Category> {
  constructor(records?: readonly Wire.Category[]) {
    super(() => new Category(), records)
    makeObservable(this, { primary: computed, badge: computed, setCategories: action })
  }

  get primary(): Category | undefined {
    return this.list.find(({ primary }) => primary)
  }

  /** The one that cards show. */
  get badge(): Category | undefined {
    return this.primary ?? this.list[0]
  }

  setCategories(categories: readonly Category[]): void {
    this.clear()
    for (const category of categories) {
      const held = this.byId.get(category.id)
      if (held) held.setPrimary(category.primary)
      else this.put(category)
    }
  }

  serialize(): Required<Wire.Category>[] {
    return this.list.map(category => category.serialize())
  }
}
