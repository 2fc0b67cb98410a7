import { makeObservable, observable, override } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import type { Root } from '../../core/Root'
import { Pagination } from '../Pagination'
import type { Space } from './Space'
import { type LoadOptions, SpacesFilteredList, type SpacesPage } from './SpacesFilteredList'
import { SpacesList } from './SpacesList'

/** The spaces around the user as a list, which is read page by page. */
export class SpacesPaginatedList extends SpacesFilteredList {
  readonly list: SpacesList
  readonly pagination = new Pagination()
  loadingMore = false

  constructor(model: Root) {
    super(model)
    this.list = new SpacesList(model)
    makeObservable(this, { loadingMore: observable, params: override, clear: override })
  }

  get spacesList(): Space[] {
    return this.list.list
  }

  get params(): Wire.SpacesRequestParams {
    return { ...super.params, limit: this.pagination.limit }
  }

  loadMoreSpaces = (): void => {
    const { loading, loadingMore, pagination } = this
    if (!loading && !loadingMore && !pagination.lastPage)
      unattended(appProvider.application.getMoreSpaces(this))
  }

  setLoadingMore = (loadingMore: boolean): void => {
    this.loadingMore = loadingMore
  }

  /** Reads everything anew that the user has scrolled through. */
  async syncSpaces(isSyncByTimer: boolean): Promise<void> {
    if (isSyncByTimer) this.pagination.setLimitToSyncData()
    try {
      await super.syncSpaces(isSyncByTimer)
    } finally {
      this.pagination.setLimitToInitial()
    }
  }

  /** A refresh leaves alone how far the list was read, so that further pages go on from there. */
  processSpaces({ isSync }: LoadOptions = {}): (answer: SpacesPage) => void {
    const { limit } = this.pagination
    return ({ data, page }) => {
      const { spaces } = this.model
      if (isSync) this.list.clear()
      for (const record of data) this.list.put(spaces.addFromApi(record, true))
      if (!isSync) this.pagination.addPage(data.length, limit, page)
    }
  }

  onSearchStringChanged(): void {
    this.clear()
    this.loadSpacesDebounced()
    this.filters.setTypingProcess(this.filters.searchString !== '')
  }

  toggleSpacesListTimers(): void {
    this.setReloadByTimer(true)
    this.applyRequestByFilter()
  }

  clear(): void {
    super.clear()
    this.list.clear()
    this.pagination.clear()
  }
}
