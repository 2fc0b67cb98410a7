import { makeAutoObservable, observableRef } from 'mobx'
import { ApiError } from '../api/ApiError'
import { appProvider } from '../core/appProvider'

/** Milliseconds. The services tell the time in whole seconds, and date what they store by others. */
const SLACK = 2000

/** A clue where nobody knows what was there before: whatever is made now has no earlier date. */
export const fromNowOn = (): number => appProvider.application.api.now - SLACK

/**
 * Makes something on the server once, however often it is tried and whichever answer is lost. The clue of an attempt
 * tells what it has made from everything else: what was sent, what was there before, or since when it is new.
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

  /** What the last attempt has made unheard. Whoever knows how it ended does not `look`. */
  async find<Made>(look: (clue: Clue) => Promise<Made>): Promise<Made | undefined> {
    if (this.clue === undefined) return undefined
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
