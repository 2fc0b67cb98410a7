import { makeAutoObservable, observableRef } from 'mobx'
import { TabContactsData } from '../../api/records/spaces'
import {
  AmbassadorRequestStatus,
  type SpaceAccessType,
  SpaceMembershipRole,
  SpaceMembershipStatus,
  SpaceType,
  TabType,
  type Wire,
} from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { APP_ENVIRONMENT, AppVariants } from '../../core/config'
import { isUnknown, noteChange } from '../../core/lateAnswers'
import { strings } from '../../translations'
import { avatarDummyOf } from '../../utils/avatarDummies'
import { formatDistance } from '../../utils/format'
import { type Coordinates, Location } from '../Location'
import { NFT_CATEGORY } from './parts/Category'
import type { FollowedByViewerList } from './parts/FollowedByViewerList'
import { type SpaceBrand, SpaceBrands } from './parts/SpaceBrands'
import { SpaceCategories } from './parts/SpaceCategories'
import { SpaceMembers } from './parts/SpaceMembers'
import { SpaceMembership } from './parts/SpaceMembership'
import { type Tab, Tabs } from './parts/Tabs'
import type { SheetReference } from './SheetReference'
import { readSpace, type WrittenSpace, writeChanges, writeSpace } from './spaceRecord'

/** So many people make a community that may become a brand. */
const BRAND_MEMBERS = APP_ENVIRONMENT === AppVariants.Production ? 1000 : 10

export interface Visibility {
  enabled: boolean
  enabledUntil: string
  isPublic: boolean
}

/** A point on the map with a page of its own: a person, a business or a community. */
export class Space {
  id = ''
  name = ''
  description = ''
  type?: SpaceType = undefined
  address = ''
  accessType?: SpaceAccessType = undefined
  cover = ''
  avatar = ''
  lat = 0
  lng = 0
  readonly location = new Location()
  readonly tabs = new Tabs()
  isBanned = false
  /** What the server last said, if it has; `isPublic` also follows the user's edits. */
  isSpacePublic?: boolean = undefined
  isFavorite = false
  isPublic = false
  /** Shown on the map. */
  enabled = false
  enabledUntil = ''
  profession = ''
  website = ''
  alias = ''
  userId = ''
  /** The owner as the calls service knows them; false when it does not. */
  connectyUser?: { id: number } | false = undefined
  readonly membership = new SpaceMembership()
  readonly members = new SpaceMembers()
  membersCount = 0
  favoritesCount = 0
  followersCount = 0
  followsCount = 0
  followedByViewer?: FollowedByViewerList = undefined
  getStreamChatId?: string = undefined
  loading = false
  readonly brands = new SpaceBrands()
  readonly categories = new SpaceCategories()
  /** In metres, as the server counts it. */
  receivedDistance = 0
  brandAmbassadorRequest?: Wire.Space['brand_ambassador_request'] = undefined
  adminsChannel?: Wire.Space['admins_channel'] = undefined
  deleted = false
  avatarDummyVariant?: number = undefined
  status = ''
  readonly changeStatusBottomSheetRef: SheetReference = { current: null }
  /** The last thing that the user has changed about it. */
  private lastChange = 0
  /** For the profile, whose own space it is: the server has told all of it. */
  onRead?: () => void

  constructor(record?: Wire.Space) {
    makeAutoObservable<this, 'lastChange'>(
      this,
      {
        lastChange: false,
        onRead: false,
        connectyUser: observableRef,
        brandAmbassadorRequest: observableRef,
        adminsChannel: observableRef,
        changeStatusBottomSheetRef: false,
      },
      { autoBind: true },
    )
    this.setFromApi(record)
  }

  setFromApi(record?: Wire.Space): void {
    if (!record || isUnknown(this.lastChange)) return
    readSpace(this, record)
    if (!record.avatar) this.avatarDummyVariant ??= avatarDummyOf(this.id)
    if (record.is_public !== undefined) this.onRead?.()
  }

  /** From now on answers that were asked for earlier tell nothing of it. */
  noteChange(): void {
    this.lastChange = noteChange()
  }

  hasChangedSince(moment: number): boolean {
    return this.lastChange > moment
  }

  serialize(): WrittenSpace {
    return writeSpace(this)
  }

  export(): Wire.Space4Export {
    return writeChanges(this)
  }

  /** In metres, from where the user is if that is known. */
  get distance(): number {
    return this.distanceCalculated || this.receivedDistance
  }

  get distanceCalculated(): number | undefined {
    return this.location.distanceTo(appProvider.application.model.geoPosition.lastPosition)
  }

  get distanceFormatted(): string {
    return formatDistance(this.distance)
  }

  get contacts(): TabContactsData | undefined {
    return TabContactsData(this.tabs.getByType(TabType.Contacts)?.data)
  }

  get isValidContacts(): boolean {
    const { email, website, site, phone, location } = this.contacts ?? {}
    return Boolean(email || website || site || phone?.number || location?.lng)
  }

