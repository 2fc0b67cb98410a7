import { deviceInfo } from '../platform/deviceInfo'
import { drawOverApps } from '../platform/drawOverApps'
import { push } from '../platform/push'
import type { PushPayload } from '../platform/push/types'
import { appProvider } from './appProvider'
import { pushText } from './pushText'
import type { Root } from './Root'

/** Receives push messages, whatever state the application is in. */
export class PushNotificationsService {
  private readonly model: Root

  constructor(model: Root) {
    this.model = model
    // Android may start the process for one message alone, and asks for this before anything else.
    push.handleInBackground(this.onBackground)
  }

  init(): void {
    void this.readLaunchMessage()
    void this.logSettings()
    push.watch({
      onToken: () => appProvider.application.logger.log('[PushNotificationService] Device Token Received'),
      onForeground: this.onForeground,
      onOpened: payload => void this.route(payload, true),
    })
  }

  private async readLaunchMessage(): Promise<void> {
    const { logger } = appProvider.application
    let message: PushPayload | undefined
    try {
      message = await push.launchMessage()
      logger.log('Initial notification was:', message ?? 'N/A')
    } catch (error) {
      logger.error('getInitialNotification() failed', error)
    }
    this.model.processInitialAppMessage(message)
  }

  private async logSettings(): Promise<void> {
    const { logger } = appProvider.application
    try {
      for (const [name, value] of Object.entries(await push.settings())) logger.log(`${name}: ${value}`)
    } catch (error) {
      logger.error('The settings of push messages could not be read', error)
    }
  }

  /** iOS shows the message by itself. */
  private onForeground = (payload: PushPayload): void => {
    appProvider.application.logger.log(
      '[PushNotificationService] Notification received in foreground',
      payload,
    )
    if (deviceInfo.platform === 'ios' || !this.model.session.isAuthorized) return
    // What it says goes when the call does.
    if (payload.callType) void this.model.callServiceController.notices.displayCallNotification(payload)
    else void push.show({ title: pushText(payload, 'title'), body: pushText(payload, 'body'), data: payload })
  }

  /** Only a call may come to the front by itself; the system shows the other messages. */
  private onBackground = async (payload: PushPayload): Promise<void> => {
    appProvider.application.logger.log('[backgroundPushTask] notificationPayload', payload)
    if (!payload.callType) return
    // The process may have been started for this message.
    await appProvider.application.restored
    if (!this.model.session.isAuthorized) return
    if (await this.model.callPermissionService.isDrawOverlaysPermissionGranted()) {
      await drawOverApps.bringToForeground()
      await this.route(payload, false)
    } else await this.model.callServiceController.notices.displayCallNotification(payload)
  }

  private async route(payload: PushPayload, opened: boolean): Promise<void> {
    const { openMessage, restored } = appProvider.application
    await restored
    await openMessage(payload, opened)
  }
}
