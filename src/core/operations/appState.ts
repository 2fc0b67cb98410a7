import { ApiError } from '../../api/ApiError'
import { VersionTypesEnum } from '../../api/ServerTypes'
import { deviceInfo } from '../../platform/deviceInfo'
import { operations, unattended } from './operations'

const NEXT_TRY = 5000

let cancelNextTry = () => {}

export const appStateOperations = operations({
  /** Opens a picker or a question of the system. Its answer to a user who has signed out since never comes. */
  visitSystemScreen<T>(open: () => Promise<T>): Promise<T> {
    return this.epoch.guard(this.model.appCtrl?.visitSystemScreen(open) ?? open())
  },

  /** Brings everything about the signed-in user up to date. No step waits for another. */
  syncUserData(): void {
    const { appCtrl, connectyCubeAuthController, geoPosition, getStreamClient } = this.model
    this.resumeBegun()
    void this.updateFcmToken()
    unattended(this.getUserContacts())
    appCtrl?.channel.joinChannel()
    void connectyCubeAuthController.connect()
    getStreamClient.connect().catch(error => this.logger.error('Can not connect the request chats', error))
    unattended(this.getUserState())
    void this.loadOwnSpace()
    unattended(geoPosition.updateUserPosition())
    unattended(this.getUserComplaints())
    unattended(this.getSpaceJoinRequests())
    unattended(this.settleOwnership())
    this.settleWithdrawals()
    void this.recognisePosts()
  },

  /** Whether the user is seen on the map, and more, hangs on this: as long as it is missing it is asked for again. */
  async loadOwnSpace(): Promise<void> {
    const { profile } = this.model
    cancelNextTry()
    try {
      await this.getSpace(profile.profileSpaceId)
    } catch (error) {
      if (!ApiError.isApiError(error)) throw error
      const isMissing = !profile.space || profile.isVisibilityOpen
      if (isMissing && ApiError.isPassing(error))
        cancelNextTry = this.epoch.later(this.loadOwnSpace, NEXT_TRY)
    }
    profile.setInitialTimerValueAndStart()
  },

  checkAppUpdates(): void {
    const { version, buildNumber, platform } = deviceInfo
    const check = this.api.call('checkUpdates', { version: `${version}.${buildNumber}`, platform })
    unattended(
      check.then(({ update_available, detail }) => {
        const type = detail?.type
        if (update_available && (type === VersionTypesEnum.Important || type === VersionTypesEnum.Critical))
          this.showAppUpdateModal(type)
      }),
    )
  },

  /**
   * Without a critical update the application is of no use: its sheet stays where it is. Any other is offered at the
   * next return rather than in place of what the user has open.
   */
  showAppUpdateModal(updateType: VersionTypesEnum): void {
    const canHide = updateType !== VersionTypesEnum.Critical
    if (this.modal.isVisible && (canHide || !this.modal.canHideLastEntry)) return
    const sheet = this.modalRenderers.updateApp(this.modal, updateType)
    this.modal.show(sheet, { canHide, isForEveryScreen: true })
  },
})
