/*
 * Holds the text being typed and a loading flag as observable state, and offers the text through
 * `messageField`, whose setter goes through the `setMessage` action.
 */
import { actionBound, computed, makeObservable, observable } from 'mobx'
import { ProxyField } from '../kit/ProxyField'

/** The message with which a request begins. */
export class MessageForm {
  message = ''
  loading = false
  readonly messageField = new ProxyField({
    getter: () => this.message,
    setter: text => this.setMessage(text),
  })

  constructor() {
    makeObservable(this, {
      message: observable,
      loading: observable,
      hasChanges: computed,
      setMessage: actionBound,
      setLoading: actionBound,
    })
  }

  get hasChanges(): boolean {
    // Text of nothing but spaces or line breaks counts as no change.
    return this.message.trim() !== ''
  }

  setMessage(text: string): void {
    this.message = text
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }
}
