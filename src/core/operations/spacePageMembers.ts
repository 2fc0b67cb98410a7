import { when } from 'mobx'
import { ApiError } from '../../api/ApiError'
import { SpaceMembershipRole, SpaceMembershipStatus, type Wire } from '../../api/ServerTypes'
import type { MembersList } from '../../models/spacePage/MembersList'
import type { SpaceMember } from '../../models/spaces/parts/SpaceMembers'
import { strings } from '../../translations'
import { loadInto } from './loadInto'
import { operations, unattended } from './operations'

const { Owner, Admin } = SpaceMembershipRole

/** After so many milliseconds a server that could not answer is asked again. */
const SETTLE_AGAIN = 10_000

/** Running a community together. */
export const spacePageMembersOperations = operations({
  async getSpaceMembers(list: MembersList): Promise<void> {
    const { spaceId } = list
    await loadInto(list, this.api.call('getSpaceMembers', { spaceId }), records => {
      list.syncFromApi(records)
      const space = this.model.spaces.get(spaceId)
      space?.setMembers(records)
      // Somebody has changed what the user may do here since the space was read.
      if (space && space.membership.role !== list.viewer?.role) unattended(this.getSpace(spaceId))
    })
  },

  updateMembership(membership: Wire.SpaceMembershipDecision, spaceId: string, id: string): Promise<void> {
    return this.api.call('updateMembership', { membership, spaceId, id })
  },

  removeMembership(spaceId: string, id: string): Promise<void> {
    return this.api.call('removeMembership', { spaceId, id })
  },

  setRole(
    spaceId: string,
    { id, userId }: { id: string; userId: string },
    role: SpaceMembershipRole,
  ): Promise<void> {
    return this.updateMembership(
      { user_id: userId, role, status: SpaceMembershipStatus.Accepted },
      spaceId,
      id,
    )
  },

  async changeMemberRole(list: MembersList, member: SpaceMember, role: SpaceMembershipRole): Promise<void> {
    const { id, user } = member
    if (!user) return
    const change = () => this.setRole(list.spaceId, { id, userId: user.id }, role)
    await this.changeMember(list, member, change, now => now?.role === role)
  },

  async removeMember(list: MembersList, member: SpaceMember): Promise<void> {
    await this.changeMember(
      list,
      member,
      () => this.removeMembership(list.spaceId, member.id),
      now => !now,
    )
  },

  /**
   * Makes an administrator of the owner, and then an owner of somebody else: the server knows one owner at a time.
   * Whatever goes wrong between the two is settled.
   */
  async passOwnershipOn(list: MembersList, heir: SpaceMember): Promise<void> {
    const { spaceId, viewer, model } = list
    if (!viewer?.user || !heir.user) return
    const former = { id: viewer.id, userId: viewer.user.id }
    const next = { id: heir.id, userId: heir.user.id }
    const { ownershipTransfer } = model
    await this.changeMember(list, heir, async () => {
      ownershipTransfer.begin({ spaceId, membershipId: former.id, userId: former.userId })
      ownershipTransfer.setUnderWay(this.epoch.signal)
      try {
        await this.setRole(spaceId, former, Admin)
        await this.setRole(spaceId, next, Owner)
        ownershipTransfer.end()
      } catch (error) {
        if (!ApiError.isApiError(error)) throw error
      } finally {
        ownershipTransfer.setUnderWay(undefined)
      }
      await this.settleOwnership(list)
    })
  },

  /** One change of each member at a time. However it ends, the user sees how things are then. */
  async changeMember(
    list: MembersList,
    member: SpaceMember,
    change: () => Promise<void>,
    isMade: (now?: SpaceMember) => boolean = () => false,
  ): Promise<void> {
    if (member.isChanging) return
    member.setChanging(true)
    try {
      await this.confirmed(
        change(),
        () => this.getSpaceMembers(list),
        () => isMade(list.get(member.id)),
      )
    } catch (error) {
      this.showRefusal(error)
    }
    unattended(this.getSpace(list.spaceId))
    // The answer about another member, who was changed meanwhile, may take the place of this one.
    const isShown = () =>
      when(
        () => !list.loading,
        () => member.setChanging(false),
      )
    unattended(this.getSpaceMembers(list).finally(isShown))
  },

  /**
   * Gives a community back to its former owner when nobody has become the next one. Without an answer it is tried
   * again, and once more whenever the application is opened. `list` shows the outcome.
   */
  async settleOwnership(list?: MembersList): Promise<void> {
    const { ownershipTransfer, profile } = this.model
    const { former, isUnderWay } = ownershipTransfer
    if (!former || isUnderWay || former.userId !== profile.id) return
    const { spaceId, membershipId: id, userId } = former
    ownershipTransfer.setUnderWay(this.epoch.signal)
    try {
      const members = await this.api.call('getSpaceMembers', { spaceId })
      const owner = members.find(({ role }) => role === Owner)
      if (!owner) await this.setRole(spaceId, { id, userId }, Owner)
      ownershipTransfer.end()
      unattended(this.getSpace(spaceId))
      if (list) unattended(this.getSpaceMembers(list))
      if (!owner || owner.id === id) this.showSnackMessageWithCloseIcon(strings('space.owner.kept'))
    } catch (error) {
      if (!ApiError.isApiError(error)) throw error
      if (ApiError.isPassing(error)) {
        this.showSnackMessageWithCloseIcon(strings('space.owner.awaited'))
        this.epoch.later(() => unattended(this.settleOwnership(list)), SETTLE_AGAIN)
      } else {
        // The community is gone, or others have decided over it.
        ownershipTransfer.end()
        this.showRefusal(error)
      }
    } finally {
      ownershipTransfer.setUnderWay(undefined)
    }
  },
})
