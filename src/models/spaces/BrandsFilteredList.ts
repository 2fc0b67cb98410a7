import type { Wire } from '../../api/ServerTypes'
import { type Brand, BrandsList } from './BrandsList'
import { FilteredList } from './FilteredList'

/** The brands that the brand picker shows. */
export class BrandsFilteredList extends FilteredList<Brand, Wire.Brand, BrandsList> {
  constructor(source: BrandsList) {
    super(source, new BrandsList())
  }

  get filteredBrands(): Brand[] {
    return this.list.listFiltered
  }
}
