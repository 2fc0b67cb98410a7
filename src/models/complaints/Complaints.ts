import { computed, makeObservable, observable } from 'mobx'
import { ComplaintResolution, type Wire } from '../../api/ServerTypes'
import { LoadedList } from '../LoadedList'
import { Complaint } from './Complaint'

/**
 * What the user reported, and what the moderators decided about the user's own content. Whatever the user
 * reported is hidden from them everywhere, whether or not the moderators agreed.
 */
export class Complaints extends LoadedList<Complaint, Wire.Complaint> {
  readonly blockedUserIds = observable.set<string>()
  readonly blockedAdIds = observable.set<string>()
  readonly blockedPostIds = observable.set<string>()
  readonly blockedSpaceIds = observable.set<string>()
  private readonly hidden = [
    this.blockedUserIds,
    this.blockedAdIds,
    this.blockedPostIds,
    this.blockedSpaceIds,
  ]

  constructor() {
    super(() => new Complaint())
    makeObservable(this, { approvedList: computed, countUnread: computed })
  }

  get approvedList(): Complaint[] {
    return this.list.filter(({ resolution }) => resolution === ComplaintResolution.Approved)
  }

  /** Decisions that the user has not opened yet. */
  get countUnread(): number {
    return this.approvedList.filter(({ isViewed }) => !isViewed).length
  }

  /** So it is for most users, and spares long lists a look at each of their rows. */
  get hidesNothing(): boolean {
    return this.hidden.every(ids => ids.size === 0)
  }

  hidesSpace({ id, userId }: { id: string; userId?: string }): boolean {
    return this.blockedSpaceIds.has(id) || Boolean(userId && this.blockedUserIds.has(userId))
  }

  addFromApi(record: Wire.Complaint): Complaint {
    const complaint = super.addFromApi(record)
    this.processComplaint(complaint)
    return complaint
  }

  private processComplaint({ isAuthor, user, ad, post, space }: Complaint): void {
    if (!isAuthor) return
    if (user) this.blockedUserIds.add(user.id)
    if (ad) this.blockedAdIds.add(ad.id)
    if (post) this.blockedPostIds.add(post.id)
    if (space) this.blockedSpaceIds.add(space.id)
  }

  clear(): void {
    super.clear()
    for (const ids of this.hidden) ids.clear()
  }
}
