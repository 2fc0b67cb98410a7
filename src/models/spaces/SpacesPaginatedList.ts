import { action, makeObservable, override } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { loadPages } from '../../core/operations/loadPages'
import { unattended } from '../../core/operations/operations'
import type { Root } from '../../core/Root'
import { Pagination } from '../Pagination'
import type { Space } from './Space'
import { type AskForSpaces, type LoadOptions, SpacesFilteredList } from './SpacesFilteredList'
import { SpacesList } from './SpacesList'

/** The spaces around the user as a list, which is read page by page. */
export class SpacesPaginatedList extends SpacesFilteredList {
  readonly list: SpacesList
  readonly pagination = new Pagination()

  constructor(model: Root) {
    super(model)
    this.list = new SpacesList(model)
    makeObservable(this, { params: override, addFromApi: action, syncFromApi: action, clear: override })
  }

  get spacesList(): Space[] {
    return this.list.list
  }

  get params(): Wire.SpacesRequestParams {
    return { ...super.params, limit: this.pagination.limit }
  }

  get loadingMore(): boolean {
    return this.pagination.loadingMore
  }

  /** Nothing has come since the list was last emptied, and nothing is on its way. */
  get isUnread(): boolean {
    return this.pagination.currentPage === 0 && !this.loading
  }

  loadMoreSpaces = (): void => unattended(appProvider.application.getMoreSpaces(this))

  /** A refresh would take the place of a further page that is on its way, so it comes another time. */
  async syncSpaces(isSyncByTimer: boolean): Promise<void> {
    if (this.loadingMore) this.model.spacesScreenCtrl.resetReloadTimer()
    else await super.syncSpaces(isSyncByTimer)
  }

  /** A refresh brings all that was read. */
  load(ask: AskForSpaces, { isSync }: LoadOptions): Promise<unknown> {
    return loadPages(this, isSync ? 'again' : 'first', ({ limit }) => ask(isSync ? { limit } : {}))
  }

  addFromApi(record: Wire.SpaceShort): void {
    this.list.addFromApi(record)
  }

  syncFromApi(records: readonly Wire.SpaceShort[]): void {
    this.list.clear()
    for (const record of records) this.addFromApi(record)
  }

  onSearchStringChanged(): void {
    this.clear()
    this.loadSpacesDebounced()
    this.filters.setTypingProcess(this.filters.searchString !== '')
  }

  /** The offers above it do not load while the map hides them. */
  toggleSpacesListTimers(): void {
    this.setReloadByTimer(true)
    this.applyRequestByFilter()
    unattended(appProvider.application.loadSpacesAdsStories())
  }

  clear(): void {
    super.clear()
    this.list.clear()
    this.pagination.clear()
  }
}
