/** Lets a few tasks run at a time; the others wait in the order in which they came. */
export class Queue {
  private readonly waiting: (() => void)[] = []
  private free: number

  constructor(atOnce: number) {
    this.free = atOnce
  }

  async run<T>(task: () => Promise<T>): Promise<T> {
    if (this.free) this.free--
    else await new Promise<void>(start => this.waiting.push(start))
    try {
      return await task()
    } finally {
      const next = this.waiting.shift()
      if (next) next()
      else this.free++
    }
  }
}
