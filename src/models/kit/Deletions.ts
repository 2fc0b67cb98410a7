import { makeAutoObservable } from 'mobx'

/** What is being deleted, by its id. It shows as such wherever it stands, and nobody deletes it twice. */
export class Deletions {
  private readonly ids = new Set<string>()

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  has(id: string): boolean {
    return this.ids.has(id)
  }

  /** Tells whether this has deleted it. */
  async run(id: string, work: () => Promise<unknown>): Promise<boolean> {
    if (this.has(id)) return false
    this.ids.add(id)
    try {
      await work()
      return true
    } finally {
      this.end(id)
    }
  }

  clear(): void {
    this.ids.clear()
  }

  private end(id: string): void {
    this.ids.delete(id)
  }
}
