import { action } from 'mobx'
import type { Root } from '../../core/Root'
import { CategoriesFilteredList } from './CategoriesFilteredList'
import { FiltersForm } from './FiltersForm'
import type { CategoriesList } from './parts/CategoriesList'
import type { SpacesFilteredList } from './SpacesFilteredList'
import type { SpacesFilters } from './SpacesFilters'

/** What the spaces around the user are narrowed by: their kinds, and the categories of the businesses. */
export class SpacesFiltersForm extends FiltersForm<SpacesFilters> {
  readonly texts = { title: 'common.filters', profiles: 'profile.show', communities: 'space.show' }
  readonly list: CategoriesFilteredList
  /** What the user looks at when the sheet opens: the list or the map. */
  private readonly target: SpacesFilteredList

  constructor(model: Root, categories: CategoriesList) {
    const filters = model.spacesFilters.clone()
    super(filters)
    this.list = new CategoriesFilteredList(categories)
    this.target = model.spacesScreenCtrl.list
    if (filters.isFilterSelfEmployed) return
    filters.setCategoryFilterIsActive(!categories.hasChecked)
    filters.setCategoryFilterSource(!categories.hasChecked)
  }

  get showsCategories(): boolean {
    return !this.filters.categoryFilterIsActive && this.filters.showsCommunities
  }

  get canApply(): boolean {
    const { filters, list } = this
    return !list.loading && !filters.isFilterNone && (filters.hasChanges || list.hasChanges)
  }

  get canReset(): boolean {
    const { filters, list } = this
    if (list.loading || (filters.isFilterAll && filters.categoryFilterIsActive)) return false
    return filters.isFilterNone || this.canApply
  }

  reset = action((): void => {
    this.filters.clearFilter()
    this.filters.setCategoryFilterIsActive(true)
    this.list.clearChecked()
    this.list.searchField.setValue('')
  })

  /** The ticks come first: the list is loaded with them. */
  apply = (): void => {
    if (!this.showsCategories) this.list.clearChecked()
    this.list.apply()
    this.target.setFilter(this.filters.filter, this.filters.categoryFilterIsActive)
  }

  destroy(): void {
    this.list.destroy()
  }
}
