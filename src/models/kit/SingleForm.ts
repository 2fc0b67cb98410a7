import { action, computed, makeObservable, observable } from 'mobx'
import type { Typed } from './EditDrafts'
import type { SentForm } from './SentForm'

/** A form that is sent once and stands still meanwhile, such as a letter. */
export abstract class SingleForm implements SentForm {
  abstract readonly title: string
  sending = false
  isFinished = false

  constructor() {
    makeObservable(this, {
      sending: observable,
      isFinished: observable,
      hasChanges: computed,
      setSending: action,
      finish: action,
    })
  }

  protected abstract get isWritten(): boolean

  get hasChanges(): boolean {
    return !this.isFinished && this.isWritten
  }

  /** What outlives the process. */
  abstract readonly typed: Typed

  /** An earlier run ended before it was sent. */
  abstract typeAgain(typed: Typed): void

  setSending(sending: boolean): void {
    this.sending = sending
  }

  finish(): void {
    this.isFinished = true
  }
}
