import { action, actionBound, computed, makeObservable, observable } from 'mobx'
import type { Typed } from './EditDrafts'
import { ProxyField } from './ProxyField'

/** One message, such as that with which a request begins. */
export abstract class MessageForm {
  abstract readonly title: string
  message = ''
  sending = false
  isFinished = false
  readonly messageField: ProxyField = new ProxyField({
    getter: () => this.message,
    setter: text => this.setMessage(text),
  })

  constructor() {
    makeObservable(this, {
      message: observable,
      sending: observable,
      isFinished: observable,
      hasChanges: computed,
      typed: computed,
      setMessage: actionBound,
      setSending: action,
      finish: action,
    })
  }

  protected get isWritten(): boolean {
    return this.message.trim() !== ''
  }

  get hasChanges(): boolean {
    return !this.isFinished && this.isWritten
  }

  get typed(): Typed {
    return this.message ? [{ name: 'message', value: this.message }] : []
  }

  /** An earlier run ended before it was sent. */
  typeAgain(typed: Typed): void {
    for (const { value = '' } of typed) this.setMessage(value)
  }

  setMessage(text: string): void {
    this.message = text
  }

  setSending(sending: boolean): void {
    this.sending = sending
  }

  finish(): void {
    this.isFinished = true
  }
}
