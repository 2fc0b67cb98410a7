import type { BrandsFilteredList } from '../../../models/spaces/BrandsFilteredList'
import type { CategoriesFilteredList } from '../../../models/spaces/CategoriesFilteredList'

/** What the user ticks something in. */
export type Picker = BrandsFilteredList | CategoriesFilteredList
