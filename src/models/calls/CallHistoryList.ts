import { makeAutoObservable, observable } from 'mobx'
import { flag, list, number, type Of, record, text } from '../../api/records/shape'
import type { Root } from '../../core/Root'
import type { ValueOf } from '../../utils/ValueOf'
import type { Opponent } from './opponents'

const CallHistoryEntry = record({
  uuid: text,
  name: text,
  avatar: text,
  userId: text,
  connectyUserId: number,
  isIncoming: flag,
  isMissed: flag,
  created: number,
})
export type CallHistoryEntry = Of<typeof CallHistoryEntry>

export const CallHistoryListFilter = { All: 0, Missed: 1 } as const
export type CallHistoryListFilter = ValueOf<typeof CallHistoryListFilter>

/** The calls of this phone. They never leave it. */
export class CallHistoryList {
  readonly model: Root
  readonly byId = observable.map<string, CallHistoryEntry>([], { deep: false })
  filter: CallHistoryListFilter = CallHistoryListFilter.All

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(this, { model: false }, { autoBind: true })
  }

  /** What the user wants to see, the latest first. */
  filteredData(): CallHistoryEntry[] {
    return [...this.byId.values()]
      .filter(({ isMissed }) => isMissed || this.filter === CallHistoryListFilter.All)
      .sort((one, other) => (other.created ?? 0) - (one.created ?? 0))
  }

  setFilter(filter: CallHistoryListFilter): void {
    this.filter = filter
  }

  add(entry: CallHistoryEntry): void {
    if (entry.uuid) this.byId.set(entry.uuid, entry)
  }

  addOutgoing(uuid: string, connectyUserId: number, opponent: Opponent): void {
    this.add({
      ...opponent,
      uuid,
      connectyUserId,
      isIncoming: false,
      isMissed: false,
      created: Date.now(),
    })
  }

  /** Has been missed until it is answered. Its message may have been here before it. */
  addIncoming(uuid: string, connectyUserId: number, name: string): void {
    if (!this.has(uuid))
      this.add({ uuid, connectyUserId, name, isIncoming: true, isMissed: true, created: Date.now() })
  }

  /** What is found out about the caller. An account without a name leaves the one by which they called. */
  setCaller(uuid: string, { name, avatar, userId }: Opponent): void {
    const known = this.get(uuid)
    this.change(uuid, { name: name || known?.name, avatar: avatar || known?.avatar, userId })
  }

  setAnswered(uuid: string): void {
    this.change(uuid, { isMissed: false })
  }

  /** A call that is gone by now, with the user whose it was, does not come back. */
  private change(uuid: string, values: Partial<CallHistoryEntry>): void {
    const entry = this.get(uuid)
    if (entry) this.add({ ...entry, ...values })
  }

  get(uuid: string): CallHistoryEntry | undefined {
    return this.byId.get(uuid)
  }

  has(uuid: string): boolean {
    return this.byId.has(uuid)
  }

  serialize(): CallHistoryEntry[] {
    return [...this.byId.values()]
  }

  load(saved: unknown): void {
    for (const entry of list(CallHistoryEntry)(saved) ?? []) this.add(entry)
  }

  clear(): void {
    this.byId.clear()
    this.filter = CallHistoryListFilter.All
  }
}
