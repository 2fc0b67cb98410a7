import { makeAutoObservable, observable } from 'mobx'
import type { Shape } from '../api/records/shape'
import { type SavedAttempt, SingleCreation } from './SingleCreation'

/**
 * Makes what needs no form, such as a repost, and so leaves no draft that could remember it. An attempt of which nobody
 * knows how it ended outlives the process.
 */
export class Attempts {
  private readonly creations = observable.map<string, Pick<SingleCreation<unknown>, 'serialize'>>([], {
    deep: false,
  })
  /** By an earlier run, for whoever tries the same again. */
  private readonly left = observable.map<string, SavedAttempt>([], { deep: false })

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  /** `what` names what is made, and from what. */
  open<Clue>(what: string, shape: Shape<Clue>): SingleCreation<Clue> {
    const known = this.creations.get(what) as SingleCreation<Clue> | undefined
    if (known) return known
    const creation = new SingleCreation(shape)
    creation.load(this.left.get(what))
    this.left.delete(what)
    this.creations.set(what, creation)
    return creation
  }

  serialize(): Record<string, SavedAttempt> {
    const tried = [...this.creations].flatMap(([what, creation]) => {
      const attempt = creation.serialize()
      return attempt ? [[what, attempt] as const] : []
    })
    return Object.fromEntries([...this.left, ...tried])
  }

  load(saved: unknown): void {
    if (typeof saved === 'object' && saved !== null) this.left.replace(Object.entries(saved))
  }

  clear(): void {
    this.creations.clear()
    this.left.clear()
  }
}
