import { makeAutoObservable } from 'mobx'

const END = /\/payment\/robokassa\/(success|fail)(\/|$)/

/** The page where a package is paid for. Its address alone tells how it ends. */
export class Checkout {
  readonly address: string
  /** The least that the user has once it is paid; out of reach while nobody knows how many points they had. */
  readonly paidBalance: number
  hasEnded = false
  /** All has been done that follows from the end: nothing is left to see. */
  isOver = false

  constructor(address: string, paidBalance = Number.POSITIVE_INFINITY) {
    this.address = address
    this.paidBalance = paidBalance
    makeAutoObservable(this, { address: false, paidBalance: false }, { autoBind: true })
  }

  /** What is typed on the page stays unseen, so it counts as unsaved until the end. */
  get hasChanges(): boolean {
    return !this.isOver
  }

  /** How the checkout has ended, the first time that an address tells it. Pages are reported more than once. */
  endAt(address: string): 'success' | 'fail' | undefined {
    // What follows the path may name an end that is still to come.
    const end = URL.canParse(address) ? END.exec(new URL(address).pathname)?.[1] : undefined
    if (!end || this.hasEnded) return undefined
    this.hasEnded = true
    return end === 'success' ? 'success' : 'fail'
  }

  setOver(): void {
    this.isOver = true
  }
}
