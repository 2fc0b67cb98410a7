/**
 * The time by which the services date what they store. It goes on from their last answer, so nobody notices when the
 * device's clock is set meanwhile.
 */
export class ServiceClock {
  /** How far the services' clocks are ahead of the device's, in milliseconds. */
  private ahead = 0
  /** What it was when the process began. */
  private start = 0

  constructor() {
    this.wake()
  }

  get now(): number {
    return Math.round(this.start + performance.now())
  }

  /** A service has told the time. */
  set(time: number): void {
    // biome-ignore lint/plugin: the device's own clock is what has to be put right
    this.ahead = time - Date.now()
    this.wake()
  }

  /** Only the device's clock knows how long a phone has slept. */
  wake(): void {
    // biome-ignore lint/plugin: this is the clock that everybody else goes by
    this.start = Date.now() + this.ahead - performance.now()
  }
}
