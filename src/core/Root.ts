import { makeAutoObservable } from 'mobx'
import { anything, flag, number, type Of, record } from '../api/records/shape'
import { Profile } from '../models/account/Profile'
import { Session } from '../models/account/Session'
import { eraseSecrets, readSecrets, type Secrets } from '../models/account/secrets'
import { UserState } from '../models/account/UserState'
import { AdvertisingList } from '../models/advertising/AdvertisingList'
import { CallHistoryList } from '../models/calls/CallHistoryList'
import { CallPermissionService } from '../models/calls/CallPermissionService'
import { CallServiceController } from '../models/calls/CallServiceController'
import { ConnectyCubeAuthController } from '../models/calls/ConnectyCubeAuthController'
import { GetStreamChats } from '../models/chats/GetStreamChats'
import { GetStreamClient } from '../models/chats/GetStreamClient'
import { Complaints } from '../models/complaints/Complaints'
import { ContactsController } from '../models/contacts/ContactsController'
import { EntityComments } from '../models/feed/EntityComments'
import { MentionSuggestionsList } from '../models/feed/MentionSuggestionsList'
import { NewsFilters } from '../models/feed/NewsFilters'
import { NewsList } from '../models/feed/NewsList'
import { NewsScreenController } from '../models/feed/NewsScreenController'
import { SocialCountersList } from '../models/feed/SocialCountersList'
import { VideoSoundController } from '../models/feed/VideoSoundController'
import { InviteController } from '../models/invitations/InviteController'
import { SnacksController } from '../models/kit/SnacksController'
import { CachedPicsList } from '../models/map/CachedPicsList'
import { GeoPosition } from '../models/map/GeoPosition'
import { MapViewController } from '../models/map/MapViewController'
import { PictureCropper } from '../models/media/PictureCropper'
import { WHOLE } from '../models/Pagination'
import { PaymentController } from '../models/points/PaymentController'
import { TransactionsList } from '../models/points/TransactionsList'
import { VerificationController } from '../models/signUp/VerificationController'
import { SpaceJoinRequestsList } from '../models/spacePage/SpaceJoinRequestsList'
import { Spaces } from '../models/spaces/Spaces'
import { SpacesFilters } from '../models/spaces/SpacesFilters'
import { SpacesList } from '../models/spaces/SpacesList'
import { SpacesPaginatedList } from '../models/spaces/SpacesPaginatedList'
import { SpacesScreenController } from '../models/spaces/SpacesScreenController'
import { TopList } from '../models/spaces/TopList'
import { HighlightsList } from '../models/stories/HighlightsList'
import { SpotlightTourController } from '../models/tours/SpotlightTourController'
import type { PushPayload } from '../platform/push/types'
import Analytics from './Analytics'
import { AppController } from './AppController'
import { Device } from './Device'
import { LogsController } from './LogsController'
import { PushNotificationsService } from './PushNotificationsService'

const SavedState = record({
  installTime: number,
  newRulesNotifyVisible: flag,
  callPermissionVisible: flag,
  wasMediaHelperModalOpen: flag,
  wasWelcomePointsModalOpen: flag,
  session: anything,
  profile: anything,
  geoPosition: anything,
  tours: anything,
  spaces: anything,
  cachedPicsList: anything,
  callHistoryList: anything,
})
type SavedState = Of<typeof SavedState>

const SavedLogs = record({ requests: anything })

const isClearable = (store: unknown): store is { clear(): void } =>
  typeof store === 'object' && store !== null && 'clear' in store && typeof store.clear === 'function'

/**
 * Owns every store and controller for the life of the process.
 *
 * The order of the fields is binding: a store may read the ones above it while it is built. None may
 * reach the facade then, because the facade is published only after this object exists.
 */
export class Root {
  navigationIsReady = false
  processedInitialMessage = false
  newRulesNotifyVisible = true
  callPermissionVisible = true
  appCtrl: AppController | undefined = undefined
  readonly device = new Device()
  readonly inviteCtrl = new InviteController(this)
  readonly geoPosition = new GeoPosition(this)
  readonly getStreamClient = new GetStreamClient()
  readonly snacksCtrl = new SnacksController()
  readonly session = new Session()
  readonly profile = new Profile()
  readonly userState = new UserState(this)
  readonly getStreamChats = new GetStreamChats()
  readonly complaints = new Complaints()
  readonly spaceJoinRequests = new SpaceJoinRequestsList()
  readonly spaces = new Spaces()
  readonly spacesFilters = new SpacesFilters(this)
  readonly spacesList = new SpacesPaginatedList(this)
  readonly mySpacesList = new SpacesList(this)
  readonly myFavoriteSpaces = new SpacesList(this)
  readonly ads = new AdvertisingList(this)
  readonly myAdsList = new AdvertisingList(this)
  readonly newsFilters = new NewsFilters(this)
  readonly mainNewsList = new NewsList(this, { paginationLimit: 10 })
  readonly interestingList = new NewsList(this, { paginationLimit: 50 })
  readonly interestingTodayList = new NewsList(this, { paginationLimit: 50 })
  readonly worldInterestingList = new NewsList(this, { paginationLimit: 50 })
  readonly myNewsList = new NewsList(this, { paginationLimit: WHOLE })
  readonly transactionsList = new TransactionsList()
  readonly socialCountersList = new SocialCountersList()
  readonly entityComments = new EntityComments()
  readonly tour = new SpotlightTourController()
  readonly verificationCtrl = new VerificationController(this)
  readonly highlightsList = new HighlightsList()
  readonly logsCtrl = new LogsController()
  readonly mentions = new MentionSuggestionsList()
  readonly topSpacesList = new TopList(this)
  readonly topProfilesList = new TopList(this)
  readonly worldTopSpacesList = new TopList(this)
  readonly worldTopProfilesList = new TopList(this)
  readonly callHistoryList = new CallHistoryList(this)
  videoSoundCtrl = new VideoSoundController(this)
  mapController = new MapViewController(this)
  spacesScreenCtrl = new SpacesScreenController(this)
  readonly newsScreenCtrl = new NewsScreenController(this)
  readonly cachedPicsList = new CachedPicsList()
  readonly pictureCropper = new PictureCropper()
  wasMediaHelperModalOpen = false
  wasWelcomePointsModalOpen = false
  readonly callServiceController = new CallServiceController(this)
  readonly contactsController = new ContactsController(this)
  readonly connectyCubeAuthController = new ConnectyCubeAuthController(this)
  readonly callPermissionService = new CallPermissionService()
  readonly pushNotificationsService = new PushNotificationsService(this)
  readonly paymentController = new PaymentController(this)
  installTime = 0
  initialMessage: PushPayload | undefined = undefined

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  setInstallTime(): void {
    this.installTime = Date.now()
  }

