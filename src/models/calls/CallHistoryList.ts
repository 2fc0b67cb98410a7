import { makeAutoObservable, observable } from 'mobx'
import { flag, list, number, type Of, record, text } from '../../api/records/shape'
import type { Root } from '../../core/Root'
import { currentTime } from '../../utils/currentTime'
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
      created: currentTime(),
    })
  }

  /** Has been missed until it is answered. Once more is known of the caller, it comes again. */
  addIncoming(uuid: string, connectyUserId: number, caller: Opponent): void {
    const { isMissed = true, created = currentTime() } = this.get(uuid) ?? {}
    this.add({ ...caller, uuid, connectyUserId, isIncoming: true, isMissed, created })
  }

  setAnswered(uuid: string): void {
    const entry = this.get(uuid)
    if (entry) this.add({ ...entry, isMissed: false })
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
