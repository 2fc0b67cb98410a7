import { actionBound, computed, makeObservable, observable } from 'mobx'
import type { Typed } from './EditDrafts'
import { ProxyField } from './ProxyField'

/** One message, such as that with which a request begins. */
export class MessageForm {
  message = ''
  loading = false
  readonly messageField: ProxyField = new ProxyField({
    getter: () => this.message,
    setter: text => this.setMessage(text),
  })

  constructor() {
    makeObservable(this, {
      message: observable,
      loading: observable,
      hasChanges: computed,
      typed: computed,
      setMessage: actionBound,
      setLoading: actionBound,
    })
  }

  get hasChanges(): boolean {
    return this.message.trim() !== ''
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

  setLoading(loading: boolean): void {
    this.loading = loading
  }
}
