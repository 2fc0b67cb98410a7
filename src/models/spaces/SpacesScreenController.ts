import { makeAutoObservable, reaction } from 'mobx'
import type { Root } from '../../core/Root'
import { SpacesScreenViewMode } from '../enumerations'
import { TimerController } from '../TimerController'
import type { SpacesFilteredList } from './SpacesFilteredList'

/** Seconds. */
const MAP_RELOAD_TIMEOUT = 300
const LIST_RELOAD_TIMEOUT = 120
/** The list offers a refresh shortly before it comes by itself. */
const SOON = 30

/** In percent. There is something to pull the list over. */
const HIGHEST_OFFSET = 80

const COLLAPSED = '10%'
const OPEN = '86%'

/** The tab that finds spaces, as a list or on the map: which of them is shown, and that it stays fresh. */
export class SpacesScreenController {
  readonly model: Root
  viewMode: SpacesScreenViewMode = SpacesScreenViewMode.List
  readonly reloadTimer = new TimerController(LIST_RELOAD_TIMEOUT, false, () => this.onReloadTime())
  /** The space that the user last opened from the list. */
  lastWatchedSpaceId = ''
  /** Of what lies behind the list's sheet: its last block, and all of it. */
  topListBlockHeight = 10
  topListContainerHeight = 10
  bottomSheetIsOpen = false
  private readonly reactionDisposers: (() => void)[]

  constructor(model: Root) {
    this.model = model
    makeAutoObservable<this, 'reactionDisposers'>(
      this,
      { model: false, reloadTimer: false, reactionDisposers: false },
      { autoBind: true },
    )
    const { geoPosition, spacesFilters } = model
    this.reactionDisposers = [
      reaction(() => this.viewMode, this.toggleSpacesListTimers),
      reaction(() => geoPosition.lastPositionCompareString, this.onMove),
      // Whoever has found nothing nearby looks for the same everywhere.
      reaction(
        () => [spacesFilters.searchesEverywhere, spacesFilters.searchString].join('|'),
        () => this.list.onSearchStringChanged(),
      ),
    ]
  }

  get isMapView(): boolean {
    return this.viewMode === SpacesScreenViewMode.Map
  }

  /** Read afresh each time: every user gets another map. */
  get list(): SpacesFilteredList {
    return this.isMapView ? this.model.mapController.filteredList : this.model.spacesList
  }

  private get otherList(): SpacesFilteredList {
    return this.isMapView ? this.model.spacesList : this.model.mapController.filteredList
  }

  get remainLessHalfMin(): boolean {
    const { isTimerActive, currentSeconds } = this.reloadTimer
    return !this.isMapView && isTimerActive && currentSeconds <= SOON
  }

  get showRefreshButton(): boolean {
    return this.lastWatchedSpaceId !== '' || this.remainLessHalfMin
  }

  get bottomSheetOffsetPercents(): number {
    const offset = (this.topListContainerHeight - this.topListBlockHeight) / 10
    return offset > 0 ? Math.min(offset, HIGHEST_OFFSET) : 10
  }

  get topListsExpected(): boolean {
    return this.model.topProfilesList.isExpected || this.model.topSpacesList.isExpected
  }

  /** How far the list may be pulled over what lies behind it. */
  get snapPoints(): string[] {
    const { topProfilesList, topSpacesList, ads } = this.model
    if (this.topListsExpected) return [COLLAPSED, OPEN]
    const blocks = [ads.unviewed.length > 0, !topProfilesList.emptyList, !topSpacesList.emptyList]
    const shown = blocks.filter(Boolean).length
    if (shown === 0) return [OPEN]
    return [shown === 1 ? `${this.bottomSheetOffsetPercents}%` : COLLAPSED, OPEN]
  }

  resetReloadTimer(): void {
    this.reloadTimer.setInitialSeconds(this.isMapView ? MAP_RELOAD_TIMEOUT : LIST_RELOAD_TIMEOUT)
    this.reloadTimer.start()
  }

  /** Out of view the countdown ends for good. */
  private onReloadTime(): void {
    if (this.list.reloadByTimer) this.list.syncSpacesDebounced(true)
  }

  /** A list stays as it is while the user walks. It waits for the first position, and for one elsewhere. */
  private onMove(): void {
    const { geoPosition, session, spacesList } = this.model
    const isWaiting = this.isMapView || spacesList.isUnread || spacesList.isOfElsewhere
    if (isWaiting && geoPosition.locationIsActual && session.isAuthorized) this.list.syncSpacesDebounced(true)
  }

  private toggleSpacesListTimers(): void {
    this.otherList.setReloadByTimer(false)
    this.list.toggleSpacesListTimers()
    this.resetReloadTimer()
  }

  /** The screen comes into view. */
  activateReloadTimerInPaginatedList(): void {
    this.otherList.setReloadByTimer(false)
    this.list.setReloadByTimer(true)
    this.resetReloadTimer()
    // What came to nothing while nobody looked.
    const { mapController, spacesFilters } = this.model
    if (!this.isMapView) this.onMove()
    else if (!spacesFilters.hasActiveFilters) mapController.syncSpaces()
  }

  /** The screen goes out of view. */
  disableReloadTimers(): void {
    this.otherList.setReloadByTimer(false)
    this.list.setReloadByTimer(false)
    this.reloadTimer.clear()
  }

  setViewMode(mode: SpacesScreenViewMode): void {
    this.viewMode = mode
  }

  setLastWatchedSpaceId(id: string): void {
    this.lastWatchedSpaceId = id
  }

  setTopListBlockHeight(height: number): void {
    this.topListBlockHeight = height
  }

  setTopListContainerHeight(height: number): void {
    this.topListContainerHeight = height
  }

  setBottomSheetIsOpen(isOpen: boolean): void {
    this.bottomSheetIsOpen = isOpen
  }

  destroy(): void {
    this.disableReloadTimers()
    for (const dispose of this.reactionDisposers) dispose()
  }
}
