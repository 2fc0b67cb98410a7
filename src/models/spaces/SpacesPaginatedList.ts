import { action, makeObservable, observable, override } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { loadPages } from '../../core/operations/loadPages'
import { unattended } from '../../core/operations/operations'
import type { Root } from '../../core/Root'
import { Location } from '../Location'
import type { Pages } from '../Pages'
import { Pagination } from '../Pagination'
import type { Space } from './Space'
import { type AskForSpaces, type LoadOptions, SpacesFilteredList } from './SpacesFilteredList'
import { SpacesList } from './SpacesList'

/** Metres that nobody walks between two refreshes. Whoever is so far away has travelled, or was not seen before. */
const FAR = 1000

/** The spaces around the user as a list, which is read page by page. */
export class SpacesPaginatedList extends SpacesFilteredList implements Pages {
  readonly list: SpacesList
  /** Where the user was when it was last asked for. */
  private readonly place = new Location()
  readonly pagination = new Pagination<Wire.SpaceShort>()
  /** What the rows answer, or will. */
  private asked = ''
  private isUnanswered = true
  /** Another number each time that the list begins with its first row. */
  round = 0

  constructor(model: Root) {
    super(model)
    this.list = new SpacesList(model)
    makeObservable(this, {
      round: observable,
      params: override,
      addFromApi: action,
      syncFromApi: action,
      begin: action,
      clear: override,
    })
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

  /** Nothing has come since the list was last begun, and nothing is on its way. */
  get isUnread(): boolean {
    return this.isUnanswered && !this.loading
  }

  /** It shows what is around another place, or is about to. */
  get isOfElsewhere(): boolean {
    return (this.place.distanceTo(this.model.geoPosition.lastPosition) ?? 0) > FAR
  }

  loadMore(): Promise<void> {
    return appProvider.application.getMoreSpaces(this)
  }

  /** A refresh would take the place of a further page that is on its way, so it comes another time. */
  async syncSpaces(isSyncByTimer: boolean): Promise<void> {
    if (this.loadingMore) this.model.spacesScreenCtrl.resetReloadTimer()
    else await super.syncSpaces(isSyncByTimer)
  }

  /** A refresh brings all that was read. */
  load(ask: AskForSpaces, { isSync }: LoadOptions): Promise<unknown> {
    this.place.setFromApi(this.center)
    this.asked = this.filtering
    return loadPages(this, isSync ? 'again' : 'first', ({ limit, after }) =>
      ask(after ? { after } : isSync ? { limit } : {}),
    )
  }

  addFromApi(record: Wire.SpaceShort): void {
    if (this.isSought(record)) this.list.addFromApi(record)
  }

  syncFromApi(records: readonly Wire.SpaceShort[]): void {
    this.isUnanswered = false
    this.list.clear()
    for (const record of records) this.addFromApi(record)
  }

  /** Rows that answer the same stay until the new ones have come, and for good if none do. */
  begin(): void {
    this.round++
    this.isUnanswered = true
    if (this.asked === this.filtering && !this.isOfElsewhere) super.clear()
    else this.clear()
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
    this.isUnanswered = true
    this.list.clear()
    this.pagination.clear()
  }
}
