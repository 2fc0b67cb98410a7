/*
 * Counts whole seconds down to an end or up from a start, on a one-second interval. Starting
 * clears whatever ran before and picks one of two tick methods: the countdown subtracts one, the
 * stopwatch recomputes from `performance.now()`. The clock text and the active flag are derived
 * from the seconds.
 */
import { makeAutoObservable } from 'mobx'

const twoDigits = (part: number): string => String(part).padStart(2, '0')

/** A countdown in seconds, or a stopwatch. */
export class TimerController {
  initialSeconds: number
  startDate?: number = undefined
  currentSeconds = 0
  readonly isStopWatch: boolean
  private intervalId?: ReturnType<typeof setInterval> = undefined
  /** Called when the countdown reaches its end; stopping, clearing or restarting it is not its end. */
  onRunOut?: () => void

  constructor(initialSeconds = 60, isStopWatch = false, onRunOut?: () => void) {
    this.initialSeconds = initialSeconds
    this.isStopWatch = isStopWatch
    this.onRunOut = onRunOut
    // The tick methods are handed to `setInterval` bare, so without `autoBind` they would lose
    // `this`.
    makeAutoObservable(this, { onRunOut: false, isStopWatch: false }, { autoBind: true })
  }

  get isTimerActive(): boolean {
    // A stopwatch that has just started still shows 0 and counts as inactive until a tick raises
    // it.
    return this.currentSeconds > 0 && this.intervalId !== undefined
  }

  get clock(): string {
    const hours = Math.trunc(this.currentSeconds / 3600)
    const minutes = Math.trunc((this.currentSeconds % 3600) / 60)
    const parts = hours > 0 ? [hours, minutes] : [minutes]
    // 3725 seconds give 1, 2 and 5, hence 01:02:05.
    return [...parts, this.currentSeconds % 60].map(twoDigits).join(':')
  }

  start(): void {
    this.clear()
    this.startDate = performance.now()
    this.currentSeconds = this.initialSeconds
    this.intervalId = setInterval(this.isStopWatch ? this.incrementClock : this.decrementClock, 1000)
  }

  stop(): void {
    clearInterval(this.intervalId)
    this.intervalId = undefined
    this.startDate = undefined
  }

  clear(): void {
    this.stop()
    this.currentSeconds = 0
  }

  /** Counts the time, not the repetitions: a phone leaves some out. */
  incrementClock(): void {
    if (this.startDate !== undefined)
      this.currentSeconds = Math.round((performance.now() - this.startDate) / 1000)
  }

  decrementClock(): void {
    if (this.currentSeconds > 1) {
      this.currentSeconds--
      return
    }
    // Clearing comes first, so a callback that starts the timer again keeps its new interval.
    this.clear()
    this.onRunOut?.()
  }

  setInitialSeconds(seconds: number): void {
    this.initialSeconds = seconds
  }
}
