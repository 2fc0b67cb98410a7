import { isInFront, watchAppState } from '../platform/appState'

/**
 * The time by which the services date what they store. While the application is in front it goes on from their last
 * answer, so that nobody notices when the device's clock is set.
 */
export class ServiceClock {
  /** How far the services' clocks are ahead of the device's, in milliseconds. */
  private ahead = 0
  /** When `performance.now()` was 0. It stands still while a phone sleeps. */
  private start = 0

  constructor() {
    this.set(this.byDevice)
    watchAppState(() => this.set(this.byDevice))
  }

  get now(): number {
    return isInFront() ? Math.round(this.start + performance.now()) : this.byDevice
  }

  private get byDevice(): number {
    // biome-ignore lint/plugin: this is the clock that everybody else goes by
    return Date.now() + this.ahead
  }

  /** A service has told the time. */
  set(time: number): void {
    // biome-ignore lint/plugin: the device's own clock is what has to be put right
    this.ahead = time - Date.now()
    this.start = time - performance.now()
  }
}