  get websiteFromContactsOrSpace(): string {
    return this.contacts?.site || this.contacts?.website || this.website
  }

  get postsTab(): Tab | undefined {
    return this.tabs.postsTab
  }

  get workScheduleTab(): Tab | undefined {
    return this.tabs.getByType(TabType.WorkSchedule)
  }

  get visibility(): Visibility {
    return { enabled: this.enabled, enabledUntil: this.enabledUntil, isPublic: this.isPublic }
  }

  get hasBrand(): boolean {
    return !this.brands.isEmpty
  }

  get firstBrandInList(): SpaceBrand | undefined {
    return this.brands.list[0]
  }

  get hasInfo(): boolean {
    return this.isSelfEmployed && this.description !== ''
  }

  get isFollowed(): boolean {
    return this.followedByViewer !== undefined && !this.followedByViewer.empty
  }

  get hasNft(): boolean {
    return this.categories.list.some(({ name }) => name === NFT_CATEGORY)
  }

  get professionOrType(): string {
    if (this.profession) return this.profession.trim()
    if (this.isSelfEmployed) return strings('common.profile')
    if (this.type === SpaceType.Community) return this.categories.badge?.name ?? strings('common.space')
    return ''
  }

  get isSelfEmployed(): boolean {
    return this.type === SpaceType.SelfEmployed
  }

  /** More has come than what lists show: only a whole record says who may see the space. */
  get isWhole(): boolean {
    return this.isSpacePublic !== undefined
  }

  /** The page of the signed-in user. Two empty ids are nobody's. */
  get isOwnSpace(): boolean {
    const { profileSpaceId } = appProvider.application.model.profile
    return this.id !== '' && this.id === profileSpaceId && this.isSelfEmployed
  }

  get hasAdminRules(): boolean {
    const { role } = this.membership
    return this.isOwnSpace || role === SpaceMembershipRole.Owner || role === SpaceMembershipRole.Admin
  }

  get isAdmin(): boolean {
    return this.membership.role === SpaceMembershipRole.Admin
  }

  get isOwner(): boolean {
    const { role } = this.membership
    const isUsers = this.userId !== '' && this.userId === appProvider.application.model.profile.id
    return role === SpaceMembershipRole.Owner || (isUsers && role !== SpaceMembershipRole.Member)
  }

  get isMember(): boolean {
    return !this.hasAdminRules && this.membership.status === SpaceMembershipStatus.Accepted
  }

  get membershipProcessing(): boolean {
    return this.membership.status === SpaceMembershipStatus.Processing
  }

  /** Whose request waits for its answer is neither member nor guest. */
  get isGuest(): boolean {
    const { status } = this.membership
    return !this.hasAdminRules && (!status || status === SpaceMembershipStatus.Rejected)
  }

  get canCreateBrand(): boolean {
    return !this.hasBrand && !this.isSelfEmployed && this.membersCount >= BRAND_MEMBERS
  }

  get canBecomeBrandAmbassador(): boolean {
    const status = this.brandAmbassadorRequest?.status
    const hasAsked = status === AmbassadorRequestStatus.Accepted || status === AmbassadorRequestStatus.New
    return this.isGuest && this.hasBrand && !hasAsked
  }

  setConnectyUser(user: Space['connectyUser']): void {
    this.connectyUser = user
  }

  /** Lists of people know whose page it is, and the page itself may not have come. */
  setUserId(id: string): void {
    this.userId ||= id
  }

  setVisibility(visibility: Partial<Visibility>): void {
    Object.assign(this, visibility)
  }

  clearEnabled(): void {
    this.setVisibility({ enabled: false, enabledUntil: '' })
  }

  setDeleted(): void {
    this.deleted = true
    this.noteChange()
  }

  setStatus(status: string): void {
    this.status = status
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  setLocation(position?: Coordinates): void {
    if (!position) return
    this.lat = position.latitude
    this.lng = position.longitude
    this.location.setFromApi(position)
  }

  setAdminsChannel(channel: Wire.Space['admins_channel']): void {
    this.adminsChannel = channel
  }

  setTabs(tabs?: readonly Wire.Tab[]): void {
    if (tabs) this.tabs.syncFromApi(tabs)
  }

  setTab(tab: Wire.Tab): void {
    if (tab.id) this.tabs.addFromApi(tab)
  }

  setMembers(members?: readonly Wire.SpaceMembership[]): void {
    if (members?.length) this.members.syncFromApi(members)
  }

  /** The page shows the status as soon as the server has it. */
  async updateSpaceStatus(status: string): Promise<void> {
    await appProvider.application.updateSpaceStatus(this.id, status)
    this.setStatus(status)
  }

  openBottomSheet(): void {
    this.changeStatusBottomSheetRef.current?.present()
  }

  closeBottomSheet(): void {
    this.changeStatusBottomSheetRef.current?.dismiss()
  }
}
