import { makeAutoObservable, observable } from 'mobx'
import { flag, list, number, type Of, record, text } from '../../api/records/shape'
import type { Root } from '../../core/Root'
import type { ValueOf } from '../../utils/ValueOf'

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
