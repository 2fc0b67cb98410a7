import { makeAutoObservable, observable } from 'mobx'
import { ComplaintResolution, type Wire } from '../../api/ServerTypes'

/** What the user reported, and what the moderators decided about the user's own content. */
export class Complaints {
  readonly byId = observable.map<string, Wire.Complaint>([], { deep: false })

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  /** Decisions that the user has not opened yet. */
  get countUnread(): number {
    return [...this.byId.values()].filter(
      ({ resolution, is_viewed }) => resolution === ComplaintResolution.Approved && !is_viewed,
    ).length
  }

  addFromApi(complaint: Wire.Complaint): void {
    this.byId.set(complaint.id, complaint)
  }

  clear(): void {
    this.byId.clear()
  }
}
