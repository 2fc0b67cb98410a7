import { makeAutoObservable, reaction, when } from 'mobx'
import { watchAppState } from '../platform/appState'
import type { AppStateStatus } from '../platform/appState/types'
import { onBackPress } from '../platform/backButton'
import { setBadge } from '../platform/badge'
import { watchConnectivity } from '../platform/connectivity'
import type { Connectivity } from '../platform/connectivity/types'
import { watchKeyboard } from '../platform/keyboard'
import { strings } from '../translations'
import Analytics from './Analytics'
import { AppScreens } from './AppScreens'
import { appProvider } from './appProvider'
import { Channel } from './Channel'
import { ofDevice } from './failures'
import type { NavigationHandle, NavigationReference } from './NavigationHandle'
import { unattended } from './operations/operations'
import type { Root } from './Root'
import { StartAnimationController } from './StartAnimationController'

interface Insets {
  top: number
  right: number
  bottom: number
  left: number
}

const DEFAULT_SAFEAREA_INSETS: Insets = { top: 0, right: 0, bottom: 0, left: 0 }

/** Lives as long as the process and watches the world around the screens. */
export class AppController {
  safeAreaInsets = DEFAULT_SAFEAREA_INSETS
  keyboardVisible = false
  keyboardHeight = 0
  appStateStatus: AppStateStatus = 'active'
  /**
   * Whether leaving the application closes its connections and coming back brings everything up to date.
   * Switched off for a short trip to one of the system's own screens, and on again by the return.
   */
  handleInactiveState = true
  /** The network was lost and is not back yet. */
  isOffline = false
  /** The device is in no network at all, and nothing leaves it. Otherwise it may reach our services, whatever it says. */
  isDisconnected = false
  readonly startAnimationCtrl = new StartAnimationController()
  readonly channel: Channel
  navigationRef: NavigationReference = { current: null }
  private readonly model: Root
  private readonly disposers: (() => void)[]

  constructor(model: Root) {
    this.model = model
    this.channel = new Channel(model)
    makeAutoObservable<this, 'model' | 'disposers'>(
      this,
      {
        model: false,
        channel: false,
        disposers: false,
        // The navigator is no observable, so nothing may remember what it said.
        navigationRef: false,
        navigation: false,
        currentRoute: false,
        currentScreen: false,
      },
      { autoBind: true },
    )
    this.disposers = [
      onBackPress(this.onBack),
      watchAppState(this.onAppState),
      reaction(() => this.badgeCount, this.showBadge, { fireImmediately: true }),
      // A profile may outlast its tokens, on a phone restored from a backup.
      reaction(
        () => model.session.isAuthorized && model.profile.id,
        id => id && appProvider.application.syncUserData(),
      ),
      reaction(
        () => model.profile.space !== undefined,
        () => void model.geoPosition.checkLocationProvider(),
      ),
      reaction(
        () => model.session.isAuthorized,
        isAuthorized => isAuthorized && model.connectyCubeAuthController.connect(),
      ),
      watchKeyboard({ onShow: this.setKeyboardHeight, onHide: () => this.setKeyboardHeight(0) }),
      watchConnectivity(this.onConnectivity),
    ]
  }

  get navigation(): NavigationHandle | null {
    return this.navigationRef.current
  }

  get currentRoute() {
    return this.navigation?.isReady() ? this.navigation.getCurrentRoute() : undefined
  }

  get currentScreen(): string | undefined {
    return this.currentRoute?.name
  }

  get unreadBrandRequestsChats(): number {
    return this.model.getStreamClient.unreadBrandRequestsChannelsCount
  }

  get profileMenuBadgeCount(): number {
    const { complaints, getStreamClient } = this.model
    return complaints.countUnread + getStreamClient.unreadBrandRequestsChannelsCount
  }

  get businessMenuBadgeCount(): number {
    return this.model.spaceJoinRequests.count + this.model.getStreamClient.unreadAdminChannelsCount
  }

  get badgeCount(): number {
    return this.profileMenuBadgeCount + this.businessMenuBadgeCount
  }

