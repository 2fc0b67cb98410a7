/*
 * Restores the saved state, begins saving its changes and opens the first screens. bootstrap sets
 * up the services and hands over to an asynchronous part, which waits for the restoring before it
 * lets the navigator and the launch message trigger processAppStart. A signed-in user gets the
 * start screens from the saved profile, while the profile request runs beside them and may still
 * log the user out.
 */
import { reaction, when } from 'mobx'
import type { Api } from '../../api/Api'
import type { ModalRenderers } from '../../components/modals/ModalRenderers'
import { Logger, type Sink } from '../Logger'
import type { NavigationReference } from '../NavigationHandle'
import { type IFs, Storage } from '../Storage'
import { operations, unattended } from './operations'

const SAVE_STATE_EVERY = 500
const SAVE_LOGS_EVERY = 1000

/** The profile cannot be loaded because there is no such user any more. */
const GONE = [401, 404]

export interface BootstrapOptions {
  fs: IFs
  navigation: NavigationReference
  console?: Sink
  api: Api
  modals: ModalRenderers
}

export const startUpOperations = operations({
  bootstrap({ fs, navigation, console, api, modals }: BootstrapOptions): void {
    // Thrown before anything is replaced, so the first storage, api and logger stay in use.
    if (this.bootstrapped) throw new Error('Application.bootstrap called on already bootstrapped instance')
    this.bootstrapped = true
    this.model.pushNotificationsService.init()
    this.model.setAppController()
    this.model.appCtrl?.setNavigationRef(navigation)
    this.storage = new Storage(fs)
    this.logger = new Logger({ console })
    this.api = api
    this.modalRenderers = modals
    // Set before the asynchronous part begins, so the handler is in place for the requests of the
    // start.
    this.api.setErrorHandler(this.onApiError)
    void this.bootstrapAsync()
  },

  async bootstrapAsync(): Promise<void> {
    await this.initPersistentData()
    this.createNavigationReadyReaction()
  },

  /** Brings back what the last run left, then saves every change of it. */
  async initPersistentData(): Promise<void> {
    // Both files are read side by side, and neither is applied until both are there.
    const [state, logs] = await Promise.all([this.storage.load(), this.storage.loadLogs()])
    try {
      await this.model.load(state)
    } catch (error) {
      this.logger.error('Can not restore the saved state', error)
      await this.storage.setAside()
    }
    // Stands outside the try, so the logs come back even when the state could not be restored.
    this.model.loadLogs(logs)
    this.stopSaving()
    // A failed write is let go, as each save stores the whole serialized state and the next one
    // covers it.
    const unhandled = () => {}
    this.persistentDataSaveDisposers.push(
      reaction(
        () => this.model.serialize(),
        saved => void this.storage.store(saved).catch(unhandled),
        { fireImmediately: true, delay: SAVE_STATE_EVERY },
      ),
      reaction(
        () => this.model.serializeLogs(),
        saved => void this.storage.storeLogs(saved).catch(unhandled),
        { fireImmediately: true, delay: SAVE_LOGS_EVERY },
      ),
    )
  },

  stopSaving(): void {
    // The array is emptied while its disposers run, so initPersistentData can fill it afresh.
    for (const dispose of this.persistentDataSaveDisposers.splice(0)) dispose()
  },

  /** The first screen depends on the saved state, the navigator and the push that opened the application. */
  createNavigationReadyReaction(): void {
    this.navigationReadyDisposer = when(
      () => this.model.navigationIsReady && this.model.processedInitialMessage,
      () => this.processAppStart(),
    )
  },

  processAppStart(): void {
    if (!this.model.session.isAuthorized) {
      this.navigateToWelcome()
      return
    }
    this.navigateToLoadingScreen()
    // Does not wait for the profile request below, so a slow network does not hold up the first
    // screen.
    this.navigateToStartScreens()
    unattended(
      this.getProfile().catch(error => {
        // A 401 or 404 logs the user out. Any other failure, including one without a status, is
        // thrown on and leaves the session alone.
        if (!GONE.includes(error?.httpStatus)) throw error
        this.logout()
        this.navigateToWelcome()
      }),
    )
  },

  loadStartScreens(): void {
    unattended(this.loadInitialSpaces(this.model.spacesList))
    // The owned spaces are asked for after the first answer, and are added to the same list with
    // the role of owner. If the first request fails, the second is not sent.
    unattended(this.getMySpaces(this.model.mySpacesList).then(() => this.getSpacesByOwner()))
  },

  navigateToStartScreens(): void {
    const { profile, inviteCtrl } = this.model
    // The saved profile decides here: without verification the user is led to the sign-up, and no
    // spaces are loaded.
    if (!profile.verified) {
      this.navigateToWelcome()
      this.navigateToSignInScreen()
      this.navigateToSignUpType()
      return
    }
    this.loadStartScreens()
    this.navigateToSpaces()
    // Opened after the spaces, so that the invitation is the screen the user ends on. With both
    // kinds present, the one to a space wins.
    if (inviteCtrl.spaceInviteData) this.navigateToInviteSpace()
    else if (inviteCtrl.newsInviteData) this.navigateToSharedPost()
  },
})
