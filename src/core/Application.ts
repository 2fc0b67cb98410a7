/*
 * Gathers the operation families into one object: while an Application is built, each function of
 * each family becomes a method on it, bound to the instance and passed through MissedReads. An
 * operation therefore reaches the model, the modals and its fellow operations through `this`, and
 * callers need only the one object. The api and the storage are handed in after construction and
 * have to be there before the first operation that reads them. Navigation is looked up afresh
 * through the model's appCtrl, which may not have a navigator yet.
 */
import type { Api } from '../api/Api'
import type { ModalRenderers } from '../components/modals/ModalRenderers'
import { ModalController } from '../models/kit/ModalController'
import { AwaitedScreen } from './AwaitedScreen'
import { Epoch } from './Epoch'
import { Logger } from './Logger'
import { MissedReads } from './MissedReads'
import type { NavigationHandle } from './NavigationHandle'
import { placeOf } from './navigationRules'
import { accountOperations } from './operations/account'
import { accountBindingOperations } from './operations/accountBinding'
import { accountSignOutOperations } from './operations/accountSignOut'
import { accountVisibilityOperations } from './operations/accountVisibility'
import { advertisingOperations } from './operations/advertising'
import { advertisingFormOperations } from './operations/advertisingForm'
import { advertisingMineOperations } from './operations/advertisingMine'
import { appStateOperations } from './operations/appState'
import { callsOperations } from './operations/calls'
import { chatsOperations } from './operations/chats'
import { chatsAttachmentsOperations } from './operations/chatsAttachments'
import { chatsMenusOperations } from './operations/chatsMenus'
import { chatsMessagesOperations } from './operations/chatsMessages'
import { chatsRequestsOperations } from './operations/chatsRequests'
import { chatsWebOperations } from './operations/chatsWeb'
import { complaintsOperations } from './operations/complaints'
import { contactsOperations } from './operations/contacts'
import { devicesOperations } from './operations/devices'
import { errorsOperations } from './operations/errors'
import { feedOperations } from './operations/feed'
import { feedCommentsOperations } from './operations/feedComments'
import { feedPostsOperations } from './operations/feedPosts'
import { feedWithdrawalsOperations } from './operations/feedWithdrawals'
import { formsOperations } from './operations/forms'
import { invitationsOperations } from './operations/invitations'
import { mapPositionOperations } from './operations/mapPosition'
import { mediaOperations } from './operations/media'
import { mediaPickingOperations } from './operations/mediaPicking'
import { mediaSavingOperations } from './operations/mediaSaving'
import { modalsOperations } from './operations/modals'
import { navigationOperations } from './operations/navigation'
import { pointsOperations } from './operations/points'
import { pushRoutingOperations } from './operations/pushRouting'
import { signInOperations } from './operations/signIn'
import { signUpOperations } from './operations/signUp'
import { snacksOperations } from './operations/snacks'
import { spaceFormsOperations } from './operations/spaceForms'
import { spacePageOperations } from './operations/spacePage'
import { spacePageMembersOperations } from './operations/spacePageMembers'
import { spacePageMembershipOperations } from './operations/spacePageMembership'
import { spacesOperations } from './operations/spaces'
import { spacesFiltersOperations } from './operations/spacesFilters'
import { spacesMineOperations } from './operations/spacesMine'
import { startOperations } from './operations/start'
import { storiesOperations } from './operations/stories'
import { storiesMakingOperations } from './operations/storiesMaking'
import { toursOperations } from './operations/tours'
import { Root } from './Root'
import type { Storage } from './Storage'

/**
 * The constructor walks this object and calls `bind` on each entry of each family, so a family may
 * hold nothing but functions. The keys here serve the types and are not used at run time: what
 * callers see are the names inside the families, and those share one namespace.
 */
export const families = {
  startOperations,
  signInOperations,
  signUpOperations,
  accountOperations,
  accountBindingOperations,
  accountVisibilityOperations,
  accountSignOutOperations,
  complaintsOperations,
  invitationsOperations,
  contactsOperations,
  spacesOperations,
  spacesFiltersOperations,
  spacesMineOperations,
  mapPositionOperations,
  spacePageOperations,
  spacePageMembershipOperations,
  spacePageMembersOperations,
  formsOperations,
  spaceFormsOperations,
  feedOperations,
  feedPostsOperations,
  feedCommentsOperations,
  feedWithdrawalsOperations,
  callsOperations,
  chatsOperations,
  chatsMessagesOperations,
  chatsMenusOperations,
  chatsAttachmentsOperations,
  chatsRequestsOperations,
  chatsWebOperations,
  storiesOperations,
  storiesMakingOperations,
  advertisingOperations,
  advertisingFormOperations,
  advertisingMineOperations,
  pointsOperations,
  toursOperations,
  mediaOperations,
  mediaPickingOperations,
  mediaSavingOperations,
  navigationOperations,
  modalsOperations,
  snacksOperations,
  errorsOperations,
  appStateOperations,
  devicesOperations,
  pushRoutingOperations,
}

