import { action, actionBound, makeObservable, observable, override } from 'mobx'
import type { Wire } from '../../../api/ServerTypes'
import { strings } from '../../../translations'
import { anyHolds } from '../../SearchableList'
import { Catalogue } from '../Catalogue'
import { Category, NFT_CATEGORY } from './Category'

/** The catalogue of categories, from which a space names its own. */
export class CategoriesList extends Catalogue<Category, Wire.Category> {
  readonly title = strings('space.category.choose')
  isError = false

  constructor() {
    super(() => new Category())
    makeObservable(this, {
      isError: observable,
      isEmpty: override,
      setCategories: action,
      setError: actionBound,
      checkPrimaryAndIfNeedSetDefault: actionBound,
    })
  }

  get categories(): Category[] {
    return this.list
  }

  get hasPrimary(): boolean {
    return this.checked.some(({ primary }) => primary)
  }

  get isNft(): boolean {
    return this.checked.some(({ name }) => name === NFT_CATEGORY)
  }

  get hasError(): boolean {
    return this.isError
  }

  get isValid(): boolean {
    return !this.isError && this.hasChecked
  }

  get filteredCategory(): Category[] {
    return this.listFiltered
  }

  protected matches({ name }: Category, text: string): boolean {
    return anyHolds([name], text)
  }

  /** Nothing to show, whether there is nothing or the search finds nothing. */
  get isEmpty(): boolean {
    return this.filteredCategory.length === 0
  }

  /** Ticks the categories of the space being edited. */
  setCategories(categories: readonly Category[]): void {
    for (const category of categories) {
      const held = this.byId.get(category.id)
      if (!held) this.put(category)
      held?.setChecked(true)
      held?.setPrimary(category.primary)
    }
  }

  setError(isError: boolean): void {
    this.isError = isError
  }

  clearSearchInput(): void {
    this.searchField.setFocused(false)
    this.setSearchString('')
  }

  validateField(): void {
    this.setError(!this.hasChecked)
  }

  /** A space that names any category has a main one. */
  checkPrimaryAndIfNeedSetDefault(): void {
    this.validateField()
    if (!this.hasPrimary) this.checked[0]?.setPrimary(true)
  }
}