  get isAppInActiveStatus(): boolean {
    return this.appStateStatus === 'active'
  }

  setNavigationRef(reference: NavigationReference): void {
    this.navigationRef = reference
  }

  setInsets(insets: Insets): void {
    this.safeAreaInsets = insets
  }

  setHandleInactiveState(handle: boolean): void {
    this.handleInactiveState = handle
  }

  /** A question, a picker or the camera of the system: going there is not leaving the application. */
  async visitSystemScreen<T>(visit: () => Promise<T>): Promise<T> {
    this.setHandleInactiveState(false)
    try {
      return await visit()
    } finally {
      // The answer may be here before the application is back in front.
      await when(() => this.isAppInActiveStatus)
      this.setHandleInactiveState(true)
    }
  }

  setAppStateStatus(status: AppStateStatus): void {
    this.appStateStatus = status
  }

  /**
   * A phone's navigator does this by itself, a browser's leaves it to us. The first to listen is asked last:
   * by then no modal and no screen wants the press.
   */
  private onBack(): boolean {
    const canGoBack = this.navigation?.canGoBack() ?? false
    if (canGoBack) this.navigation?.goBack()
    return canGoBack
  }

  private setKeyboardHeight(height: number): void {
    this.keyboardHeight = height
    this.keyboardVisible = height > 0
  }

  private async showBadge(count: number): Promise<void> {
    const shown = await setBadge(count).catch(ofDevice('The badge', false))
    if (shown) appProvider.application.logger.info(`Set badge for app ${count}`)
  }

  private onAppState(next: AppStateStatus): void {
    const app = appProvider.application
    app.logger.log(`App State current:${this.appStateStatus} new: ${next}`)
    if (next === this.appStateStatus) return
    this.setAppStateStatus(next)
    if (next === 'active') {
      this.processActiveAppState()
      app.checkAppUpdates()
    } else if (this.handleInactiveState) this.closeActiveSockets()
  }

  processActiveAppState(): void {
    const { geoPosition, callPermissionService, session, profile } = this.model
    void geoPosition.checkLocationPermission(this.disableVisibleInMap)
    void geoPosition.checkLocationProvider()
    void callPermissionService.checkAndRequestDrawOverlaysPermission()
    if (session.isAuthorized && this.handleInactiveState) {
      appProvider.application.syncUserData()
      unattended(appProvider.application.loadRoles())
      Analytics.setUserId(profile.phone)
      Analytics.logOpen()
    }
    this.handleInactiveState = true
  }

  closeActiveSockets(): void {
    this.channel.disconnect()
    this.model.newsScreenCtrl.stopAllMedia()
    this.model.getStreamClient.disconnect()
  }

  private onConnectivity({ type, reachable }: Connectivity): void {
    const app = appProvider.application
    const notice = strings('common.internet_connection.error')
    this.isDisconnected = type === 'none'
    if (!reachable) {
      this.model.snacksCtrl.showAlways(notice)
      this.isOffline ||= reachable === false
      return
    }
    if (type === 'none') return
    this.model.snacksCtrl.hide(notice)
    app.missedReads.repeat()
    unattended(this.model.geoPosition.updateUserPosition())
    if (!this.isOffline) return
    this.isOffline = false
    // Without a network the services could neither forget the last user nor learn of this one.
    void app.updateFcmToken()
    const { profile, session } = this.model
    const hasStarted = session.isAuthorized && profile.isValid
    if (!hasStarted || this.currentScreen !== AppScreens.LoadingScreen) return
    app.navigateToSpaces()
    unattended(app.loadInitialSpaces(this.model.spacesList))
  }

  /** For a user whose position cannot be known any more. */
  disableVisibleInMap(): void {
    if (this.model.profile.isVisibleInMap)
      void appProvider.application.changeVisibility({ enabled: false, enabledUntil: '' })
  }

  destroy(): void {
    for (const dispose of this.disposers.splice(0)) dispose()
    this.channel.disconnect()
  }
}
