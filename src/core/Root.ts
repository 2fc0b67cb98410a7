import { makeAutoObservable } from 'mobx'
import { Complaints } from '../models/account/Complaints'
import { Profile } from '../models/account/Profile'
import { Session } from '../models/account/Session'
import { UserState } from '../models/account/UserState'
import { AdvertisingList } from '../models/advertising/AdvertisingList'
import { CallHistoryList } from '../models/calls/CallHistoryList'
import { CallPermissionService } from '../models/calls/CallPermissionService'
import { CallServiceController } from '../models/calls/CallServiceController'
import { ConnectyCubeAuthController } from '../models/calls/ConnectyCubeAuthController'
import { GetStreamChats } from '../models/chats/GetStreamChats'
import { GetStreamClient } from '../models/chats/GetStreamClient'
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
import { PaymentController } from '../models/points/PaymentController'
import { TransactionsList } from '../models/points/TransactionsList'
import { SpaceJoinRequestsList } from '../models/spaces/SpaceJoinRequestsList'
import { Spaces } from '../models/spaces/Spaces'
import { SpacesFilters } from '../models/spaces/SpacesFilters'
import { SpacesList } from '../models/spaces/SpacesList'
import { SpacesPaginatedList } from '../models/spaces/SpacesPaginatedList'
import { SpacesScreenController } from '../models/spaces/SpacesScreenController'
import { TopList } from '../models/spaces/TopList'
import { HighlightsList } from '../models/stories/HighlightsList'
import { SpotlightTourController } from '../models/tours/SpotlightTourController'
import { VerificationController } from '../models/verification/VerificationController'
import { AppController } from './AppController'
import { Device } from './Device'
import { LogsController } from './LogsController'
import { PushNotificationsService } from './PushNotificationsService'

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
  readonly myNewsList = new NewsList(this, { paginationLimit: 10 })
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
  wasMediaHelperModalOpen = false
  wasWelcomePointsModalOpen = false
  readonly callServiceController = new CallServiceController(this)
  readonly contactsController = new ContactsController(this)
  readonly connectyCubeAuthController = new ConnectyCubeAuthController(this)
  readonly callPermissionService = new CallPermissionService()
  readonly pushNotificationsService = new PushNotificationsService(this)
  readonly paymentController = new PaymentController(this)
  installTime = 0
  initialMessage: object | undefined = undefined

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  setNavigationReady(): void {
    this.navigationIsReady = true
  }

  processInitialAppMessage(message?: object): void {
    this.initialMessage = message
    this.processedInitialMessage = true
  }

  setAppController(): void {
    this.appCtrl = new AppController(this)
  }

  serialize(): object {
    return {
      installTime: this.installTime,
      session: this.session.serialize(),
      profile: this.profile.serialize(),
    }
  }

  load(_saved: unknown): void {}

  serializeLogs(): object {
    return { requests: this.logsCtrl.serialize() }
  }

  loadLogs(_saved: unknown): void {}

  clear(): void {
    this.session.clear()
    this.profile.clear()
  }
}
