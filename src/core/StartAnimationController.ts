/*
 * Holds `playing` true until `stop`, which `start` schedules 3000 ms ahead; `autoBind` lets the
 * timer call it alone.
 */
import { makeAutoObservable } from 'mobx'

/** Milliseconds. */
export const START_ANIMATION = 3000

export class StartAnimationController {
  playing = true

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  start(): void {
    setTimeout(this.stop, START_ANIMATION)
  }

  stop(): void {
    this.playing = false
  }
}
