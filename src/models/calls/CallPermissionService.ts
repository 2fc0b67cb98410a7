import { appProvider } from '../../core/appProvider'
import { deviceInfo } from '../../platform/deviceInfo'
import { drawOverApps } from '../../platform/drawOverApps'
import { strings } from '../../translations'

/** On Android a call can only come to the front with the permission to draw over other applications. */
export class CallPermissionService {
  isDrawOverlaysPermissionGranted(): Promise<boolean> {
    return drawOverApps.isGranted()
  }

  /** Asks the user once, whatever the answer. */
  async checkAndRequestDrawOverlaysPermission(): Promise<void> {
    const { model, modal, showConfirmModal } = appProvider.application
    if (deviceInfo.platform !== 'android' || !model.callPermissionVisible || (await drawOverApps.isGranted()))
      return
    const answer = () => {
      modal.hide()
      model.setCallPermissionVisible(false)
    }
    showConfirmModal({
      title: strings('common.permission'),
      text: strings('permission.description'),
      confirmOnly: true,
      buttons: [{ text: strings('common.later'), action: answer }],
      confirmText: strings('common.request'),
      onConfirm() {
        answer()
        void drawOverApps.request()
      },
    })
  }
}
