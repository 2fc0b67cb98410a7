/*
 * Fits the generic picker to categories: the copy begins empty, and loading fills the shared
 * source, from which the base class then clones the items.
 */
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { FilteredList } from './FilteredList'
import { CategoriesList } from './parts/CategoriesList'
import type { Category } from './parts/Category'

/** The categories that the filters show. */
export class CategoriesFilteredList extends FilteredList<Category, Wire.Category, CategoriesList> {
  constructor(source: CategoriesList) {
    super(source, new CategoriesList())
  }

  load(): Promise<void> {
    return appProvider.application.getCategories(this.sourceList)
  }
}
