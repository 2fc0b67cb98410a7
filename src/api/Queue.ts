/** How a task takes its place among others. */
export interface Lane {
  /** It starts while fewer tasks than this run. Whoever has more room finds some left, however many wait. */
  room?: number
  /** What was asked for last starts first, since that is what people look at now. Others keep their order. */
  latestFirst?: boolean
}

interface Waiting {
  room: number
  moment: number
  start(): void
}

/** Lets a few tasks run at a time. */
export class Queue {
  private readonly atOnce: number
  private running = 0
  /** In the order in which they will start. */
  private readonly waiting: Waiting[] = []
  /** Tasks that were asked for in one go share a moment, and start in their order. */
  private moment = 0

  constructor(atOnce: number) {
    this.atOnce = atOnce
  }

  async run<T>(task: () => Promise<T>, { room = this.atOnce, latestFirst }: Lane = {}): Promise<T> {
    if (this.running < room) this.running++
    else await new Promise<void>(start => this.wait({ room, start, moment: this.moment }, latestFirst))
    try {
      return await task()
    } finally {
      this.running--
      if (this.running < (this.waiting[0]?.room ?? 0)) {
        this.running++
        this.waiting.shift()?.start()
      }
    }
  }

  private wait(task: Waiting, latestFirst = false): void {
    const { room, moment } = task
    const next = this.waiting.findIndex(
      other => other.room < room || (latestFirst && other.room === room && other.moment < moment),
    )
    this.waiting.splice(next < 0 ? this.waiting.length : next, 0, task)
    queueMicrotask(() => this.moment++)
  }
}
