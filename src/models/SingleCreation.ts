import { makeAutoObservable, observableRef } from 'mobx'
import { ApiError } from '../api/ApiError'
import { appProvider } from '../core/appProvider'

/** Milliseconds. Answers tell the time in whole seconds, and each service has a clock of its own. */
const SLACK = 2000

/** A clue for where nobody knows what was there before: no service gives an earlier date to what is made now. */
export const fromNowOn = (): number => appProvider.application.api.now - SLACK

/**
 * Makes something on the server once, however often it is tried and whichever answer is lost. The clue of an attempt
 * tells its result from everything else: it is what was sent, what was there before, or when the attempt began.
 */
export class SingleCreation<Clue> {
  /** Of the last attempt, as long as nobody knows whether it has succeeded. */
  clue?: Clue = undefined

  constructor() {
    makeAutoObservable(this, { clue: observableRef })
  }

  setClue(clue?: Clue): void {
    this.clue = clue
  }

  /** What the last attempt has made unheard. `look` is asked only when nobody knows how that ended. */
  async find<Made>(look: (clue: Clue) => Promise<Made>): Promise<Made | undefined> {
    if (this.clue === undefined) return undefined
    // The next attempt begins, though it may have nothing to send.
    appProvider.application.model.snacksCtrl.hidePassing()
    const made = await look(this.clue)
    if (made) this.setClue()
    return made
  }

  async make<Made>(clue: Clue, send: () => Promise<Made>): Promise<Made> {
    this.setClue(clue)
    try {
      const made = await send()
      this.setClue()
      return made
    } catch (error) {
      if (ApiError.isRefusal(error)) this.setClue()
      throw error
    }
  }
}
