import { ApiError } from '../../api/ApiError'
import { type SpaceMembershipStatus, SpaceType, type Wire } from '../../api/ServerTypes'
import type { BackTarget } from '../../models/chats/CreateBrandConfig'
import type { SpacePage } from '../../models/spacePage/SpacePage'
import { SpaceSubscribersList } from '../../models/spacePage/SpaceSubscribersList'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { fullName } from '../../utils/fullName'
import { checkUrlAndOpen } from '../../utils/links'
import { AppScreens } from '../AppScreens'
import { GOOGLE_ROUTE_URL } from '../config'
import { ofDevice, ofService } from '../failures'
import { asOf, thisMoment } from '../lateAnswers'
import { loadInto } from './loadInto'
import { operations, unattended } from './operations'

export const spacePageOperations = operations({
  navigateToSpaceScreen(spaceId: string, extra?: object): void {
    if (spaceId) unattended(this.openSpace(spaceId, extra))
  },

  /** For rows that tell no more of a space than its name and its picture: its page begins with those. */
  navigateToGlimpsedSpace(glimpse: Wire.Space): void {
    if (glimpse.id) this.model.spaces.addGlimpse(glimpse)
    this.navigateToSpaceScreen(glimpse.id)
  },

  navigateToPerson({ first_name, last_name, avatar, profile_space }: Wire.User4Lists): void {
    const name = fullName(first_name, last_name)
    if (profile_space)
      this.navigateToGlimpsedSpace({ name, avatar, ...profile_space, type: SpaceType.SelfEmployed })
  },

  /** Opens the page at once with what is known of the space. The user's own page as a person is a tab of its own. */
  async openSpace(spaceId: string, extra?: object): Promise<void> {
    const { profile, spacePages } = this.model
    if (spaceId === profile.profileSpaceId && profile.space?.isSelfEmployed)
      return this.navigateToSpaceProfileScreen()
    // What a marker shows of a space is enough to begin its page with.
    this.model.mapController.ensureSpace(spaceId)
    this.navigateToTab(AppScreens.Space, { spaceId, ...extra }, spaceId)
    const page = spacePages.open(spaceId)
    await this.loadSpacePage(page)
    // The page offers no call to somebody whom the calls service does not know.
    if (page.space.isSelfEmployed)
      this.requestAndGetConnectyUser(page.space).catch(ofDevice('The calls service'))
  },

  /** Reads the whole page. What it shows already stays until the answers take its place. */
  async loadSpacePage(page: SpacePage): Promise<void> {
    const { spaceId, newsList, highlight } = page
    page.setAsked()
    try {
      await loadInto(page, this.getSpace(spaceId), page.setRead)
    } catch (error) {
      if (ApiError.isApiError(error)) page.setRefusal(error.httpStatus ?? 0)
      throw error
    }
    // Its posts have gone with it.
    if (page.space.deleted) return
    unattended(this.getSpaceHighlight(highlight))
    await this.loadSpaceNews(newsList)
  },

  /** The user has come to a page that others may have changed since. */
  async renewSpacePage(page: SpacePage): Promise<void> {
    if (page.isOutdated) await this.loadSpacePage(page)
  },

  /** Something about a space is not as the user sees it: its page shows what the server says now. */
  async loadOpenSpace(id: string): Promise<void> {
    const page = this.model.spacePages.get(id)
    await (page ? this.loadSpacePage(page) : this.getSpace(id))
  },

  /** Others may have changed what the user may do. The page in view is read at once, the others when they are seen. */
  async loadRoles(): Promise<void> {
    this.model.spacePages.setOutdated()
    await this.getAllMySpaces()
  },

  navigateToSpaceProfileScreen(key?: string): void {
    const { profile, spacePages } = this.model
    unattended(this.getMyFavoriteSpaces())
    unattended(this.getAllMySpaces())
    if (profile.profileSpaceId) unattended(this.loadSpacePage(spacePages.open(profile.profileSpaceId)))
    this.navigateToTab(AppScreens.SpaceProfileScreen, undefined, key)
  },

  /** The user's own page where it is a community rather than a person. */
  navigateToOwnSpaceScreen(): void {
    unattended(this.getMyFavoriteSpaces())
    unattended(this.getAllMySpaces())
    this.navigateToSpaceScreen(this.model.profile.profileSpaceId)
  },

  /** The way there, in the phone's application for maps. */
  navigateToSpaceLocation({ contacts, address, lat, lng }: Space): Promise<void> {
    const { location } = contacts ?? {}
    const place = location?.lat && location.lng ? location : { lat, lng }
    // An address that was never found on the map is all there is.
    const destination =
      place.lat || place.lng ? `${place.lat},${place.lng}` : encodeURIComponent(location?.value || address)
    return checkUrlAndOpen(`${GOOGLE_ROUTE_URL}?api=1&travelmode=driving&destination=${destination}`)
  },

  navigateToMembers({ id, membership }: Space, backTo?: BackTarget): void {
    this.navigate(AppScreens.SpaceSettingsMembers, { spaceID: id, role: membership.role, backTo })
  },

  /** Who follows a space. */
  navigateToSubscribers(space: Space): void {
    const list = new SpaceSubscribersList(space.id, space)
    unattended(this.getSpaceSubscribers(list, space.id))
    this.navigate(AppScreens.SpaceSubscribers, { list, key: `subscriber${space.id}` })
  },

  /** A message has told that somebody follows a space of the user. */
  navigateToNewSubscriber(spaceId: string, newSubscriberId: string): void {
    const list = new SpaceSubscribersList(spaceId, this.model.spaces.get(spaceId))
    unattended(this.getSpaceSubscribers(list, spaceId))
    this.navigate(AppScreens.SpaceSubscribers, { list, newSubscriberId, key: `subscriber${spaceId}` })
  },

  /** Whom a space follows. */
  navigateToSubscriptions(space: Space): void {
    const list = new SpaceSubscribersList(space.id, space)
    unattended(this.getSpaceFollows(list, space.id))
    const key = `subscription${space.id}`
    this.navigate(AppScreens.SubscriptionsScreen, { list, isProfile: space.isSelfEmployed, key })
  },

  /** Loads the whole space. */
  async getSpace(id: string): Promise<Space | null> {
    if (!id) return null
    const { spaces } = this.model
    const known = spaces.get(id)
    const belongs = () => `${known?.membership.role} ${known?.membership.status}`
    const before = belongs()
    const moment = thisMoment()
    known?.setLoading(true)
    try {
      const record = await this.api.call('getSpace', { id })
      // The user has joined or left meanwhile, and the answer may not know it.
      if (belongs() !== before) return await this.getSpace(id)
      const space = asOf(moment, () => {
        spaces.actualizeMembership(record)
        this.syncUserSpace(record)
        return spaces.addFromApi(record)
      })
      // Others have let the user in or out, and the list of theirs does not know it either.
      if (belongs() !== before) unattended(this.getAllMySpaces())
      if (space.deleted) this.forgetPostsOf(id)
      return space
    } finally {
      known?.setLoading(false)
    }
  },

  /** The space as it is known, or else, and with `force`, as the server knows it. Nobody hears of a failure. */
  async getSpaceLazy(id: string, force = false): Promise<Space | null> {
    const known = force ? undefined : this.model.spaces.get(id)
    return known ?? this.getSpace(id).catch(ofService(null))
  },

  getSpacesLazy(ids: readonly string[], force = false): void {
    for (const id of ids) void this.getSpaceLazy(id, force)
  },

  /**
   * The space with its people, for whoever decides about one of them. A complaint may have hidden it meanwhile. Whoever
   * may not see its people sees the space alone.
   */
  async loadSpaceData(id: string): Promise<Space | null> {
    unattended(this.getUserComplaints())
    const [space, members] = await Promise.all([
      this.getSpace(id),
      this.api.call('getSpaceMembers', { spaceId: id }).catch(error => {
        if (!ApiError.isRefusal(error)) throw error
        return []
      }),
    ])
    space?.setMembers(members)
    return space
  },

  async getPublicSpace(id: string): Promise<Space> {
    return this.model.spaces.addFromApi(await this.api.call('getPublicSpace', { id }))
  },

  /** The user's page may come for the first time. */
  syncUserSpace(record?: Wire.Space): void {
    const { profile, spaces } = this.model
    if (!record || record.id !== profile.profileSpaceId) return
    const space = spaces.addFromApi(record)
    if (space !== profile.space) profile.setSpace(space)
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
    await loadInto(spaceJoinRequests, this.api.call('getSpaceJoinRequests'), requests =>
      spaceJoinRequests.syncFromApi(requests),
    )
  },

  /** One of the user's requests to join a space has its answer. */
  updateSpaceMembershipStatus(decision: { space_id?: string; status?: SpaceMembershipStatus }): void {
    const space = this.model.spaces.get(decision.space_id ?? '')
    if (!space || !decision.status) return
    space.membership.setStatus(decision.status)
    unattended(this.loadOpenSpace(space.id))
    unattended(this.getAllMySpaces())
  },

  /** The user's requests to join may have had their answers while nobody listened. */
  async findMissedDecisions(): Promise<void> {
    const waiting = this.model.spaces.list.filter(({ membershipProcessing }) => membershipProcessing)
    await Promise.all(waiting.map(({ id }) => this.getSpaceLazy(id, true)))
    if (waiting.some(({ isMember }) => isMember)) await this.getAllMySpaces()
  },

  /** Why a guest of a space does not see its people. */
  showJoinSpaceModal(): void {
    this.modal.show(this.modalRenderers.joinSpaceModal(this.modal))
  },

  showJoinProfileModal(): void {
    const text = strings('profile.privacy')
    this.modal.show(this.modalRenderers.joinSpaceModal(this.modal, strings('common.info.hidden'), text))
  },
})
