/*
 * Fits the generic picker to brands: the copy begins as an empty list of brands, and loading goes
 * to the shared source rather than the copy.
 */
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { type Brand, BrandsList } from './BrandsList'
import { FilteredList } from './FilteredList'

/** The brands that the brand picker shows. */
export class BrandsFilteredList extends FilteredList<Brand, Wire.Brand, BrandsList> {
  constructor(source: BrandsList) {
    super(source, new BrandsList())
  }

  load(): Promise<void> {
    return appProvider.application.getBrands(this.sourceList)
  }
}
