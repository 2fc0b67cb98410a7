/*
 * Builds every store, hands itself to those that need their neighbours, and carries them through
 * the life of the process. `load` either restores a saved state or treats the start as the first
 * one; `serialize` is its counterpart, and both follow the tables `savedValues` and `savedStores`.
 * Sign-out goes through `clear`, which empties the stores in place, and the next sign-in through
 * `recreateModels`, which replaces three controllers. Logs take a separate path with their own
 * pair of methods.
 */
import { makeAutoObservable } from 'mobx'
import { anything, flag, number, record } from '../api/records/shape'
import { Attempts } from '../models/Attempts'
import { InterruptedWork } from '../models/account/InterruptedWork'
import { Profile } from '../models/account/Profile'
import { Session } from '../models/account/Session'
import { eraseSecrets, readSecrets, type Secrets } from '../models/account/secrets'
import { TappedMessage } from '../models/account/TappedMessage'
import { UserState } from '../models/account/UserState'
import { AdvertisingList } from '../models/advertising/AdvertisingList'
import { CallHistoryList } from '../models/calls/CallHistoryList'
import { CallPermissionService } from '../models/calls/CallPermissionService'
import { CallServiceController } from '../models/calls/CallServiceController'
import { ConnectyCubeAuthController } from '../models/calls/ConnectyCubeAuthController'
import { ChatDelivery } from '../models/chats/ChatDelivery'
import { ChatDrafts } from '../models/chats/ChatDrafts'
import { ChatOutbox } from '../models/chats/ChatOutbox'
import { GetStreamChats } from '../models/chats/GetStreamChats'
import { GetStreamClient } from '../models/chats/GetStreamClient'
import { Complaints } from '../models/complaints/Complaints'
import { ContactsController } from '../models/contacts/ContactsController'
import { CommentDrafts } from '../models/feed/CommentDrafts'
import { EntityComments } from '../models/feed/EntityComments'
import { LinkPreviews } from '../models/feed/LinkPreviews'
import { MentionSuggestionsList } from '../models/feed/MentionSuggestionsList'
import { NewsFilters } from '../models/feed/NewsFilters'
import { NewsList } from '../models/feed/NewsList'
import { NewsScreenController } from '../models/feed/NewsScreenController'
import { PostDrafts } from '../models/feed/PostDrafts'
import { Posts } from '../models/feed/Posts'
import { VideoSoundController } from '../models/feed/VideoSoundController'
import { Withdrawals } from '../models/feed/Withdrawals'
import { InviteController } from '../models/invitations/InviteController'
import { Deletions } from '../models/kit/Deletions'
import { EditDrafts } from '../models/kit/EditDrafts'
import { SnacksController } from '../models/kit/SnacksController'
import { CachedPicsList } from '../models/map/CachedPicsList'
import { GeoPosition } from '../models/map/GeoPosition'
import { MapViewController } from '../models/map/MapViewController'
import { PictureCropper } from '../models/media/PictureCropper'
import { PaymentController } from '../models/points/PaymentController'
import { TransactionsList } from '../models/points/TransactionsList'
import { VerificationController } from '../models/signUp/VerificationController'
import { KeptForm } from '../models/spaceForms/KeptForm'
import { SpaceCreateOrEditForm } from '../models/spaceForms/SpaceCreateOrEditForm'
import { OwnershipTransfer } from '../models/spacePage/OwnershipTransfer'
import { SpaceJoinRequestsList } from '../models/spacePage/SpaceJoinRequestsList'
import { SpacePages } from '../models/spacePage/SpacePages'
import { Spaces } from '../models/spaces/Spaces'
import { SpacesFilters } from '../models/spaces/SpacesFilters'
import { SpacesList } from '../models/spaces/SpacesList'
import { SpacesPaginatedList } from '../models/spaces/SpacesPaginatedList'
import { SpacesScreenController } from '../models/spaces/SpacesScreenController'
import { TopList } from '../models/spaces/TopList'
import { HighlightsList } from '../models/stories/HighlightsList'
import { SpotlightTourController } from '../models/tours/SpotlightTourController'
import type { PushPayload } from '../platform/push/types'
import { currentTime } from '../utils/currentTime'
import Analytics from './Analytics'
import { AppController } from './AppController'
import { Device } from './Device'
import { LogsController } from './LogsController'
import { PushNotificationsService } from './PushNotificationsService'
import type { UserStores } from './userStores'

