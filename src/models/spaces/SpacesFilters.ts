import { makeAutoObservable } from 'mobx'
import { SpaceGroupType } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'
import { BrandsList } from './BrandsList'
import { CategoriesList } from './parts/CategoriesList'

/** Which spaces the lists and the map show. */
export class SpacesFilters {
  readonly model: Root
  filter: SpaceGroupType = SpaceGroupType.All
  searchString = ''
  readonly brandsList = new BrandsList()
  readonly categoriesList = new CategoriesList()
  /** Every category is shown, whatever is ticked. */
  categoryFilterIsActive = true

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(this, { model: false }, { autoBind: true })
  }

  setFilter(filter: SpaceGroupType): void {
    this.filter = filter
  }

  setSearchString(text: string): void {
    this.searchString = text
  }

  setCategoryFilterIsActive(isActive: boolean): void {
    this.categoryFilterIsActive = isActive
  }

  clear(): void {
    this.filter = SpaceGroupType.All
    this.searchString = ''
    this.categoryFilterIsActive = true
    this.brandsList.clearChecked()
    this.categoriesList.clearChecked()
  }
}
