import { computed, makeObservable, override } from 'mobx'
import { SpaceMembershipRole, SpaceMembershipStatus, type Wire } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'
import { personName } from '../../utils/fullName'
import { anyHolds, SearchableList } from '../SearchableList'
import { SpaceMember } from '../spaces/parts/SpaceMembers'

/** The owner counts too. */
const MOST_ADMINISTRATORS = 3

const isRuling = ({ role }: SpaceMember): boolean =>
  role === SpaceMembershipRole.Owner || role === SpaceMembershipRole.Admin

/** Who belongs to a community, for those who run it. */
export class MembersList extends SearchableList<SpaceMember, Wire.SpaceMembership> {
  readonly model: Root
  readonly spaceId: string

  constructor(model: Root, spaceId: string) {
    super(() => new SpaceMember())
    this.model = model
    this.spaceId = spaceId
    makeObservable(this, {
      list: override,
      administrators: computed,
      users: computed,
    })
  }

  /** Whoever still waits to join is no member. */
  get list(): SpaceMember[] {
    return super.list.filter(({ status }) => status === SpaceMembershipStatus.Accepted)
  }

  protected matches({ user }: SpaceMember, text: string): boolean {
    return anyHolds([personName(user)], text)
  }

  /** The owner stands before the others. */
  get administrators(): SpaceMember[] {
    const found = this.listFiltered
    return [
      ...found.filter(({ role }) => role === SpaceMembershipRole.Owner),
      ...found.filter(({ role }) => role === SpaceMembershipRole.Admin),
    ]
  }

  get users(): SpaceMember[] {
    return this.listFiltered.filter(({ role }) => role === SpaceMembershipRole.Member)
  }

  /** The signed-in user, whose role may have changed since the screen was opened. */
  get viewer(): SpaceMember | undefined {
    return this.list.find(({ user }) => user !== undefined && user.id === this.model.profile.id)
  }

  /** Whoever is being changed may become one. */
  get canAddAdmin(): boolean {
    const ruling = this.list.filter(member => isRuling(member) || member.isChanging)
    return ruling.length < MOST_ADMINISTRATORS
  }
}