/** What outlives the process. Secrets are not part of it. */
const savedValues = {
  installTime: number,
  newRulesNotifyVisible: flag,
  callPermissionVisible: flag,
  wasMediaHelperModalOpen: flag,
  wasWelcomePointsModalOpen: flag,
}
/** The stores that do, by their names in the state file. */
const savedStores = {
  session: 'session',
  profile: 'profile',
  geoPosition: 'geoPosition',
  tours: 'tour',
  spaces: 'spaces',
  cachedPicsList: 'cachedPicsList',
  callHistoryList: 'callHistoryList',
  postDrafts: 'postDrafts',
  commentDrafts: 'commentDrafts',
  attempts: 'attempts',
  withdrawals: 'withdrawals',
  chatOutbox: 'chatOutbox',
  chatDrafts: 'chatDrafts',
  signUp: 'verificationCtrl',
  ownershipTransfer: 'ownershipTransfer',
  newSpace: 'newSpace',
  editDrafts: 'editDrafts',
  invitations: 'inviteCtrl',
  interruptedWork: 'interruptedWork',
} as const
/**
 * Serves twice: in `load` a falsy result means that there is no saved state, and in `restore` the
 * result supplies the fields of `savedValues`. Fields missing from the file are left out of it, so
 * they keep their initial values.
 */
const SavedValues = record(savedValues)

const SavedLogs = record({ requests: anything })

/**
 * The fields of `Root` also hold numbers, flags and undefined, hence the checks. Having a `clear`
 * method is all it takes to be called at sign-out, so a store with device data must have none, or
 * must spare that data in it.
 */
const isClearable = (store: unknown): store is { clear(): void } =>
  typeof store === 'object' && store !== null && 'clear' in store && typeof store.clear === 'function'

/**
 * Owns every store and controller for the life of the process.
 *
 * The order of the fields is binding: a store may read the ones above it while it is built. None may
 * reach the facade then, because the facade is published only after this object exists.
 */
export class Root implements UserStores {
  navigationIsReady = false
  /**
   * Becomes true even when there was no message, which tells "none" from "not known yet" while
   * `initialMessage` is undefined.
   */
  processedInitialMessage = false
  newRulesNotifyVisible = true
  callPermissionVisible = true
  appCtrl: AppController | undefined = undefined
  readonly device = new Device()
  readonly interruptedWork = new InterruptedWork()
  readonly tappedMessage = new TappedMessage()
  /**
   * Receives the root while `session` is still unset: its constructor may keep the reference, but
   * reading `model.session` there would give undefined.
   */
  readonly inviteCtrl = new InviteController(this)
  readonly geoPosition = new GeoPosition(this)
  readonly getStreamClient = new GetStreamClient(this)
  readonly snacksCtrl = new SnacksController()
  readonly session = new Session()
  readonly profile = new Profile()
  readonly userState = new UserState(this)
  readonly getStreamChats = new GetStreamChats()
  readonly chatOutbox = new ChatOutbox()
  readonly chatDelivery = new ChatDelivery(this)
  readonly chatDrafts = new ChatDrafts()
  readonly complaints = new Complaints()
  readonly spaceJoinRequests = new SpaceJoinRequestsList()
  readonly deletions = new Deletions()
  readonly spaces = new Spaces()
  readonly spacesFilters = new SpacesFilters(this)
  readonly spacesList = new SpacesPaginatedList(this)
  readonly newSpace = new KeptForm(() => new SpaceCreateOrEditForm())
  readonly editDrafts = new EditDrafts()
  readonly mySpacesList = new SpacesList(this)
  readonly myFavoriteSpaces = new SpacesList(this)
  readonly ads = new AdvertisingList()
  readonly myAdsList = new AdvertisingList()
  readonly linkPreviews = new LinkPreviews()
  readonly postDrafts = new PostDrafts()
  readonly commentDrafts = new CommentDrafts()
  readonly attempts = new Attempts()
  readonly withdrawals = new Withdrawals()
  readonly entityComments = new EntityComments(this)
  readonly posts = new Posts(this)
  readonly newsFilters = new NewsFilters(this)
  readonly mainNewsList = new NewsList(this, { paginationLimit: 10 })
  readonly interestingList = new NewsList(this, { paginationLimit: 50 })
  readonly interestingTodayList = new NewsList(this, { paginationLimit: 50 })
  readonly worldInterestingList = new NewsList(this, { paginationLimit: 50 })
  readonly myNewsList = new NewsList(this)
  readonly spacePages = new SpacePages(this)
  readonly ownershipTransfer = new OwnershipTransfer()
  readonly transactionsList = new TransactionsList()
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
  /**
   * Not readonly, as `recreateModels` puts new controllers in these three fields. Read them
   * through the root each time, because a kept reference would point to a destroyed controller
   * after the next sign-in.
   */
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
  /**
   * Its constructor registers the background handler at once, before any state is loaded. The
   * handler waits for `restored` before it looks at the session.
   */
  readonly pushNotificationsService = new PushNotificationsService(this)
  readonly paymentController = new PaymentController()
  installTime = 0
  initialMessage: PushPayload | undefined = undefined

