import { actionBound, computed, makeObservable, observable } from 'mobx'
import type { SpaceGroupType, Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { debounced } from '../../core/debounced'
import { forgetLoad } from '../../core/operations/loadInto'
import { unattended } from '../../core/operations/operations'
import type { Root } from '../../core/Root'
import type { Coordinates } from '../Location'
import type { SpacesFilters } from './SpacesFilters'

export interface LoadOptions {
  /** What is on the screen stays there until the answer takes its place. */
  isSync?: boolean
  /** Nobody asked for it: the time had come. */
  isSyncByTimer?: boolean
}

export interface SpacesPage {
  data: readonly Wire.SpaceShort[]
  page: Wire.Page
}

/** The range is what one request asks for beyond the question itself. */
export type AskForSpaces = (range: Wire.SpacesRequestParams) => Promise<SpacesPage>

/** A burst of letters or of moves is one question. */
const QUIET = 500

/** The spaces around a place that pass the filters: as a list, or on the map. */
export abstract class SpacesFilteredList {
  readonly model: Root
  loading = false
  /** What was last asked for never came. */
  failed = false
  /** The screen shows this list, and keeps it up to date. */
  reloadByTimer = false
  readonly loadSpacesDebounced = debounced(() => this.loadSpaces(), QUIET)
  readonly syncSpacesDebounced = debounced(
    (isSyncByTimer: boolean) => unattended(this.syncSpaces(isSyncByTimer)),
    QUIET,
  )

  constructor(model: Root) {
    this.model = model
    makeObservable(this, {
      loading: observable,
      failed: observable,
      reloadByTimer: observable,
      params: computed,
      setLoading: actionBound,
      setFailed: actionBound,
      setReloadByTimer: actionBound,
      setFilter: actionBound,
      clear: actionBound,
    })
  }

  /** Asks what the user asks at this moment: when the answer comes, they may be elsewhere. */
  abstract load(ask: AskForSpaces, options: LoadOptions): Promise<unknown>
  abstract onSearchStringChanged(): void
  /** The user turns to this list. */
  abstract toggleSpacesListTimers(): void

  get filters(): SpacesFilters {
    return this.model.spacesFilters
  }

  protected get center(): Coordinates {
    return this.model.geoPosition.lastPosition
  }

  get params(): Wire.SpacesRequestParams {
    const { filter, searchString, brandsList, categoriesList } = this.filters
    return {
      type: filter,
      lat: this.center.latitude,
      lng: this.center.longitude,
      query: searchString,
      brand_ids: brandsList.checkedIds.join(),
      category_ids: categoriesList.checkedIds.join(),
    }
  }

  /** All that a question depends on, but for the place. */
  get filtering(): string {
    const { filter, searchesEverywhere, searchString, brandsList, categoriesList } = this.filters
    return [filter, searchesEverywhere, searchString, brandsList.checkedIds, categoriesList.checkedIds].join(
      '|',
    )
  }

  /** Nobody is near an unknown position. */
  get isValidParams(): boolean {
    return this.center.latitude !== 0 && this.center.longitude !== 0
  }

  get searchParams(): Wire.SpacesRequestParams {
    return { query: this.filters.searchString }
  }

  /** The search all over the world knows names alone, so the rest of what was chosen is seen to here. */
  protected isSought(record: Wire.SpaceShort): boolean {
    return !this.filters.searchesEverywhere || this.filters.admits(record)
  }

  loadSpaces(): void {
    const { spacesScreenCtrl } = this.model
    spacesScreenCtrl.resetReloadTimer()
    spacesScreenCtrl.setLastWatchedSpaceId('')
    unattended(appProvider.application.getSpaces(this))
  }

  /** One that still waits its time would only ask the same again. */
  async syncSpaces(isSyncByTimer: boolean): Promise<void> {
    this.syncSpacesDebounced.cancel()
    this.model.spacesScreenCtrl.resetReloadTimer()
    if (this.reloadByTimer) await appProvider.application.syncSpaces(this, { isSync: true, isSyncByTimer })
  }

  /** The switch for all categories comes last: the filter may have moved it. */
  setFilter(filter: SpaceGroupType, allCategories: boolean): void {
    const { filters } = this
    filters.setFilter(filter)
    this.applyRequestByFilter()
    filters.setCategoryFilterSource(allCategories)
    filters.setCategoryFilterIsActive(allCategories)
  }

  applyRequestByFilter(): void {
    this.begin()
    this.loadSpaces()
  }

  /** Makes ready for the first answer. */
  begin(): void {
    this.clear()
  }

  setLoading(loading: boolean): void {
    this.loading = loading
    if (!loading) this.filters.setTypingProcess(false)
  }

  setFailed(failed: boolean): void {
    this.failed = failed
  }

  setReloadByTimer(reloadByTimer: boolean): void {
    this.reloadByTimer = reloadByTimer
  }

  /** What was asked for before belongs to what was shown before. */
  clear(): void {
    this.loadSpacesDebounced.cancel()
    this.syncSpacesDebounced.cancel()
    forgetLoad(this)
    this.setLoading(false)
    this.setFailed(false)
  }

  destroy(): void {
    this.clear()
  }
}
