import { action, when } from 'mobx'
import {
  AvailableTabsKeys,
  SpaceMembershipRole,
  type SpaceMembershipStatus,
  SpaceType,
  type Wire,
} from '../../api/ServerTypes'
import type { BrandsList } from '../../models/spaces/BrandsList'
import type { CategoriesList } from '../../models/spaces/parts/CategoriesList'
import { Space } from '../../models/spaces/Space'
import type { SpaceSubscribersList } from '../../models/spaces/SpaceSubscribersList'
import type { Spaces } from '../../models/spaces/Spaces'
import type { LoadOptions, SpacesFilteredList, SpacesPage } from '../../models/spaces/SpacesFilteredList'
import type { SpacesList } from '../../models/spaces/SpacesList'
import type { SpacesPaginatedList } from '../../models/spaces/SpacesPaginatedList'
import type { TopList } from '../../models/spaces/TopList'
import { strings } from '../../translations'
import { changedPicture } from './changedPicture'
import { loadInto } from './loadInto'
import { operations, unattended } from './operations'

const addAll = action((list: SpacesList, records: readonly Wire.Space[]): void => {
  for (const record of records) list.addFromApi(record)
})

const addMissing = action((spaces: Spaces, records: readonly Wire.Space[]): void => {
  for (const record of records) if (!spaces.has(record.id)) spaces.addFromApi(record)
})

