import { appProvider } from '../../core/appProvider'
import { drawOverApps } from '../../platform/drawOverApps'
import { strings } from '../../translations'

/** Android lets a call come to the front only with the user's permission. */
export class CallPermissionService {
  isDrawOverlaysPermissionGranted(): Promise<boolean> {
    return drawOverApps.isGranted()
  }

  /** Asks until the user has answered once. */
  async checkAndRequestDrawOverlaysPermission(): Promise<void> {
    const { model, showConfirmModal } = appProvider.application
    if (process.env.EXPO_OS !== 'android' || !model.callPermissionVisible || (await drawOverApps.isGranted()))
      return
    const answered = () => model.setCallPermissionVisible(false)
    showConfirmModal({
      title: strings('common.permission'),
      text: strings('permission.description'),
      confirmText: strings('common.request'),
      onClose: answered,
      onConfirm: () => {
        answered()
        void drawOverApps.request()
      },
    })
  }
}
