/**
 * The time between two sign-outs. Whatever a user set in motion ends with it: an answer, a timer
 * or a waiting navigation of an ended epoch never comes back, so nothing of one user can reach
 * the next. Signing in ends nothing.
 */
export class Epoch {
  private count = 0
  private readonly timers = new Set<ReturnType<typeof setTimeout>>()

  end(): void {
    this.count++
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
