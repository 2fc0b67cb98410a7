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

  get refreshParams(): Wire.SpacesRequestParams {
    return { limit: this.pagination.refreshLimit }
  }

  /** Nothing has come since the list was last emptied, and nothing is on its way. */
  get isUnread(): boolean {
    return this.pagination.currentPage === 0 && !this.loading
  }

  /** Whoever reads on need not wait for a refresh of what they have read. */
  loadMoreSpaces = (): void => {
    const { list, loadingMore, pagination } = this
    if (!list.isEmpty && !loadingMore && !pagination.lastPage)
      unattended(appProvider.application.getMoreSpaces(this))
  }

  setLoadingMore = (loadingMore: boolean): void => {
    this.loadingMore = loadingMore
  }

  /** A refresh would take the place of a further page that is on its way, so it comes another time. */
  async syncSpaces(isSyncByTimer: boolean): Promise<void> {
    if (this.loadingMore) this.model.spacesScreenCtrl.resetReloadTimer()
    else await super.syncSpaces(isSyncByTimer)
  }

  /** Further pages go on where a refresh has ended. */
  processSpaces({ isSync }: LoadOptions = {}): (answer: SpacesPage) => void {
    return ({ data, page }) => {
      const { list, pagination, model } = this
      if (isSync) {
        list.clear()
        pagination.clear()
      }
      for (const record of data) list.put(model.spaces.addFromApi(record, true))
      pagination.addPage(data.length, page)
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
