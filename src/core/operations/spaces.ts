import { when } from 'mobx'
import { ApiError } from '../../api/ApiError'
import { SpaceType } from '../../api/ServerTypes'
import type { TopListType } from '../../models/enumerations'
import type { LoadOptions, SpacesFilteredList } from '../../models/spaces/SpacesFilteredList'
import type { SpacesPaginatedList } from '../../models/spaces/SpacesPaginatedList'
import type { TopList } from '../../models/spaces/TopList'
import { AppScreens } from '../AppScreens'
import { loadInto } from './loadInto'
import { loadNextPage } from './loadPages'
import { operations, unattended } from './operations'

export const spacesOperations = operations({
  navigateToSpaces(): void {
    unattended(this.getMyFavoriteSpaces())
    unattended(this.getInterestingSpaces())
    unattended(this.getInterestingProfiles())
    this.navigateToTab(AppScreens.Spaces)
  },

  /** The first spaces around the user, loaded where the user is now. */
  async loadInitialSpaces(list: SpacesFilteredList): Promise<void> {
    const { geoPosition } = this.model
    this.renewTopLists()
    if (geoPosition.locationIsActual) unattended(geoPosition.requestGeoposition())
    else await geoPosition.requestGeoposition()
    unattended(this.loadSpacesAdsStories())
    await this.loadSpaces(list)
  },

  /** Brings a list up to date while the user looks at it. */
  async syncSpaces(list: SpacesFilteredList, options: LoadOptions): Promise<void> {
    const { geoPosition, session } = this.model
    if (!session.isAuthorized) return
    if (!geoPosition.locationIsActual) await geoPosition.requestGeoposition()
    this.renewTopLists()
    unattended(this.loadSpacesAdsStories())
    await this.loadSpaces(list, options)
  },

  /** The rows above the list are read again when they never came, or tell of another town. */
  renewTopLists(): void {
    const { geoPosition, topProfilesList, topSpacesList } = this.model
    if (topProfilesList.isOutdated(geoPosition.lastPosition)) unattended(this.getInterestingProfiles())
    if (topSpacesList.isOutdated(geoPosition.lastPosition)) unattended(this.getInterestingSpaces())
  },

  async loadSpaces(list: SpacesFilteredList, options: LoadOptions = {}): Promise<void> {
    // One that still waits its time would ask the same again.
    if (options.isSync) list.syncSpacesDebounced.cancel()
    else list.begin()
    const load = this.getSpaces(list, options)
    unattended(this.getUserComplaints())
    await load
  },

  async getSpaces(list: SpacesFilteredList, options: LoadOptions = {}): Promise<void> {
    if (!list.isValidParams) return list.setLoading(false)
    if (list.filters.searchesEverywhere) return this.searchSpaces(list, options)
    const { params } = list
    await list.load(range => this.api.call('getSpaces', { ...params, ...range }), options)
  },

  /** By their names, wherever in the world they are. */
  async searchSpaces(list: SpacesFilteredList, options: LoadOptions = {}): Promise<void> {
    const { searchParams } = list
    await list.load(range => this.api.call('searchSpaces', { ...searchParams, ...range }), options)
  },

  /** The next page of the same question. */
  async getMoreSpaces(list: SpacesPaginatedList): Promise<void> {
    await loadNextPage(list)
  },

  getInterestingSpaces(): Promise<void> {
    return this.loadTopList(this.model.topSpacesList, SpaceType.Community)
  },

  getInterestingProfiles(): Promise<void> {
    return this.loadTopList(this.model.topProfilesList, SpaceType.SelfEmployed)
  },

  /** The spaces that the whole world looks at. */
  async getWorldDiscoverSpaces(type: SpaceType): Promise<void> {
    const { worldTopSpacesList, worldTopProfilesList } = this.model
    const list = type === SpaceType.Community ? worldTopSpacesList : worldTopProfilesList
    await loadInto(list, this.api.call('getWorldDiscoverSpaces', { type }), records =>
      list.syncFromApi(records),
    )
  },

  /** Waits for the first position. Whoever asks again meanwhile gets the same answer. */
  async loadTopList(list: TopList, type: SpaceType): Promise<void> {
    const { lastPosition } = this.model.geoPosition
    await this.epoch.guard(when(() => lastPosition.defined))
    if (list.loading) return
    const { latitude: lat, longitude: lng } = lastPosition
    await loadInto(list, this.api.call('getInterestingSpaces', { type, lat, lng }), records => {
      list.syncFromApi(records)
      list.place.setPosition(lat, lng)
    })
  },

  /** What the sheet over the map tells beyond the marker. Once another one is selected, only that one counts. */
  async getSelectedSpace(): Promise<void> {
    const { directionCtrl } = this.model.mapController
    const { selectedSpaceId } = directionCtrl
    await this.getSpace(selectedSpaceId).catch(error => {
      if (!ApiError.isRefusal(error)) throw error
    })
    directionCtrl.setTold(selectedSpaceId)
  },

  navigateToTopListScreen(type: TopListType, list: TopList, title: string): void {
    this.navigate(AppScreens.TopListScreen, { type, list, title })
  },
})
