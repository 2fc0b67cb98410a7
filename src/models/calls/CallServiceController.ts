import { makeAutoObservable } from 'mobx'
import { appProvider } from '../../core/appProvider'
import type { Root } from '../../core/Root'
import { push } from '../../platform/push'
import type { PushPayload } from '../../platform/push/types'
import { strings } from '../../translations'
import { CallType } from '../enumerations'

export class CallServiceController {
  readonly model: Root
  isActiveCall = false
  /** A call is being placed. */
  callIsProcessing = false
  /** Whom the user wants to call is being looked for. */
  isLoading = false
  callType: CallType = CallType.Audio

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(this, { model: false }, { autoBind: true })
  }

  /** Nothing of a call stands between the screens and the status bar. */
  get disableSafeArea(): boolean {
    return !this.isActiveCall && !this.callIsProcessing
  }

  init(): void {}

  setIsLoading(isLoading: boolean): void {
    this.isLoading = isLoading
  }

  setCallType(callType: CallType): void {
    this.callType = callType
  }

  startCall(_userId: string, _connectyUserId: number, callType: CallType): void {
    this.callType = callType
  }

  /** Somebody calls, and the call itself is still on its way. */
  onDummyCallListener(_call: { ID: string; initiatorID: number }): void {}

  showToastConnectionError(): void {
    this.tell('common.internet_connection.error')
  }

  showToastDoesNotHaveProfile(): void {
    this.tell('profile.add')
  }

  showToastActiveCallInfo(): void {
    this.tell('call.notification')
  }

  showToastUserDoesNotHaveCalls(): void {
    this.tell('user.update.description')
  }

  private tell(key: string): void {
    appProvider.application.showSnackMessageWithCloseIcon(strings(key))
  }

  displayCallNotification({ handle = '', message = '', ...data }: PushPayload): Promise<void> {
    return push.show({ title: handle, body: message, data })
  }

  clear(): void {
    this.isActiveCall = false
    this.callIsProcessing = false
    this.isLoading = false
  }
}
