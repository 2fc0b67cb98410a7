/*
 * Keeps one message as observable state, edited through a ProxyField and turned into a draft by
 * typed, from which typeAgain() fills it in again.
 */
import { actionBound, computed, makeObservable, observable } from 'mobx'
import type { Typed } from './EditDrafts'
import { ProxyField } from './ProxyField'
import { SingleForm } from './SingleForm'

/** One message, such as that with which a request begins. */
export abstract class MessageForm extends SingleForm {
  message = ''
  readonly messageField: ProxyField = new ProxyField({
    getter: () => this.message,
    setter: text => this.setMessage(text),
  })

  constructor() {
    super()
    makeObservable(this, { message: observable, typed: computed, setMessage: actionBound })
  }

  protected get isWritten(): boolean {
    return this.message.trim() !== ''
  }

  get typed(): Typed {
    // Not trimmed, unlike isWritten: a message of two spaces is kept as a draft but does not count
    // as written.
    return this.message ? [{ name: 'message', value: this.message }] : []
  }

  typeAgain(typed: Typed): void {
    for (const { value = '' } of typed) this.setMessage(value)
  }

  setMessage(text: string): void {
    this.message = text
  }
}
