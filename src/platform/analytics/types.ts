/** Product events and what is known about their user. Nothing waits for it. */
export interface AnalyticsClient {
  start(key: string): void
  track(event: string, properties?: Record<string, unknown>): void
  /** Adds to a number that the service keeps for the user. */
  add(property: string, amount: number): void
  setUserId(id: string | undefined): void
  /** Whoever uses the device from now on is somebody else to the service. */
  forgetUser(): void
}
