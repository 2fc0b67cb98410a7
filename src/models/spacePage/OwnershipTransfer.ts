import { makeAutoObservable, observableRef } from 'mobx'
import { type Of, record, text } from '../../api/records/shape'

const FormerOwner = record({ spaceId: text, membershipId: text, userId: text })
export type FormerOwner = Required<Of<typeof FormerOwner>>

/**
 * A community that is being passed on. The device remembers its former owner until there is a new one, even if the
 * application ends in between or the user signs out.
 */
export class OwnershipTransfer {
  former?: FormerOwner = undefined
  /** Requests about it are on their way, so that nobody can tell yet how it ends. */
  isUnderWay = false

  constructor() {
    makeAutoObservable(this, { former: observableRef }, { autoBind: true })
  }

  begin(former: FormerOwner): void {
    this.former = former
  }

  setUnderWay(isUnderWay: boolean): void {
    this.isUnderWay = isUnderWay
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

  /** Whoever signs in next has nothing to do with it, and it waits for its user. */
  clear(): void {
    this.isUnderWay = false
  }
}
