import { VersionTypesEnum } from '../../api/ServerTypes'
import { onBackPress } from '../../platform/backButton'
import { deviceInfo } from '../../platform/deviceInfo'
import { strings } from '../../translations'
import { checkUrlAndOpen } from '../../utils/links'
import { APP_ADDRESS_WITH_PLATFORM } from '../config'
import { operations, unattended } from './operations'

type Update = typeof VersionTypesEnum.Important | typeof VersionTypesEnum.Critical

export const appStateOperations = operations({
  /** Opens a picker or a question of the system. Its answer to a user who has signed out since never comes. */
  visitSystemScreen<T>(open: () => Promise<T>): Promise<T> {
    return this.epoch.guard(this.model.appCtrl?.visitSystemScreen(open) ?? open())
  },

  /** Brings everything about the signed-in user up to date. No step waits for another. */
  syncUserData(): void {
    const { appCtrl, contactsController, getStreamClient, profile } = this.model
    void this.updateFcmToken()
    void contactsController.init()
    appCtrl?.channel.joinChannel()
    getStreamClient.connect().catch(error => this.logger.error('Can not connect the request chats', error))
    unattended(this.getUserState())
    unattended(this.getSpace(profile.profileSpaceId).finally(profile.setInitialTimerValueAndStart))
    unattended(this.getUserComplaints())
    unattended(this.getSpaceJoinRequests())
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

  /** An important update is a recommendation; without a critical one the application is of no use. */
  showAppUpdateModal(type: Update): void {
    const isCritical = type === VersionTypesEnum.Critical
    const kind = isCritical ? 'required' : 'recommend'
    const dialog = this.modalRenderers.confirmRenderer(this.modal, {
      title: strings(`update.${kind}.title`),
      text: strings(`update.${kind}.description`),
      confirmText: strings('common.update'),
      confirmOnly: isCritical,
      onConfirm: () => {
        if (isCritical) this.showAppUpdateModal(type)
        checkUrlAndOpen(APP_ADDRESS_WITH_PLATFORM)
      },
    })
    let releaseBack = () => {}
    this.modal.show(dialog, { type: 'dialog', canHide: !isCritical, onHide: () => releaseBack() })
    // The last to listen is asked first, so the press never reaches the modal controller.
    if (isCritical) releaseBack = onBackPress(() => true)
  },
})
