import { makeAutoObservable } from 'mobx'
import type { Root } from '../../core/Root'
import { push } from '../../platform/push'
import type { PushPayload } from '../../platform/push/types'

export class CallServiceController {
  readonly model: Root

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(this, { model: false }, { autoBind: true })
  }

  init(): void {}

  /** Somebody calls, and the call itself is still on its way. */
  onDummyCallListener(_call: { ID: string; initiatorID: number }): void {}

  displayCallNotification({ handle = '', message = '', ...data }: PushPayload): Promise<void> {
    return push.show({ title: handle, body: message, data })
  }
}
