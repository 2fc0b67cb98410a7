import { action, actionBound, makeObservable, observable } from 'mobx'
import type { HostInstance } from 'react-native'
import type { Wire } from '../../../api/ServerTypes'
import { strings } from '../../../translations'
import { anyHolds } from '../../SearchableList'
import { Catalogue } from '../Catalogue'
import { Category, NFT_CATEGORY } from './Category'

const MOST_CATEGORIES = 3

/** The catalogue of categories, from which a space names its own. */
export class CategoriesList extends Catalogue<Category, Wire.Category> {
  readonly title = strings('space.category.choose')
  isError = false
  /** Where a form's page shows what is chosen. */
  readonly placeRef: { current: HostInstance | null } = { current: null }

  constructor() {
    super(() => new Category())
    makeObservable(this, {
      isError: observable,
      setCategories: action,
      choose: action,
      setError: actionBound,
      toggle: actionBound,
      remove: actionBound,
      checkPrimaryAndIfNeedSetDefault: actionBound,
    })
  }

  get hasPrimary(): boolean {
    return this.checked.some(({ primary }) => primary)
  }

  get isNft(): boolean {
    return this.checked.some(({ name }) => name === NFT_CATEGORY)
  }

  get isValid(): boolean {
    return !this.isError && this.hasChecked
  }

  protected matches({ name }: Category, text: string): boolean {
    return anyHolds([name], text)
  }

  /** Ticks these, also where the catalogue does not know them or has not come. */
  setCategories(categories: readonly Category[]): void {
    for (const category of categories) {
      if (!this.has(category.id)) this.put(category.clone())
      const held = this.get(category.id)
      held?.setChecked(true)
      held?.setPrimary(category.primary)
    }
  }

  /** These and no others. */
  choose(categories: readonly Category[]): void {
    for (const category of this.checked) category.setChecked(false)
    this.setCategories(categories)
  }

  setError(isError: boolean): void {
    this.isError = isError
  }

  markAsDirty(): void {
    this.setError(!this.hasChecked)
  }

  /** A space has so many at most. */
  get isFull(): boolean {
    return this.checked.length >= MOST_CATEGORIES
  }

  /** The first one is the main one. */
  toggle(category: Category): void {
    category.setPrimary(!this.hasChecked)
    category.setChecked(!category.checked)
    this.checkPrimaryAndIfNeedSetDefault()
  }

  remove(category: Category): void {
    if (category.checked) this.toggle(category)
  }

  /** A space that names any category has a main one. */
  checkPrimaryAndIfNeedSetDefault(): void {
    this.markAsDirty()
    if (!this.hasPrimary) this.checked[0]?.setPrimary(true)
  }
}
