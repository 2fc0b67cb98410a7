import { action, actionBound, computed, makeObservable, observable, override } from 'mobx'
import type { Wire } from '../../../api/ServerTypes'
import { locale, strings } from '../../../translations'
import { EntityList } from '../../EntityList'
import { ProxyField } from '../../kit/ProxyField'
import { Category, NFT_CATEGORY } from './Category'

/** The catalogue of categories, to tick some of. */
export class CategoriesList extends EntityList<Category, Wire.Category> {
  readonly title = strings('space.category.choose')
  loading = false
  searchString = ''
  isError = false
  readonly searchField = new ProxyField({
    getter: () => this.searchString,
    setter: text => this.setSearchString(text),
  })

  constructor() {
    super(() => new Category())
    makeObservable(this, {
      loading: observable,
      searchString: observable,
      isError: observable,
      checked: computed,
      hasChecked: computed,
      filteredCategory: computed,
      isEmpty: override,
      setCategories: action,
      clearChecked: actionBound,
      setLoading: actionBound,
      setError: actionBound,
      setSearchString: actionBound,
      checkPrimaryAndIfNeedSetDefault: actionBound,
    })
  }

  get categories(): Category[] {
    return this.list
  }

  get checked(): Category[] {
    return this.list.filter(({ checked }) => checked)
  }

  get checkedIds(): string[] {
    return this.checked.map(({ id }) => id)
  }

  get hasChecked(): boolean {
    return this.checked.length > 0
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

  get compareSearchString(): string {
    return this.searchString.trim().toLocaleLowerCase(locale)
  }

  get filteredCategory(): Category[] {
    return this.list.filter(({ name }) => name.toLocaleLowerCase(locale).includes(this.compareSearchString))
  }

  /** Nothing to show, whether there is nothing or the search finds nothing. */
  get isEmpty(): boolean {
    return this.filteredCategory.length === 0
  }

  get nothingFound(): boolean {
    return this.isEmpty && this.searchString !== ''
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

  clearChecked(): void {
    for (const category of this.list) category.setChecked(false)
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  setError(isError: boolean): void {
    this.isError = isError
  }

  setSearchString(text: string): void {
    this.searchString = text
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

  clone(): CategoriesList {
    const copy = new CategoriesList()
    for (const category of this.list) copy.put(category.clone())
    return copy
  }
}
