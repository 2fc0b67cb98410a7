import { makeAutoObservable, observableRef } from 'mobx'
import { ApiError } from '../api/ApiError'
import { anything, number, type Of, record, type Shape } from '../api/records/shape'
import { appProvider } from '../core/appProvider'
import { currentTime } from '../utils/currentTime'
import { decodeDate } from './decodeDate'

/** Milliseconds. Answers tell the time in whole seconds, and each service has a clock of its own. */
const SLACK = 2000
/** Milliseconds that a request may be on its way after its line has broken or the application has ended. */
const LONGEST_WAY = 15_000
/** Milliseconds that the client waits for an answer. Whoever ends the application may have waited as long. */
const PATIENCE = 60_000
/** Milliseconds between two looks for what is still to arrive. */
const PAUSE = 2500

const Attempt = record({ clue: anything, arrivesUntil: number })
export type SavedAttempt = Of<typeof Attempt>

/** Finds what an attempt has made, by its clue. */
type Look<Clue, Found> = (clue: Clue) => Promise<Found | undefined>

/** In place of a look, for what does no harm when it arrives twice: nobody waits before it is sent again. */
export const mayArriveTwice = async (): Promise<undefined> => undefined

/** A clue for where nobody knows what was there before: no service gives an earlier date to what is made now. */
export const fromNowOn = (): number => appProvider.application.api.now - SLACK

/**
 * Makes something on the server once, however often it is tried, whichever answer is lost and whenever the application
 * ends. The clue of an attempt tells its result from everything else: it is what was sent, what was there before, or
 * when the attempt began. Whoever saves what is to be sent saves this with it.
 */
export class SingleCreation<Clue> {
  /** Of the last attempt, as long as nobody knows whether it has succeeded. */
  clue?: Clue = undefined
  /** Of an attempt whose end nobody has seen. */
  private arrivesUntil = 0
  /** What is on its way. */
  private making?: Promise<unknown> = undefined
  private readonly shape: Shape<Clue>

  constructor(shape: Shape<Clue>) {
    this.shape = shape
    makeAutoObservable<this, 'making' | 'shape'>(
      this,
      { clue: observableRef, making: false, shape: false, mayArrive: false, mayHaveMade: false },
      { autoBind: true },
    )
  }

  /** The last attempt may still be on its way. */
  mayArrive(): boolean {
    return this.clue !== undefined && currentTime() < this.arrivesUntil
  }

  /** What is dated later than the last attempt can have arrived is by somebody else. */
  mayHaveMade(date?: string): boolean {
    return decodeDate(date) <= this.arrivesUntil + 2 * SLACK
  }

  /** For the draft of what is made. */
  serialize(): SavedAttempt | undefined {
    const { clue, arrivesUntil } = this
    return clue === undefined ? undefined : { clue, arrivesUntil }
  }

  load(saved: unknown): void {
    const { clue, arrivesUntil = 0 } = Attempt(saved) ?? {}
    // The device's clock may have been set since.
    this.setClue(this.shape(clue), Math.min(arrivesUntil, currentTime() + LONGEST_WAY))
  }

  setClue(clue?: Clue, arrivesUntil = currentTime() + LONGEST_WAY): void {
    this.clue = clue
    this.arrivesUntil = arrivesUntil
  }

  /** Hands the last attempt over to whoever takes away what it has made, or is still to make. */
  abandon(): SavedAttempt | undefined {
    const { clue } = this
    this.setClue()
    return clue === undefined ? undefined : { clue, arrivesUntil: currentTime() + LONGEST_WAY }
  }

  /**
   * What the last attempt has made unheard. `look` is asked only when nobody knows how that ended, and more than once
   * when it may still be on its way.
   */
  async find<Found>(look: Look<Clue, Found>): Promise<Found | undefined> {
    const { clue } = this
    if (clue === undefined) return undefined
    // The next attempt begins, though it may have nothing to send.
    appProvider.application.model.snacksCtrl.hidePassing()
    let made = await look(clue)
    while (!made && look !== mayArriveTwice && this.mayArrive()) {
      await new Promise<void>(resolve => appProvider.application.epoch.later(resolve, PAUSE))
      made = await look(clue)
    }
    if (made) this.setClue()
    return made
  }

  /**
   * Resolves with what the last attempt has made unheard, or else with what `send` makes. Without an answer it looks at
   * once, so that nobody has to try again because an answer got lost. The attempt is written down before it begins, so
   * that not even the end of the application makes it forgotten. Whoever asks again meanwhile gets the same.
   */
  make<Sent, Found>(
    look: Look<Clue, Found>,
    clueOf: () => Clue | Promise<Clue>,
    send: () => Promise<Sent>,
  ): Promise<Sent | NonNullable<Found>> {
    this.making ??= this.tryOnce(look, clueOf, send).finally(() => {
      this.making = undefined
    })
    return this.making as Promise<Sent | NonNullable<Found>>
  }

  private async tryOnce<Sent, Found>(
    look: Look<Clue, Found>,
    clueOf: () => Clue | Promise<Clue>,
    send: () => Promise<Sent>,
  ): Promise<Sent | NonNullable<Found>> {
    const earlier = await this.find(look)
    if (earlier) return earlier
    const clue = await clueOf()
    const { epoch, model, saveState } = appProvider.application
    const isDisconnected = model.appCtrl?.isDisconnected
    this.setClue(clue, currentTime() + PATIENCE + LONGEST_WAY)
    await epoch.guard(saveState())
    try {
      const made = await send()
      this.setClue()
      return made
    } catch (error) {
      const isRefused = ApiError.isRefusal(error)
      // A line breaks also while the server is still at work, unless nothing has left the device.
      const isOver = isDisconnected || ApiError.isAnswer(error)
      this.setClue(isRefused ? undefined : clue, isOver ? currentTime() - SLACK : undefined)
      const made = !isRefused && (await look(clue))
      if (!made) throw error
      this.setClue()
      return made
    }
  }
}
