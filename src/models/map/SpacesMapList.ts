import { actionBound, computed, makeObservable, observable, observableRef, override, runInAction } from 'mobx'
import { SpaceGroupType, SpaceType, type Wire } from '../../api/ServerTypes'
import { debounced } from '../../core/debounced'
import { loadInto } from '../../core/operations/loadInto'
import { unattended } from '../../core/operations/operations'
import type { Root } from '../../core/Root'
import { plainText } from '../../utils/plainText'
import { type Coordinates, Location } from '../Location'
import { anyHolds } from '../SearchableList'
import {
  type AskForSpaces,
  type LoadOptions,
  SpacesFilteredList,
  type SpacesPage,
} from '../spaces/SpacesFilteredList'

/** Metres around the middle, before the map has said how much it shows. */
export const DEFAULT_VISIBLE_RADIUS = 2500
/** Whoever looks for something wants all of it, not only what is near. */
const MAX_REQUESTED_SPACE_COUNT = 3000
const RETRY = 5000

/**
 * The spaces that the map has come across. It shows thousands, so they stay plain records: a space becomes an
 * object when the user turns to it.
 */
export class SpacesMapList extends SpacesFilteredList {
  readonly records = observable.map<string, Wire.SpaceShort>([], { deep: false })
  radius = DEFAULT_VISIBLE_RADIUS
  /** What the server found for the last search, and what was asked. */
  private found: { question: string; ids: ReadonlySet<string> } = { question: '', ids: new Set() }

  /** Another object each time the list is emptied. */
  private beginning = {}
  /** What the last load asks. */
  private asked = ''
  private readonly retry = debounced(this.syncSpacesDebounced, RETRY)

  constructor(model: Root) {
    super(model)
    makeObservable<this, 'found' | 'question'>(this, {
      radius: observable,
      found: observableRef,
      question: computed,
      params: override,
      spacesList4Map: computed,
      setRadius: actionBound,
      clear: override,
    })
  }

  protected get center(): Coordinates {
    const { mapCenter } = this.model.mapController
    return mapCenter.defined ? mapCenter : super.center
  }

  get params(): Wire.SpacesRequestParams {
    const isWide = this.filters.hasActiveFilters || !this.radius
    return { ...super.params, ...(isWide ? { limit: MAX_REQUESTED_SPACE_COUNT } : { radius: this.radius }) }
  }

  private get question(): string {
    const { searchesEverywhere, searchString, brandsList, categoriesList } = this.filters
    return [searchesEverywhere, searchString, brandsList.checkedIds, categoriesList.checkedIds].join('|')
  }

  /** The server has said what it finds of what is looked for now. */
  get isAnswered(): boolean {
    return this.found.question === this.question
  }

  /** What of all that was loaded passes the filters. What the server has just found passes a search. */
  get spacesList4Map(): Wire.SpaceShort[] {
    const { found, isAnswered } = this
    const { filter, hasActiveFilters, searchString } = this.filters
    const sought = plainText(searchString.trim())
    const { spaces, profile } = this.model
    return [...this.records.values()].filter(record => {
      if (filter !== SpaceGroupType.All && record.type !== filter) return false
      if (spaces.hides(record)) return false
      if (record.id === profile.profileSpaceId && record.type === SpaceType.SelfEmployed) return false
      if (!hasActiveFilters) return true
      return (isAnswered && found.ids.has(record.id)) || this.matches(record, sought)
    })
  }

  /** A first guess on the device, until the server has answered. */
  private matches(record: Wire.SpaceShort, sought: string): boolean {
    const { name, brands = [] } = record
    const names = [name, ...brands.map(({ short_name }) => short_name)]
    return anyHolds(names, sought) && this.filters.admits(record)
  }

  get emptyList4Map(): boolean {
    return this.spacesList4Map.length === 0
  }

  setRadius(radius: number): void {
    this.radius = radius
  }

  /**
   * Whoever moves on before an answer has come finds the area filled all the same when they come back. What failed
   * is asked for again for as long as the user looks at the map, unless something else has done so by then.
   */
  async load(ask: AskForSpaces, options: LoadOptions): Promise<void> {
    this.retry.cancel()
    const take = this.processSpaces(options)
    const { beginning, filtering } = this
    this.asked = filtering
    const answer = ask({}).then(page => {
      const isOfUse = beginning === this.beginning && filtering === this.filtering
      if (isOfUse) runInAction(() => take(page))
    })
    try {
      await loadInto(this, answer, () => {})
    } catch (error) {
      if (!this.loading) this.retry(options.isSyncByTimer ?? false)
      throw error
    }
  }

  /** The map keeps what it has, and remembers which area it knows by now. */
  processSpaces({ isSyncByTimer = false }: LoadOptions = {}): (answer: SpacesPage) => void {
    const { mapController, spacesFilters } = this.model
    const { question } = this
    const { type } = this.params
    const { latitude, longitude } = this.center
    const middle = new Location(latitude, longitude)
    const isSearch = spacesFilters.hasActiveFilters
    const remember = mapController.makeHistorySnapShot(isSyncByTimer)
    return ({ data }) => {
      const sought = data.filter(record => this.isSought(record))
      if (isSearch) this.found = { question, ids: new Set(sought.map(({ id }) => id)) }
      else if (mapController.showsTheWorld) return
      else this.dropHidden(data, middle, type)
      for (const record of data) this.records.set(record.id, record)
      remember()
      mapController.afterSyncSpacesActions(isSyncByTimer)
    }
  }

  /**
   * The server gives the nearest ones of a kind. Whoever is nearer than the farthest of them and missing has been
   * deleted since, or wants to be seen no longer.
   */
  private dropHidden(given: readonly Wire.SpaceShort[], middle: Location, type?: string): void {
    const away = ({ lat = 0, lng = 0 }: Wire.SpaceShort) =>
      middle.distanceTo({ latitude: lat, longitude: lng })
    const farthest = Math.max(0, ...given.map(one => away(one) ?? 0))
    const ids = new Set(given.map(({ id }) => id))
    for (const record of [...this.records.values()]) {
      const isMissing = !ids.has(record.id) && (!type || record.type === type)
      if (isMissing && (away(record) ?? farthest) < farthest) this.records.delete(record.id)
    }
  }

  applyRequestByFilter(): void {
    this.model.mapController.clearRequestsHistory()
    unattended(this.syncSpaces(false))
  }

  onSearchStringChanged(): void {
    this.syncSpacesDebounced(false)
    this.model.mapController.directionCtrl.resetSelectedSpace()
  }

  toggleSpacesListTimers(): void {
    this.model.mapController.forgetView()
    this.setRadius(DEFAULT_VISIBLE_RADIUS)
    this.setReloadByTimer(true)
    // What is on its way will do, unless something else was chosen in the list meanwhile.
    if (!this.loading || this.asked !== this.filtering) unattended(this.syncSpaces(false))
  }

  clear(): void {
    super.clear()
    this.retry.cancel()
    this.records.clear()
    this.beginning = {}
    this.model.mapController.clearRequestsHistory()
  }
}
