import { appProvider } from '../../core/appProvider'
import { showAlert } from '../../platform/alert'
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
    const { model } = appProvider.application
    if (deviceInfo.platform !== 'android' || !model.callPermissionVisible || (await drawOverApps.isGranted()))
      return
    const answer = () => model.setCallPermissionVisible(false)
    showAlert({
      title: strings('common.permission'),
      text: strings('permission.description'),
      buttons: [
        { text: strings('common.later'), onPress: answer },
        {
          text: strings('common.request'),
          onPress() {
            answer()
            void drawOverApps.request()
          },
        },
      ],
    })
  }
}
