/**
 * The time between two sign-outs. Whatever a user set in motion ends with it: an answer, a timer
 * or a waiting navigation of an ended epoch never comes back, so nothing of one user can reach
 * the next. Signing in ends nothing.
 */
export class Epoch {
  private count = 0
  private ending = new AbortController()
  private readonly timers = new Set<ReturnType<typeof setTimeout>>()

  /** Aborts when this epoch ends. */
  get signal(): AbortSignal {
    return this.ending.signal
  }

  end(): void {
    this.count++
    this.ending.abort()
    this.ending = new AbortController()
    for (const timer of this.timers) clearTimeout(timer)
    this.timers.clear()
  }

  /** Settles as `work` does, or never once the epoch has ended. */
  guard<T>(work: Promise<T>): Promise<T> {
    const { count } = this
    return work.finally(() => (count === this.count ? undefined : new Promise<never>(() => {})))
  }

  /** Runs later, unless the epoch ends first. The result cancels it. */
  later(run: () => void, milliseconds: number): () => void {
    const timer = setTimeout(() => {
      this.timers.delete(timer)
      run()
    }, milliseconds)
    this.timers.add(timer)
    return () => {
      clearTimeout(timer)
      this.timers.delete(timer)
    }
  }
}
