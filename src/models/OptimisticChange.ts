import { makeAutoObservable, observableRef } from 'mobx'
import { ApiError } from '../api/ApiError'
import { isUnknown, noteChange } from '../core/lateAnswers'

interface Choice<Value> {
  readonly value: Value
}

/**
 * A value that changes on the screen at once and on the server a little later. The last choice counts: it is sent when
 * the one before has its answer, so none can overtake it. After a refusal the value is what the server agreed to last.
 * Without an answer only the server knows, and the choice stays open until `hear` tells that it has been asked.
 */
export class OptimisticChange<Value> {
  /** What was chosen last, until it is known what has become of it. */
  private choice?: Choice<Value> = undefined
  /** Nobody knows whether the server has taken the last choice. */
  isOpen = false
  /** The server's answer to an older question does not know it. */
  private lastStep = 0
  private readonly read: () => Value
  private readonly write: (value: Value) => void
  /** What the server agreed to last. */
  agreed: Value
  private sending?: Promise<unknown>

  constructor(read: () => Value, write: (value: Value) => void) {
    this.read = read
    this.write = write
    this.agreed = read()
    makeAutoObservable<this, 'choice' | 'lastStep' | 'read' | 'write' | 'sending'>(this, {
      choice: observableRef,
      lastStep: false,
      read: false,
      write: false,
      agreed: false,
      sending: false,
    })
  }

  get isWaiting(): boolean {
    return this.choice !== undefined
  }

  /** Fails when the change does, unless another has taken its place. */
  async make(value: Value, send: () => Promise<unknown>): Promise<void> {
    const choice = { value }
    if (!this.choice) this.agreed = this.read()
    this.step(choice)
    this.write(value)
    const attempt = () => this.send(choice, send)
    const turn = this.sending?.then(attempt) ?? attempt()
    const settled = Promise.allSettled([turn])
    this.sending = settled
    try {
      await turn
    } finally {
      if (this.sending === settled) this.sending = undefined
    }
  }

  private async send(choice: Choice<Value>, send: () => Promise<unknown>): Promise<void> {
    if (this.choice !== choice) return
    try {
      await send()
      this.agreed = choice.value
      if (this.choice === choice) this.step()
    } catch (error) {
      if (this.choice !== choice) return
      const isRefused = ApiError.isRefusal(error)
      this.step(isRefused ? undefined : choice, !isRefused)
      if (isRefused) this.write(this.agreed)
      throw error
    }
  }

  private step(choice?: Choice<Value>, isOpen = false): void {
    this.choice = choice
    this.isOpen = isOpen
    this.lastStep = noteChange()
  }

  /** The value is as the server has just said it is. What the server did not know then outdoes that. */
  hear(): void {
    const isOlder = isUnknown(this.lastStep)
    if (this.isOpen && !isOlder) this.step()
    else if (this.choice) this.write(this.choice.value)
    else if (isOlder) this.write(this.agreed)
  }
}
