import { makeAutoObservable, observable } from 'mobx'
import { flag, list, number, type Of, record, text } from '../../api/records/shape'
import type { Root } from '../../core/Root'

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

/** The calls of this phone. They never leave it. */
export class CallHistoryList {
  readonly model: Root
  readonly byId = observable.map<string, CallHistoryEntry>([], { deep: false })

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(this, { model: false }, { autoBind: true })
  }

  serialize(): CallHistoryEntry[] {
    return [...this.byId.values()]
  }

  load(saved: unknown): void {
    for (const entry of list(CallHistoryEntry)(saved) ?? []) if (entry.uuid) this.byId.set(entry.uuid, entry)
  }

  clear(): void {
    this.byId.clear()
  }
}
