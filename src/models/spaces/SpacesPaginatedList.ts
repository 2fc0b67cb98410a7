import { makeAutoObservable } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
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
    const { latitude, longitude } = this.model.geoPosition.lastPosition
    return { type: this.model.spacesFilters.filter, lat: latitude, lng: longitude, limit: PAGE_SIZE }
  }

  /** Nobody is near an unknown position. */
  get isValidParams(): boolean {
    return this.model.geoPosition.lastPosition.defined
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
