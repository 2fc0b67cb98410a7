import { makeAutoObservable, observableRef } from 'mobx'

/** One wait for the next screen. */
interface Wait {
  /** The user sees it where they have tapped. */
  readonly isShown: boolean
  isWanted(): boolean
}

/** The screen, sheet or question that the user has asked for last, while what it shows is on its way. */
export class AwaitedScreen {
  private wait: Wait | undefined = undefined

  constructor() {
    makeAutoObservable<this, 'wait'>(this, { wait: observableRef }, { autoBind: true })
  }

  /** Without a sign people would tap again. */
  get needsSign(): boolean {
    return this.wait !== undefined && !this.wait.isShown && this.wait.isWanted()
  }

  /** What it returns ends the wait and tells whether the screen is still to open. */
  begin(isWanted: () => boolean, isShown: boolean): () => boolean {
    const wait: Wait = { isShown, isWanted }
    this.wait = wait
    return () => this.end(wait)
  }

  private end(wait: Wait): boolean {
    if (this.wait !== wait) return false
    this.wait = undefined
    return wait.isWanted()
  }

  /** Nobody waits any more who has gone elsewhere. */
  followPlace(): void {
    if (this.wait && !this.wait.isWanted()) this.wait = undefined
  }
}
