import { makeAutoObservable, observableRef } from 'mobx'
import { type Of, record, text } from '../../api/records/shape'

const FormerOwner = record({ spaceId: text, membershipId: text, userId: text })
type FormerOwner = Required<Of<typeof FormerOwner>>

/**
 * A community that is being passed on. The device remembers its former owner until there is a new one, even if the
 * application ends in between. When the user signs out, it waits for them.
 */
export class OwnershipTransfer {
  former?: FormerOwner = undefined
  /** Aborts when its user signs out, and nobody waits for its answers any more. */
  private work?: AbortSignal = undefined

  constructor() {
    makeAutoObservable<this, 'work'>(
      this,
      { former: observableRef, work: false, isUnderWay: false },
      { autoBind: true },
    )
  }

  /** Requests about it are on their way, so that nobody can tell yet how it ends. */
  get isUnderWay(): boolean {
    return this.work !== undefined && !this.work.aborted
  }

  begin(former: FormerOwner): void {
    this.former = former
  }

  setUnderWay(work?: AbortSignal): void {
    this.work = work
  }

  end(): void {
    this.former = undefined
  }

  serialize(): FormerOwner | undefined {
    return this.former
  }

  load(saved: unknown): void {
    const { spaceId, membershipId, userId } = FormerOwner(saved) ?? {}
    if (spaceId && membershipId && userId) this.former = { spaceId, membershipId, userId }
  }
}
