import { makeAutoObservable } from 'mobx'
import { appProvider } from '../../core/appProvider'
import { pushText } from '../../core/pushText'
import type { CallsListeners } from '../../platform/calls/types'
import { push } from '../../platform/push'
import type { PushPayload } from '../../platform/push/types'
import { strings } from '../../translations'
import { CallType } from '../enumerations'

type Rejection = Parameters<CallsListeners['rejected']>[1]

const tell = (text: string): void => appProvider.application.showSnackMessageWithCloseIcon(text)

/** What the user is told about calls: in passing, or by the phone while the application is not in front. */
export class CallNotices {
  private hideNotification: (() => void)[] = []

  constructor() {
    makeAutoObservable<this, 'hideNotification'>(this, { hideNotification: false }, { autoBind: true })
  }

  async displayCallNotification(payload: PushPayload): Promise<void> {
    const title = pushText(payload, 'title') || payload.handle || ''
    const body = pushText(payload, 'body') || payload.message || ''
    this.hideNotification.push(await push.show({ title, body, data: payload }))
  }

  hideCallNotifications(): void {
    for (const hide of this.hideNotification.splice(0)) hide()
  }

  showToastConnectionError(): void {
    const isOffline = appProvider.application.model.appCtrl?.isOffline
    tell(strings(isOffline ? 'common.internet_connection.error' : 'common.server.connection.error'))
  }

  showToastDoesNotHaveProfile(): void {
    tell(strings('profile.add'))
  }

  showToastActiveCallInfo(): void {
    tell(strings('call.notification'))
  }

  showToastUserDoesNotHaveCalls(): void {
    tell(strings('user.update.description'))
  }

  /** The microphone or the camera is missing, or may not be used. */
  showToastNoMedia(type: CallType): void {
    const needed = type === CallType.Video ? ['mic.info', 'camera.info'] : ['mic.info']
    tell(needed.map(key => strings(key)).join('. '))
  }

  showToastAccepted(name: string): void {
    const text = `${name} ${strings('call.accepted')}`
    tell(text)
    // It is no news any more once the call has ended.
    this.hideNotification.push(() => appProvider.application.model.snacksCtrl.hide(text))
  }

  /** Whoever has declined it on another device knows that. */
  showToastRejected(name: string, reason: Rejection): void {
    if (reason !== 'elsewhere')
      tell(`${name} ${strings(reason === 'busy' ? 'common.busy' : 'request.rejected')}`)
  }

  showToastStopped(name: string): void {
    tell(`${name} has stopped the call`)
  }

  showToastUnanswered(name: string): void {
    tell(`${name} ${strings('answer.no')}`)
  }
}
