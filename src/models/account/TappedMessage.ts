import type { PushPayload } from '../../platform/push/types'

interface OpenedMessage {
  payload: PushPayload
  /** The user has not gone on from where it led them. */
  isInView(): boolean
}

/** The push message that has brought the user here. Should their access turn out to have ended, it leads them on later. */
export class TappedMessage {
  private opened: OpenedMessage | undefined = undefined
  /** For after the sign-in. */
  private waiting: PushPayload | undefined = undefined

  setOpened(payload: PushPayload, isInView: () => boolean): void {
    this.opened = { payload, isInView }
  }

  takeWaiting(): PushPayload | undefined {
    const { waiting } = this
    this.waiting = undefined
    return waiting
  }

  serialize(): PushPayload | undefined {
    return this.waiting ?? (this.opened?.isInView() ? this.opened.payload : undefined)
  }

  load(stored: unknown): void {
    this.waiting = { ...Object(stored) }
  }

  clear(): void {
    this.opened = undefined
    this.waiting = undefined
  }
}
