/*
 * Takes the application from launch to its first screens and keeps its state saved from then on.
 * bootstrap wires up the services and starts the restoring. Only when that is done does a one-time
 * reaction wait for the navigator and the launch message, and then processAppStart picks the way
 * in: Welcome, an unfinished sign-in, the target of a message, or the usual tabs. Screens are
 * chosen from the saved profile first, and the server's answer corrects them afterwards.
 */
import { reaction, when } from 'mobx'
import type { Api } from '../../api/Api'
import { ApiError } from '../../api/ApiError'
import { failStatuses } from '../../api/ServerTypes'
import type { ModalRenderers } from '../../components/modals/ModalRenderers'
import { googleSignIn } from '../../platform/googleSignIn'
import type { PushPayload } from '../../platform/push/types'
import { AppScreens } from '../AppScreens'
import { GOOGLE_SIGNIN_IOS_CLIENT_ID, GOOGLE_SIGNIN_SCOPES, GOOGLE_SIGNIN_WEB_CLIENT_ID } from '../config'
import { ofDevice } from '../failures'
import { Logger, type Sink } from '../Logger'
import type { NavigationReference } from '../NavigationHandle'
import { type IFs, Storage } from '../Storage'
import { operations, unattended } from './operations'

const SAVE_STATE_EVERY = 500
const SAVE_LOGS_EVERY = 1000
/**
 * The pause before finishSignIn tries again after a passing failure.
 */
const NEXT_TRY = 3000

interface BootstrapOptions {
  fs: IFs
  navigation: NavigationReference
  console?: Sink
  api: Api
  modals: ModalRenderers
}

