/*
 * Opens the sheets that narrow the spaces and loads the brands and categories they list. Each
 * opening starts a request without waiting for it and hands the sheet a working object built on
 * the list it was given, so the sheet can show before the answer arrives.
 */
import { BrandsFilteredList } from '../../models/spaces/BrandsFilteredList'
import type { BrandsList } from '../../models/spaces/BrandsList'
import type { CategoriesList } from '../../models/spaces/parts/CategoriesList'
import { SpacesFiltersForm } from '../../models/spaces/SpacesFiltersForm'
import { loadInto } from './loadInto'
import { operations, unattended } from './operations'

export const spacesFiltersOperations = operations({
  /** The brands to narrow the spaces by. */
  showBrandsListModal({ brandsList }: { brandsList: BrandsList }): void {
    unattended(this.getBrands(brandsList))
    const list = new BrandsFilteredList(brandsList)
    // The choice is applied before the spaces are asked for, so that the request carries it:
    // ticking brand 2 gives brand_ids '2'.
    const apply = () => {
      list.apply()
      this.onConfirmBrandsFilter()
    }
    this.modal.show(this.modalRenderers.brandsListModal(this.modal, list, apply), {
      // The working list lives only as long as the sheet, so each opening builds a new one.
      onHide: () => list.destroy(),
    })
  },

  async getBrands(list: BrandsList): Promise<void> {
    await loadInto(list, this.api.call('getBrands'), records => list.syncFromApi(records))
  },

  /** The user has ticked other brands. The map notices by itself. */
  onConfirmBrandsFilter(): void {
    const { spacesScreenCtrl, spacesList } = this.model
    if (!spacesScreenCtrl.isMapView) spacesList.applyRequestByFilter()
  },

  /** What the list or the map of spaces shows. */
  showSpacesFiltersModal(categoriesList: CategoriesList): void {
    unattended(this.getCategories(categoriesList))
    const form = new SpacesFiltersForm(this.model, categoriesList)
    this.modal.show(this.modalRenderers.filtersModal(this.modal, form), { onHide: () => form.destroy() })
  },

  async getCategories(list: CategoriesList): Promise<void> {
    // These calls take no parameters, so undefined holds their place before the options.
    const request = this.api.call('getCategories', undefined, { skipErrorHandler: true })
    await loadInto(list, request, records => list.syncFromApi(records))
  },
})