/**
 * Turns the union of the families into their intersection. A type inferred from parameter
 * positions has to suit every candidate at once, so families { a(): void } and { b(): void } give
 * { a(): void } & { b(): void }. Indexing by `keyof` alone would give a union, which offers just
 * the members its parts have in common.
 */
type All<Families> = {
  [K in keyof Families]: (operations: Families[K]) => void
}[keyof Families] extends (operations: infer Operations) => void
  ? Operations
  : never

/**
 * Shares its name with the class, so the two merge and operations can be called as typed methods.
 * The compiler does not check that they exist: it is the constructor that puts them there.
 */
export interface Application extends Readonly<All<typeof families>> {}

/** The one object through which screens, stores and controllers act on the system. */
export class Application {
  bootstrapped = false
  /**
   * Not readonly, so another logger can take its place. A socket of Channel keeps the logger it
   * found when it was made, so a replacement has to come before the connection.
   */
  logger = new Logger()
  readonly epoch = new Epoch()
  readonly model = new Root()
  /**
   * A function and not a value, because the place changes with each navigation and there is none
   * yet while the fields are being set.
   */
  readonly modal = new ModalController(() => this.place)
  readonly awaitedScreen = new AwaitedScreen()
  /**
   * Has to be a field with an initializer: those run before the constructor's body, which already
   * needs it to wrap the operations.
   */
  readonly missedReads = new MissedReads(() => this.navigation)
  /** What the modals show. Handed over at start, so that the facade loads no view. */
  modalRenderers!: ModalRenderers
  /** The last run's state is back, and with it whoever was signed in. */
  restored: Promise<void> = Promise.resolve()
  readonly persistentDataSaveDisposers: (() => void)[] = []
  navigationReadyDisposer?: () => void
  private boundApi?: Api
  private boundStorage?: Storage

  constructor() {
    // Collects the names across all families, not per family, since they all land on the same
    // instance.
    const names = new Set<string>()
    for (const family of Object.values(families))
      for (const [name, run] of Object.entries(family)) {
        // `in` looks at the prototype too, so an operation called `dispose` or `place` is stopped
        // here instead of hiding the class's own member, and it does so without running getters
        // such as `api`, which would throw. The types would not object to a clash, as equal names
        // in an intersection simply combine.
        if (names.has(name) || name in this) throw new Error(`Two operations are named ${name}`)
        names.add(name)
        // A property defined this way can be neither assigned nor redefined later. The binding
        // also lets an operation be passed around as a bare callback without losing its `this`.
        Object.defineProperty(this, name, { value: this.missedReads.watch(name, run.bind(this)) })
      }
  }

  /**
   * Throws instead of returning undefined, so a call made before the setter has run fails with a
   * clear message and not somewhere inside an operation.
   */
  get api(): Api {
    if (this.boundApi) return this.boundApi
    throw new Error('Api not configured')
  }

  set api(api: Api) {
    this.boundApi = api
  }

  /**
   * Follows the same rule as `api`: reading before setting is an error, and callers need no check
   * for undefined.
   */
  get storage(): Storage {
    if (this.boundStorage) return this.boundStorage
    throw new Error('PersistentStorage not configured')
  }

  set storage(storage: Storage) {
    this.boundStorage = storage
  }

  /** Absent until the navigation container has mounted. */
  get navigation(): NavigationHandle | undefined {
    // The controller stores null for a missing navigator and may be missing itself. Both come out
    // as undefined, so callers have one case to handle.
    return this.model.appCtrl?.navigation ?? undefined
  }

  /** Where the user is. Two screens never share a place. */
  get place(): string | undefined {
    // The last route of the root state is the one on top: with routes A and B the place is that of
    // B. No navigator, no state or an empty list all give undefined.
    const top = this.navigation?.getRootState()?.routes.at(-1)
    return top && placeOf(top)
  }

  dispose(): void {
    // Comes from one of the families, as the class itself declares no such method.
    this.stopSaving()
    this.navigationReadyDisposer?.()
    // Removes the controller's listeners and reactions and closes its channel, which also cancels
    // a rejoin that is still waiting.
    this.model.appCtrl?.destroy()
    this.modal.dispose()
  }
}
