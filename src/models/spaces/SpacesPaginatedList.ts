import { makeAutoObservable } from 'mobx'
import type { SpaceGroupType, Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import type { Root } from '../../core/Root'
import { SpacesList } from './SpacesList'

const PAGE_SIZE = 25

/** The spaces around the user that pass the filters. */
export class SpacesPaginatedList {
  readonly model: Root
  readonly list: SpacesList

  constructor(model: Root) {
    this.model = model
    this.list = new SpacesList(model)
    makeAutoObservable(this, { model: false, list: false }, { autoBind: true })
  }

  get loading(): boolean {
    return this.list.loading
  }

  get params(): Wire.SpacesRequestParams {
    const { filter, searchString, brandsList, categoriesList } = this.model.spacesFilters
    const { latitude, longitude } = this.model.geoPosition.lastPosition
    return {
      type: filter,
      lat: latitude,
      lng: longitude,
      query: searchString,
      brand_ids: brandsList.checkedIds.join(),
      category_ids: categoriesList.checkedIds.join(),
      limit: PAGE_SIZE,
    }
  }

  /** Nobody is near an unknown position. */
  get isValidParams(): boolean {
    return this.model.geoPosition.lastPosition.defined
  }

  setFilter(filter: SpaceGroupType, allCategories: boolean): void {
    this.model.spacesFilters.setFilter(filter)
    this.model.spacesFilters.setCategoryFilterIsActive(allCategories)
    this.clear()
    unattended(appProvider.application.getSpaces(this))
  }

  processSpaces(records: readonly Wire.SpaceShort[]): void {
    for (const record of records) {
      this.list.addFromApi(record, true)
      this.model.spaces.addFromApi(record, true)
    }
  }

  setLoading(loading: boolean): void {
    this.list.setLoading(loading)
  }

  clear(): void {
    this.list.clear()
  }
}
