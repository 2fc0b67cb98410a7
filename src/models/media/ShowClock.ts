import { makeAutoObservable, observable } from 'mobx'

/** Why something that plays by itself stands still. */
type Hold = 'covered' | 'menu' | 'press' | 'loading' | 'reading' | 'paying'

/** Slow at both ends, as the views draw it. */
const eased = (part: number): number => (part < 0.5 ? 2 * part ** 2 : 1 - 2 * (1 - part) ** 2)

/**
 * The time of whatever shows by itself for a while and then makes room for the next. It stands while anybody
 * holds it, whatever the reason, and goes on from where it was.
 */
export class ShowClock {
  /** How far the line was filled when the present run began, from 0 to 1. */
  from = 0
  /** When that was; absent while the clock stands. */
  startedAt?: number = undefined
  isOn = false
  readonly holds = observable.set<Hold>()
  private readonly usualLength: number
  private length: number
  private readonly onEnd: () => void
  private timer?: ReturnType<typeof setTimeout> = undefined

  constructor(onEnd: () => void, length = 15_000) {
    this.onEnd = onEnd
    this.usualLength = this.length = length
    makeAutoObservable<this, 'onEnd' | 'timer'>(this, { onEnd: false, timer: false }, { autoBind: true })
  }

  get isRunning(): boolean {
    return this.startedAt !== undefined
  }

  /** How long the line takes from `from` to its end. */
  get duration(): number {
    return Math.round((1 - this.from) * this.length)
  }

  /** How far the line is filled now, from 0 to 1. No view can follow it: time is no observable. */
  filled(): number {
    if (this.startedAt === undefined) return this.from
    const passed = this.duration ? Math.min(1, (performance.now() - this.startedAt) / this.duration) : 1
    return this.from + (1 - this.from) * eased(passed)
  }

  /** From the beginning, as soon as nobody holds it. What follows something else may take less time. */
  start(length = this.usualLength): void {
    this.stop()
    this.length = length
    this.isOn = true
    this.go()
  }

  /** Nothing ends any more until the next start. */
  stop(): void {
    this.rest()
    this.from = 0
    this.isOn = false
  }

  /** The same with a full line, for whoever goes on before the time. */
  finish(): void {
    this.stop()
    this.from = 1
  }

  hold(reason: Hold, isHeld = true): void {
    if (isHeld) {
      this.holds.add(reason)
      this.rest()
    } else if (this.holds.delete(reason)) this.go()
  }

  private go(): void {
    if (!this.isOn || this.isRunning || this.holds.size) return
    this.startedAt = performance.now()
    this.timer = setTimeout(this.end, this.duration)
  }

  private rest(): void {
    clearTimeout(this.timer)
    this.from = this.filled()
    this.startedAt = undefined
  }

  private end(): void {
    this.startedAt = undefined
    this.from = 1
    this.isOn = false
    this.onEnd()
  }
}
