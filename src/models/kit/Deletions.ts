import { makeAutoObservable } from 'mobx'

/** What is being deleted, by its kind and id. It shows as such wherever it stands, and nobody deletes it twice. */
export class Deletions {
  private readonly running = new Set<string>()

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  has(what: string): boolean {
    return this.running.has(what)
  }

  /** Tells whether this has deleted it. Where `work` resolves with `false`, it has not. */
  async run(what: string, work: () => Promise<unknown>): Promise<boolean> {
    if (this.has(what)) return false
    this.running.add(what)
    try {
      return (await work()) !== false
    } finally {
      this.end(what)
    }
  }

  clear(): void {
    this.running.clear()
  }

  private end(what: string): void {
    this.running.delete(what)
  }
}