export const startOperations = operations({
  bootstrap({ fs, navigation, console, api, modals }: BootstrapOptions): void {
    // Checked before any assignment, so a second call leaves the running application as it was.
    if (this.bootstrapped) throw new Error('Application.bootstrap called on already bootstrapped instance')
    this.bootstrapped = true
    this.storage = new Storage(fs)
    this.logger = new Logger({ console })
    this.api = api
    this.api.setErrorHandler(this.onApiError)
    this.modalRenderers = modals
    const { model } = this
    model.connectyCubeAuthController.init()
    model.callServiceController.init()
    model.pushNotificationsService.init()
    model.setAppController()
    model.appCtrl?.setNavigationRef(navigation)
    // Runs only to its first wait before bootstrap goes on, so Google sign-in is configured before
    // the saved state is back. Storage and logger must be set by this point, because the restoring
    // uses both at once.
    void this.bootstrapAsync()
    googleSignIn.configure({
      webClientId: GOOGLE_SIGNIN_WEB_CLIENT_ID,
      iosClientId: GOOGLE_SIGNIN_IOS_CLIENT_ID,
      scopes: GOOGLE_SIGNIN_SCOPES,
    })
  },

  async bootstrapAsync(): Promise<void> {
    // The promise is stored before it is awaited, so the restoring can be waited for elsewhere
    // while it runs.
    this.restored = this.initPersistentData()
    await this.restored
    this.model.callServiceController.watchSystem()
    void this.model.device.departures.finish()
    // Comes after the restoring because the reaction fires at once if its conditions already hold.
    // Any earlier, a signed-in user could be taken for one without a session.
    this.createNavigationReadyReaction()
    const { geoPosition } = this.model
    if (!geoPosition.locationIsActual) unattended(geoPosition.requestGeoposition())
  },

  /** Brings back what the last run left, then saves every change of it. */
  async initPersistentData(): Promise<void> {
    const { model, storage, logger } = this
    // The device id has a catch of its own, since one rejection would fail the whole Promise.all
    // and lose the state and logs with it.
    const [state, logs] = await Promise.all([
      storage.load(),
      storage.loadLogs(),
      model.device.identify().catch(error => logger.error('This device has no id', error)),
    ])
    try {
      await model.load(state)
      model.loadLogs(logs)
    } catch (error) {
      logger.error('Can not restore the saved state', error)
      // The load may have filled some stores before it threw, so all are cleared and the start
      // goes on like a first one. The old file is set aside before the reactions below begin, as
      // their first write comes at once.
      model.clear()
      await storage.setAside()
    }
    // Ends the reactions of an earlier call, so that no change is saved twice.
    this.stopSaving()
    // After the immediate first run, changes are gathered: those at 0, 100 and 200 ms end in one
    // write at about 500 ms. The storage is asked whether it holds the state already, so one
    // written directly by saveState is not written again.
    this.persistentDataSaveDisposers.push(
      reaction(model.serialize, state => void (storage.holds(state) || this.saveState(state)), {
        fireImmediately: true,
        delay: SAVE_STATE_EVERY,
      }),
      reaction(model.serializeLogs, this.saveLogs, { fireImmediately: true, delay: SAVE_LOGS_EVERY }),
    )
  },

  /** A write that fails is made up for by the next one. */
  saveState(state?: object): Promise<void> {
    // Without an argument it takes the state of this moment, for callers that cannot wait for the
    // delayed save.
    return this.storage.store(state ?? this.model.serialize()).catch(ofDevice('Saving'))
  },

  saveLogs(logs?: object): void {
    this.storage.storeLogs(logs ?? this.model.serializeLogs()).catch(ofDevice('Saving'))
  },

  stopSaving(): void {
    // splice empties the shared array as it hands out the disposers, so a repeated call finds
    // nothing to do.
    for (const dispose of this.persistentDataSaveDisposers.splice(0)) dispose()
  },

  /** The first screen depends on the saved state, the navigator and the push that opened the application. */
  createNavigationReadyReaction(): void {
    // when runs its effect a single time, so a later change of either condition does not start the
    // application again.
    this.navigationReadyDisposer = when(
      () => this.model.navigationIsReady && this.model.processedInitialMessage,
      () => this.processAppStart(),
    )
  },

  processAppStart(): void {
    const { session, profile, initialMessage } = this.model
    if (!session.isAuthorized) {
      // Without a session a message need not lead to a screen: one for FeedBack leaves the user on
      // Welcome alone.
      if (initialMessage) void this.openMessage(initialMessage)
      this.navigateToWelcome()
      return
    }
    this.navigateToLoadingScreen()
    // There is a session but no usable profile, so no start screen can be chosen yet. finishSignIn
    // takes over, and the loading screen stays meanwhile.
    if (!profile.isValid) {
      void this.finishSignIn()
      return
    }
    this.logger.info('Current profile: ', JSON.stringify(profile.serialize()))
    if (initialMessage) void this.openLaunchMessage(initialMessage)
    else {
      this.navigateToStartScreens()
      this.checkAppUpdates()
    }
    // Not waited for, so the screens above open without the network. loadAccount changes them
    // later if the server disagrees.
    unattended(this.loadAccount())
  },

  /** The account of whoever has been signed in since an earlier run. */
  async loadAccount(): Promise<void> {
    const { appCtrl, profile } = this.model
    try {
      await this.getProfile()
    } catch (error) {
      // Only statuses in failStatuses, 404 among them, end the access. A 500 or a missing
      // connection says nothing about the account, so it is passed on and the user stays signed
      // in.
      if (!ApiError.isApiError(error) || !failStatuses.has(error.httpStatus)) throw error
      this.endAccess()
      return
    }
    // Whoever signed up on another phone, or lost the answer to the last step, is in already.
    if (profile.isSignedUp && appCtrl?.currentScreen === AppScreens.SignUpTypeScreen)
      this.navigateToStartScreens()
  },

  /** The last run ended between the code and the account. The tokens are good until the server says otherwise. */
  async finishSignIn(): Promise<void> {
    try {
      await this.openAccount()
      // What kept them waiting is over.
      this.model.snacksCtrl.hidePassing()
    } catch (error) {
      this.showRefusal(error)
      // A 503 or a lost connection leads to another attempt after 3000 ms, again and again while
      // the failure is a passing one. Any other, such as a 404, ends the access.
      if (ApiError.isPassing(error)) this.epoch.later(() => void this.finishSignIn(), NEXT_TRY)
      else this.endAccess()
    }
  },

  /** A message that leads nowhere must not leave the user waiting. */
  async openLaunchMessage(payload: PushPayload): Promise<void> {
    await this.openMessage(payload)
    this.model.processInitialAppMessage()
    // Still being on the loading screen means that the message opened nothing, so the usual start
    // follows. Otherwise only the data of the tabs is loaded, and the screen of the message stays
    // in front.
    if (this.model.appCtrl?.currentScreen === AppScreens.LoadingScreen) this.navigateToStartScreens()
    else this.loadStartScreens()
  },

  /** What the first tabs show. */
  loadStartScreens(): void {
    const { mySpacesList, spacesList } = this.model
    unattended(this.loadInitialSpaces(spacesList))
    // The message that opened the application may have asked for all of them.
    if (!mySpacesList.loading) unattended(this.getMySpaces(mySpacesList))
  },

  navigateToStartScreens(): void {
    const { profile, inviteCtrl, tappedMessage } = this.model
    // An unfinished sign-up leads through these screens to the choice of type, and nothing is
    // loaded for the tabs.
    if (!profile.isSignedUp) {
      this.navigateToWelcome()
      this.navigateToSignInScreen()
      this.navigateToSignUpType()
      return
    }
    this.loadStartScreens()
    this.navigateToSpaces()
    const message = tappedMessage.takeWaiting()
    // At most one target is opened on top of the spaces: an invitation to a space goes before a
    // shared post, and both go before a waiting message.
    if (inviteCtrl.spaceInviteData) this.navigateToInviteSpace()
    else if (inviteCtrl.newsInviteData) this.navigateToSharedPost()
    else if (message) void this.openMessage(message)
  },

  navigateToLoadingScreen(): void {
    this.navigateToTab(AppScreens.LoadingScreen)
  },

  navigateToWelcome(): void {
    this.navigate(AppScreens.Welcome, {})
  },

  navigateToOnboarding(): void {
    if (this.model.verificationCtrl.slidesSeen) void this.navigateToVerification()
    else this.navigate(AppScreens.Slider)
  },
})
