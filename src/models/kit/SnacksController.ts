import { makeAutoObservable, observableRef } from 'mobx'
import type { ValueOf } from '../../utils/ValueOf'

/** The control behind a message. */
const SnackAdditional = { CloseIcon: 0, Ok: 1 } as const
type SnackAdditional = ValueOf<typeof SnackAdditional>

const SHOWN_FOR = 5000

/** The one short message near the screen's bottom. A new one takes the place of the old. */
export class SnacksController {
  private passing: { message: string; additional?: SnackAdditional } | undefined = undefined
  /** What lasts for as long as something is the case. A passing message only covers the latest of them. */
  private notices: readonly string[] = []
  private timeoutHandle: ReturnType<typeof setTimeout> | undefined

  constructor() {
    makeAutoObservable<this, 'passing' | 'notices' | 'timeoutHandle'>(
      this,
      { passing: observableRef, notices: observableRef, timeoutHandle: false },
      { autoBind: true },
    )
  }

  get message(): string {
    return this.passing?.message ?? this.notices.at(-1) ?? ''
  }

  get additional(): SnackAdditional | undefined {
    return this.lasts ? SnackAdditional.CloseIcon : this.passing?.additional
  }

  get visible(): boolean {
    return this.message !== ''
  }

  /** A notice, for as long as something is the case. */
  get lasts(): boolean {
    return !this.passing && this.visible
  }

  get closeIconVisible(): boolean {
    return this.additional === SnackAdditional.CloseIcon
  }

  get okVisible(): boolean {
    return this.additional === SnackAdditional.Ok
  }

  show(message: string, additional?: SnackAdditional): void {
    this.hidePassing()
    // What stands there anyway stays.
    if (!message || message === this.message) return
    this.passing = { message, additional }
    this.timeoutHandle = setTimeout(this.hidePassing, SHOWN_FOR)
  }

  /** Stays until it is hidden. Whoever is just hearing that something is paid for hears that out first. */
  showAlways(message: string): void {
    this.hide(message)
    this.notices = [...this.notices, message]
  }

  showWithCloseIcon(message: string): void {
    this.show(message, SnackAdditional.CloseIcon)
  }

  showWithOk(message: string): void {
    this.show(message, SnackAdditional.Ok)
  }

  /** With a message only that one is hidden: a notice that has ended must not take another with it. */
  hide(message = this.message): void {
    this.notices = this.notices.filter(notice => notice !== message)
    if (message === this.passing?.message) this.hidePassing()
  }

  /** Leaves a notice that lasts. */
  hidePassing(): void {
    clearTimeout(this.timeoutHandle)
    this.passing = undefined
  }
}
