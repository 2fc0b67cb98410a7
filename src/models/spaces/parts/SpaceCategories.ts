/*
 * Keeps the categories a space names and derives from their primary marks the one that stands for
 * it.
 */
import { computed, makeObservable } from 'mobx'
import type { Wire } from '../../../api/ServerTypes'
import { EntityList } from '../../EntityList'
import { Category } from './Category'

/** What a space says it is. */
export class SpaceCategories extends EntityList<Category, Wire.Category> {
  constructor(records?: readonly Wire.Category[]) {
    super(() => new Category(), records)
    makeObservable(this, { primary: computed, badge: computed })
  }

  get primary(): Category | undefined {
    return this.list.find(({ primary }) => primary)
  }

  /** The one that cards show. */
  get badge(): Category | undefined {
    // If '4' and '7' are listed and neither is marked, '4' stands in; an empty list gives
    // undefined.
    return this.primary ?? this.list[0]
  }

  serialize(): Required<Wire.Category>[] {
    return this.list.map(category => category.serialize())
  }
}
