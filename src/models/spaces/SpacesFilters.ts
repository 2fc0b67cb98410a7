import { actionBound, computed, makeObservable, observable, override } from 'mobx'
import type { SpaceGroupType, Wire } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'
import { SearchType } from '../enumerations'
import { ProxyField } from '../kit/ProxyField'
import { BrandsList } from './BrandsList'
import { KindFilter } from './KindFilter'
import { CategoriesList } from './parts/CategoriesList'
import type { SheetReference } from './SheetReference'

/** What the lists of found spaces and the map show. A filter sheet edits a copy. */
export class SpacesFilters extends KindFilter {
  readonly model: Root
  readonly brandsList = new BrandsList()
  readonly categoriesList = new CategoriesList()
  /** Every category is shown, whatever is ticked. */
  categoryFilterIsActive = true
  categoryFilterSource = true
  searchString = ''
  readonly searchField = new ProxyField({
    getter: () => this.searchString,
    setter: text => this.setSearchString(text),
  })
  searchType: SearchType = SearchType.Near
  /** What the user types has not been looked for yet. */
  isTypingProcess = false
  readonly searchTypeRef: SheetReference = { current: null }

  constructor(model: Root) {
    super()
    this.model = model
    makeObservable(this, {
      categoryFilterIsActive: observable,
      categoryFilterSource: observable,
      searchString: observable,
      searchType: observable,
      isTypingProcess: observable,
      hasChanges: override,
      setFilter: override,
      onToggleCommunitySwitch: override,
      hasActiveFilters: computed,
      onToggleCategorySwitch: actionBound,
      setCategoryFilterIsActive: actionBound,
      setCategoryFilterSource: actionBound,
      setSearchString: actionBound,
      setTypingProcess: actionBound,
      setSearchType: actionBound,
      clearSearch: actionBound,
      clear: actionBound,
    })
  }

  /** Of the shared filters this stays true while they show one kind only: nothing moves their source. */
  get hasChanges(): boolean {
    return super.hasChanges || (this.categoryFilterIsActive && !this.categoryFilterSource)
  }

  get hasCheckedBrands(): boolean {
    return this.brandsList.hasChecked
  }

  get hasCheckedCategories(): boolean {
    return this.categoriesList.hasChecked
  }

  /** Whether something is looked for. The kinds do not count. */
  get hasActiveFilters(): boolean {
    return this.searchString !== '' || this.hasCheckedBrands || this.hasCheckedCategories
  }

  /** Not everything around the user is shown. */
  get isNarrowed(): boolean {
    return this.hasActiveFilters || !this.isFilterAll
  }

  /** A text is looked for all over the world. Without one there is only what is near. */
  get searchesEverywhere(): boolean {
    return this.searchType === SearchType.Everywhere && this.searchString.trim() !== ''
  }

  /** Whether a space is of a kind, a brand and a category that were chosen. */
  admits({ type, brands = [], categories = [] }: Wire.SpaceShort): boolean {
    const hasOneOf = (ticked: readonly string[], held: readonly { id: string }[]) =>
      !ticked.length || held.some(({ id }) => ticked.includes(id))
    return (
      (this.isFilterAll || type === this.filter) &&
      hasOneOf(this.brandsList.checkedIds, brands) &&
      hasOneOf(this.categoriesList.checkedIds, categories)
    )
  }

  /** Only businesses have categories to choose from. */
  setFilter(filter: SpaceGroupType): void {
    const showedCommunities = this.showsCommunities
    super.setFilter(filter)
    if (showedCommunities && !this.showsCommunities) this.categoryFilterIsActive = false
  }

  onToggleCommunitySwitch(): void {
    if (!this.showsCommunities) this.categoryFilterIsActive = true
    super.onToggleCommunitySwitch()
  }

  onToggleCategorySwitch(): void {
    this.categoryFilterIsActive = !this.categoryFilterIsActive
  }

  setCategoryFilterIsActive(isActive: boolean): void {
    this.categoryFilterIsActive = isActive
  }

  setCategoryFilterSource(isActive: boolean): void {
    this.categoryFilterSource = isActive
  }

  setSearchString(text: string): void {
    this.searchString = text
  }

  setTypingProcess(isTyping: boolean): void {
    this.isTypingProcess = isTyping
  }

  setSearchType(type: SearchType, focus = true): void {
    this.searchField.setFocused(focus)
    this.searchType = type
  }

  clearSearch(): void {
    this.setSearchString('')
    this.setSearchType(SearchType.Near, false)
  }

  /** The search text stays: whoever starts afresh empties it too. */
  clear(): void {
    this.model.mapController.clearRequestsHistory()
    this.clearFilter()
    this.setCategoryFilterSource(true)
    this.setCategoryFilterIsActive(true)
    this.brandsList.clearChecked()
    this.categoriesList.clearChecked()
    this.setSearchType(SearchType.Near, false)
  }

  showSearchBottomSheet = (): void => {
    this.searchField.setFocused(false)
    this.searchTypeRef.current?.present()
  }

  closeSearchBottomSheet = (): void => {
    this.searchTypeRef.current?.dismiss()
  }

  /** The kinds alone: a sheet gets the catalogues beside it. */
  clone(): SpacesFilters {
    const copy = new SpacesFilters(this.model)
    copy.setFilter(this.filter)
    copy.setSourceFilter(this.filter)
    copy.setCategoryFilterIsActive(this.categoryFilterIsActive)
    copy.setCategoryFilterSource(this.categoryFilterIsActive)
    return copy
  }
}