export const spaceOperations = operations({
  /** Loads the whole space and brings every copy of it up to date. */
  async getSpace(id: string): Promise<Space | null> {
    if (!id) return null
    const { spaces, mySpacesList } = this.model
    const known = spaces.get(id)
    if (!known?.processing) known?.setLoading(true)
    try {
      const record = await this.api.call('getSpace', { id })
      spaces.actualizeMembership(record)
      mySpacesList.actualizeSpace(record)
      this.syncUserSpace(record)
      return spaces.addFromApi(record)
    } finally {
      known?.setLoading(false)
    }
  },

  async getPublicSpace(id: string): Promise<Space> {
    return this.model.spaces.addFromApi(await this.api.call('getPublicSpace', { id }))
  },

  /** The new space is in no store yet. */
  createSpace(space: Wire.Space4Export): Promise<Wire.Space> {
    return this.api.call('createSpace', space)
  },

  async updateSpace(id: string, space: Wire.Space4Export): Promise<void> {
    const held = this.model.spaces.get(id)
    const changes = {
      ...space,
      avatar: changedPicture(space.avatar, held?.avatar),
      cover: changedPicture(space.cover, held?.cover),
    }
    const record = await this.api.call('updateSpace', { id, space: changes })
    if (record) this.syncUserSpace(record)
    else unattended(this.getSpace(id))
  },

  async createTab(spaceId: string, data: Wire.Tab4Export): Promise<void> {
    const tab = await this.api.call('createTab', { spaceId, data })
    if (!tab) return unattended(this.getSpace(spaceId))
    const { spaces, mySpacesList, profile } = this.model
    for (const space of [spaces.get(spaceId), mySpacesList.get(spaceId), profile.space])
      if (space?.id === spaceId) space.setTab(tab)
  },

  /** Spaces from earlier times may lack a tab. */
  async createAbsentSpaceTabs(id: string): Promise<void> {
    const space = await this.getSpace(id)
    const absent = AvailableTabsKeys.filter(type => !space?.tabs.getByType(type))
    await Promise.all(absent.map(type => this.createTab(id, { type, visible: true })))
  },

  /** The profile keeps an object of its own for the user's page. */
  syncUserSpace(record?: Wire.Space): void {
    const { profile } = this.model
    if (!record || record.id !== profile.profileSpaceId) return
    if (profile.space) profile.space.setFromApi(record)
    else profile.setSpace(new Space(record))
  },

  /** The first spaces around the user, loaded where the user is now. */
  async loadInitialSpaces(list: SpacesFilteredList): Promise<void> {
    const { geoPosition } = this.model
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
    unattended(this.loadSpacesAdsStories())
    await this.loadSpaces(list, options)
  },

  async loadSpaces(list: SpacesFilteredList, options: LoadOptions = {}): Promise<void> {
    // One that still waits its time would ask the same again.
    if (options.isSync) list.syncSpacesDebounced.cancel()
    else list.clear()
    const load = this.getSpaces(list, options)
    unattended(this.getUserComplaints())
    await load
  },

  async getSpaces(list: SpacesFilteredList, options: LoadOptions = {}): Promise<void> {
    if (!list.isValidParams) return list.setLoading(false)
    const range = options.isSync ? list.refreshParams : {}
    await loadInto(list, this.findSpaces(list, range), list.processSpaces(options))
  },

  /** The next page of the same question. */
  async getMoreSpaces(list: SpacesPaginatedList): Promise<void> {
    if (!list.isValidParams) return
    const request = this.findSpaces(list, { after: list.pagination.cursor })
    await loadInto(list, request, list.processSpaces(), list.setLoadingMore)
  },

  /** Asks what the user asks: what is near, or where in the world something is. */
  findSpaces(list: SpacesFilteredList, range: Wire.SpacesRequestParams): Promise<SpacesPage> {
    return list.filters.searchesEverywhere
      ? this.api.call('searchSpaces', { ...list.searchParams, ...range })
      : this.api.call('getSpaces', { ...list.params, ...range })
  },

  async getCategories(list: CategoriesList): Promise<void> {
    const request = this.api.call('getCategories', undefined, { skipErrorHandler: true })
    await loadInto(list, request, records => list.syncFromApi(records)).catch(() => {})
  },

  async getBrands(list: BrandsList): Promise<void> {
    await loadInto(list, this.api.call('getBrands'), records => list.syncFromApi(records))
  },

  /** The user has ticked other brands. The map notices by itself. */
  onConfirmBrandsFilter(): void {
    const { spacesScreenCtrl, spacesList } = this.model
    if (!spacesScreenCtrl.isMapView) spacesList.applyRequestByFilter()
  },

  async getMySpaces(list: SpacesList): Promise<void> {
    const records = await this.api.call('getMySpaces')
    addAll(list, records)
    addMissing(this.model.spaces, records)
  },

  async getSpacesByOwner(): Promise<void> {
    addAll(
      this.model.mySpacesList,
      await this.api.call('getSpacesBySection', { section: SpaceMembershipRole.Owner }),
    )
  },

  async getAllMySpaces(): Promise<void> {
    const { mySpacesList, spaces } = this.model
    const sections = Promise.all([this.api.call('getSpacesBySection', {}), this.api.call('getMySpaces')])
    await loadInto(mySpacesList, sections, ([all, mine]) => {
      mySpacesList.syncFromApi([...all, ...mine])
      addMissing(spaces, mine)
    })
  },

  async getMyFavoriteSpaces(): Promise<void> {
    const { myFavoriteSpaces } = this.model
    await loadInto(myFavoriteSpaces, this.api.call('getSpacesBySection', { section: 'favorite' }), records =>
      myFavoriteSpaces.syncFromApi(records.map(record => ({ ...record, is_favorite: true }))),
    )
  },

  getInterestingSpaces(): Promise<void> {
    return this.loadTopList(this.model.topSpacesList, SpaceType.Community)
  },

  getInterestingProfiles(): Promise<void> {
    return this.loadTopList(this.model.topProfilesList, SpaceType.SelfEmployed)
  },

  /** Waits for the first position. Whoever asks again meanwhile gets the same answer. */
  async loadTopList(list: TopList, type: SpaceType): Promise<void> {
    const { lastPosition } = this.model.geoPosition
    await this.epoch.guard(when(() => lastPosition.defined))
    if (list.loading) return
    const { latitude: lat, longitude: lng } = lastPosition
    await loadInto(list, this.api.call('getInterestingSpaces', { type, lat, lng }), records => {
      if (records.length) this.model.spacesScreenCtrl.spacesBottomSheetRef.current?.collapse()
      list.syncFromApi(records)
    })
  },

  async getSpaceSubscribers(list: SpaceSubscribersList, spaceId: string): Promise<void> {
    await loadInto(list, this.api.call('getSpaceSubscribers', { spaceId }), records =>
      list.syncFromApi(records),
    )
  },

  async getSpaceFollows(list: SpaceSubscribersList, spaceId: string): Promise<void> {
    await loadInto(list, this.api.call('getSpaceFollows', { spaceId }), records => list.syncFromApi(records))
  },

  async getSpaceJoinRequests(): Promise<void> {
    const { spaceJoinRequests } = this.model
    await loadInto(spaceJoinRequests, this.api.call('getSpaceJoinRequests'), spaceJoinRequests.setFromApi)
  },

  async joinSpace(space: Space): Promise<void> {
    const membership = await this.api.call('joinSpace', { id: space.id })
    if (membership) space.membership.setFromApi(membership)
    else unattended(this.getSpace(space.id))
    this.showSnackMessage(strings('space.request.sent'))
  },

  /** One of the user's requests to join a space has its answer. */
  updateSpaceMembershipStatus(decision: { space_id?: string; status?: SpaceMembershipStatus }): void {
    const space = this.model.spaces.get(decision.space_id ?? '')
    if (!space || !decision.status) return
    space.membership.setStatus(decision.status)
    unattended(this.getAllMySpaces())
  },
})