  setNavigationReady(): void {
    this.navigationIsReady = true
  }

  processInitialAppMessage(message?: PushPayload): void {
    this.initialMessage = message
    this.processedInitialMessage = true
  }

  setAppController(): void {
    this.appCtrl = new AppController(this)
  }

  setNewRulesNotifyVisible(visible: boolean): void {
    this.newRulesNotifyVisible = visible
  }

  setCallPermissionVisible(visible: boolean): void {
    this.callPermissionVisible = visible
  }

  setWasMediaHelperModalOpen(): void {
    this.wasMediaHelperModalOpen = true
  }

  setWasWelcomePointsModalOpen(): void {
    this.wasWelcomePointsModalOpen = true
  }

  /** What outlives the process. Secrets are not part of it. */
  serialize() {
    return {
      installTime: this.installTime,
      newRulesNotifyVisible: this.newRulesNotifyVisible,
      callPermissionVisible: this.callPermissionVisible,
      wasMediaHelperModalOpen: this.wasMediaHelperModalOpen,
      wasWelcomePointsModalOpen: this.wasWelcomePointsModalOpen,
      session: this.session.serialize(),
      profile: this.profile.serialize(),
      geoPosition: this.geoPosition.serialize(),
      tours: this.tour.serialize(),
      spaces: this.spaces.serialize(),
      cachedPicsList: this.cachedPicsList.serialize(),
      callHistoryList: this.callHistoryList.serialize(),
    }
  }

  /** Without a record this is the first start after an installation. */
  async load(stored: unknown): Promise<void> {
    const saved = SavedState(stored)
    if (saved) this.restore(saved, await readSecrets())
    else {
      this.setInstallTime()
      Analytics.logAppInstalled()
      eraseSecrets()
    }
  }

  /** In one action: whoever waits for the profile finds the tokens too. */
  private restore(saved: SavedState, secrets: Secrets): void {
    this.installTime = saved.installTime ?? this.installTime
    this.newRulesNotifyVisible = saved.newRulesNotifyVisible ?? this.newRulesNotifyVisible
    this.callPermissionVisible = saved.callPermissionVisible ?? this.callPermissionVisible
    this.wasMediaHelperModalOpen = saved.wasMediaHelperModalOpen ?? this.wasMediaHelperModalOpen
    this.wasWelcomePointsModalOpen = saved.wasWelcomePointsModalOpen ?? this.wasWelcomePointsModalOpen
    this.session.load(saved.session, secrets)
    this.profile.load(saved.profile, secrets)
    this.geoPosition.load(saved.geoPosition)
    this.tour.load(saved.tours)
    this.spaces.load(saved.spaces)
    this.cachedPicsList.load(saved.cachedPicsList)
    this.callHistoryList.load(saved.callHistoryList)
  }

  serializeLogs() {
    return { requests: this.logsCtrl.serialize() }
  }

  loadLogs(stored: unknown): void {
    this.logsCtrl.load(SavedLogs(stored)?.requests)
  }

  /** Sign-out. Every store that holds something of a user has a `clear`; what belongs to the device stays. */
  clear(): void {
    this.session.clear()
    this.appCtrl?.channel.disconnect()
    this.destroyReactions()
    this.spacesFilters.clearSearch()
    for (const store of Object.values(this)) if (isClearable(store)) store.clear()
  }

  /** After every sign-in: these stop for good at sign-out. */
  recreateModels(): void {
    this.destroyReactions()
    this.spacesScreenCtrl = new SpacesScreenController(this)
    this.mapController = new MapViewController(this)
    this.videoSoundCtrl = new VideoSoundController(this)
  }

  destroyReactions(): void {
    this.spacesScreenCtrl.destroy()
    this.mapController.destroy()
    this.videoSoundCtrl.destroy()
  }
}