  constructor() {
    // Comes after the field initializers, since MobX makes observable the fields that exist at
    // this moment. The stores are class instances, which it leaves to make themselves observable.
    // Methods become actions bound to this object, so they can be passed around alone and their
    // changes reach observers together.
    makeAutoObservable(this, {}, { autoBind: true })
  }

  setInstallTime(): void {
    this.installTime = currentTime()
  }

  setNavigationReady(): void {
    this.navigationIsReady = true
  }

  /**
   * One action sets both fields, so whoever waits for the flag finds the message in place.
   */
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

  /**
   * Plain values come first, then the stores in the order of `savedStores`, each under its file
   * name: `tours` holds what `tour.serialize()` returns. Called inside a reaction, it is tracked
   * by MobX, so a change in an observable it reads is noticed there.
   */
  serialize(): Record<string, unknown> {
    const saved: Record<string, unknown> = {}
    for (const name of Object.keys(savedValues) as (keyof typeof savedValues)[]) saved[name] = this[name]
    for (const [name, member] of Object.entries(savedStores)) saved[name] = this[member].serialize()
    return saved
  }

  /** Without a record this is the first start after an installation. */
  async load(stored: unknown): Promise<void> {
    // The secrets are read completely before anything is restored. An action does not reach past
    // an `await`, so the writes are left to `restore`, which is an action of its own. If the
    // reading fails, no store has been touched.
    if (SavedValues(stored)) this.restore(stored as Record<string, unknown>, await readSecrets())
    else {
      this.setInstallTime()
      Analytics.logAppInstalled()
      // Secrets can outlive the removal of the application, as in the iOS keychain, and would
      // otherwise pass to the new installation.
      eraseSecrets()
    }
  }

  /** In one action: whoever waits for the profile finds the tokens too. */
  private restore(saved: Record<string, unknown>, secrets: Secrets): void {
    // Assigns the checked values and not `saved` itself, which also has keys such as `session` and
    // would replace that store with its raw record.
    Object.assign(this, SavedValues(saved))
    // A store that is missing from the file gets undefined, so every `load` here has to cope with
    // that.
    for (const [name, member] of Object.entries(savedStores)) this[member].load(saved[name], secrets)
  }

  serializeLogs() {
    return { requests: this.logsCtrl.serialize() }
  }

  loadLogs(stored: unknown): void {
    // Without a usable record the log store is given undefined.
    this.logsCtrl.load(SavedLogs(stored)?.requests)
  }

  /** Sign-out. What belongs to the device stays. */
  clear(): void {
    // Goes first, so that the steps below already find the session cleared. The loop reaches the
    // session again, so its `clear` has to bear a second call.
    this.session.clear()
    this.appCtrl?.channel.disconnect()
    // Done before the stores are emptied, so that the reactions of these controllers do not run on
    // empty stores.
    this.destroyReactions()
    this.spacesFilters.clearSearch()
    // The stores are emptied and not replaced, so references to them stay valid. A new store with
    // a `clear` needs no line here.
    for (const store of Object.values(this)) if (isClearable(store)) store.clear()
  }

  /** After every sign-in: these stop for good at sign-out. */
  recreateModels(): void {
    // After a sign-out these controllers have been destroyed once already, so `destroy` must bear
    // repetition. Without a sign-out, this keeps the old ones from running beside the new.
    this.destroyReactions()
    this.spacesScreenCtrl = new SpacesScreenController(this)
    this.mapController = new MapViewController(this)
    this.videoSoundCtrl = new VideoSoundController(this)
  }

  /**
   * Leaves the destroyed controllers in their fields until `recreateModels` replaces them.
   */
  destroyReactions(): void {
    this.spacesScreenCtrl.destroy()
    this.mapController.destroy()
    this.videoSoundCtrl.destroy()
  }
}
