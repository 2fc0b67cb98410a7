import { makeAutoObservable } from 'mobx'
import type { ValueOf } from '../../utils/ValueOf'

/** The control behind a message. */
export const SnackAdditional = { CloseIcon: 0, Ok: 1 } as const
export type SnackAdditional = ValueOf<typeof SnackAdditional>

const SHOWN_FOR = 5000

/** The one short message near the screen's bottom. A new one takes the place of the old. */
export class SnacksController {
  additional: SnackAdditional | undefined = undefined
  message = ''
  private timeoutHandle: ReturnType<typeof setTimeout> | undefined

  constructor() {
    makeAutoObservable<this, 'timeoutHandle'>(this, { timeoutHandle: false }, { autoBind: true })
  }

  get visible(): boolean {
    return this.message !== ''
  }

  /** A notice, for as long as something is the case. */
  get lasts(): boolean {
    return this.visible && this.timeoutHandle === undefined
  }

  get closeIconVisible(): boolean {
    return this.additional === SnackAdditional.CloseIcon
  }

  get okVisible(): boolean {
    return this.additional === SnackAdditional.Ok
  }

  show(message: string): void {
    this.clearTimeout()
    this.additional = undefined
    this.message = message
    this.timeoutHandle = setTimeout(() => this.hide(), SHOWN_FOR)
  }

  /** Stays until it is hidden. */
  showAlways(message: string): void {
    this.clearTimeout()
    this.additional = SnackAdditional.CloseIcon
    this.message = message
  }

  showWithCloseIcon(message: string): void {
    this.show(message)
    this.additional = SnackAdditional.CloseIcon
  }

  showWithOk(message: string): void {
    this.show(message)
    this.additional = SnackAdditional.Ok
  }

  /** With a message only that one is hidden: a notice that has ended must not take another with it. */
  hide(message = this.message): void {
    if (message !== this.message) return
    this.clearTimeout()
    this.additional = undefined
    this.message = ''
  }

  /** Leaves a notice that lasts. */
  hidePassing(): void {
    if (!this.lasts) this.hide()
  }

  private clearTimeout(): void {
    clearTimeout(this.timeoutHandle)
    this.timeoutHandle = undefined
  }
}
