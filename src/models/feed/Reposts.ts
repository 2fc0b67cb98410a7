import { SingleCreation } from '../SingleCreation'

/** The reposts that the user has made or tried to make. */
export class Reposts {
  private readonly creations = new Map<string, SingleCreation<number>>()

  /** Recognised by the time from which on it can be there. */
  open(postId: string, spaceId: string): SingleCreation<number> {
    const key = `${postId} ${spaceId}`
    const creation = this.creations.get(key) ?? new SingleCreation()
    this.creations.set(key, creation)
    return creation
  }

  clear(): void {
    this.creations.clear()
  }
}
