import { ApiError } from '../../api/ApiError'
import { SpaceMembershipRole } from '../../api/ServerTypes'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import type { Application } from '../Application'
import { operations, unattended } from './operations'

/** Sends which of the user's spaces are to follow this one from now on, or no longer. */
const changeFollowers = async (app: Application, space: Space, follow: boolean): Promise<string[]> => {
  const { id: spaceId, followedByViewer: list } = space
  if (!list) return []
  const chosen = follow ? list.list4Subscribe : list.list4Unsubscribe.map(({ id }) => id)
  // One that the user has lost meanwhile is not listed any more, and nobody could take its tick away.
  const ids = chosen.filter(id => app.model.mySpacesList.ownerSpacesWithProfile.some(own => own.id === id))
  if (!ids.length) return []
  await app.confirmed(
    app.api.call(follow ? 'followSpace' : 'unFollowSpace', { spaceId, ids }),
    () => app.getSpace(spaceId),
    () => ids.every(id => list.isSaved(id) === follow),
  )
  list.accept(ids, follow)
  space.noteChange()
  return ids
}

/** Whoever has asked to join, too. */
const belongs = ({ isMember, isAdmin, membershipProcessing }: Space): boolean =>
  isMember || isAdmin || membershipProcessing

/** How the user comes to belong to a space, and leaves it. */
export const spacePageMembershipOperations = operations({
  async joinSpace(space: Space): Promise<void> {
    const isDone = await this.changeMembership(space, async () => {
      const membership = await this.confirmed(
        this.api.call('joinSpace', { id: space.id }),
        () => this.getSpace(space.id),
        () => belongs(space),
      )
      // The user may have been let in before this answer has come.
      if (membership && !space.isMember) space.membership.setFromApi(membership)
      else unattended(this.getSpace(space.id))
    })
    if (!isDone) return
    // An open community takes everybody at once.
    if (space.isMember) {
      unattended(this.loadOpenSpace(space.id))
      unattended(this.getAllMySpaces())
      unattended(this.loadFollowed())
    }
    this.showSnackMessage(
      strings(space.isMember ? 'space.request.notification.approved' : 'space.request.sent'),
    )
  },

  /** Also takes back a request to join. */
  async leaveSpace(space: Space): Promise<void> {
    const { id, membership } = space
    const { role } = membership
    await this.confirmed(
      this.api.call('leaveSpace', { id }),
      () => this.getSpace(id),
      () => !belongs(space),
    )
    // Others decide from now on who may join.
    if (role === SpaceMembershipRole.Admin) unattended(this.getSpaceJoinRequests())
    membership.clear()
    space.noteChange()
    this.model.mySpacesList.removeById(id)
    unattended(this.getSpace(id))
    unattended(this.loadFollowed())
  },

  /** Tells whether the user has left. */
  onLeaveSpace(space: Space): Promise<boolean> {
    return this.changeMembership(space, () => this.leaveSpace(space))
  },

  /**
   * One change at a time, however often the user taps. What the server refuses the user hears, and sees what has
   * become of the space meanwhile.
   */
  async changeMembership({ id, membership }: Space, change: () => Promise<void>): Promise<boolean> {
    if (membership.isChanging) return false
    membership.setChanging(true)
    try {
      await change()
      return true
    } catch (error) {
      this.showRefusal(error)
      if (ApiError.isRefusal(error)) unattended(this.loadOpenSpace(id))
      return false
    } finally {
      membership.setChanging(false)
    }
  },

  askToCancelRequest(space: Space): void {
    const cancel = async () => {
      let isTakenBack = false
      const isDone = await this.changeMembership(space, async () => {
        // Word of the decision may still be on its way to this phone.
        await this.getSpace(space.id)
        isTakenBack = space.membershipProcessing
        if (isTakenBack) await this.leaveSpace(space)
      })
      if (isDone && isTakenBack) this.showSnackMessage(strings('space.request.canceled'))
    }
    this.showConfirmModal({
      title: strings('common.request.cancel'),
      text: strings('space.request.cancel.description'),
      confirmText: strings('common.request.cancel'),
      buttonsInVerticalRows: true,
      // Whoever has been let in meanwhile would leave.
      holds: () => space.membershipProcessing,
      onConfirm: () => unattended(cancel()),
    })
  },

  /** Nothing of a blocked space is left to see for somebody who neither belongs to it nor follows it. */
  askToLeaveSpace(space: Space, isOnPage: boolean): void {
    const leave = async () => {
      const leavePage = this.leaverOfCurrent()
      if ((await this.onLeaveSpace(space)) && isOnPage && space.isBanned && !space.isFavorite) leavePage()
    }
    this.showConfirmModal({
      title: strings('space.leave'),
      text: strings('space.leave.description'),
      confirmText: strings('space.leave'),
      buttonsInVerticalRows: true,
      holds: () => space.isMember || space.isAdmin,
      onConfirm: () => unattended(leave()),
    })
  },

  /** Shows in whose name the user follows the space whose page is open. */
  addSpaceToFavorites(): void {
    unattended(this.getAllMySpaces())
    this.model.mySpacesList.bottomSheetRef.current?.present()
  },

  /** Resolves with those of the user's spaces that follow it from now on. */
  followSpace(space: Space): Promise<string[]> {
    return changeFollowers(this, space, true)
  },

  /** Resolves with those that do not follow it any more. */
  unfollowSpace(space: Space): Promise<string[]> {
    return changeFollowers(this, space, false)
  },

  /** Sends what was ticked there. What the server refuses stays ticked, to be sent once more or dropped. */
  async followOrUnfollowSpace(space: Space): Promise<void> {
    const { id: spaceId, followedByViewer } = space
    followedByViewer?.setChanging(true)
    const answers = await Promise.allSettled([this.followSpace(space), this.unfollowSpace(space)])
    followedByViewer?.setChanging(false)
    const refused = answers.find(answer => answer.status === 'rejected')
    if (refused) {
      unattended(this.loadOpenSpace(spaceId))
      unattended(this.getAllMySpaces())
      return this.showRefusal(refused.reason)
    }
    const [started = [], ended = []] = answers.flatMap(answer =>
      answer.status === 'fulfilled' ? [answer.value] : [],
    )
    if (started.length) this.showSnackMessageWithOk(strings('subscription.done'))
    // The posts of a private page are for its followers alone.
    unattended(space.isPublic ? this.getSpace(spaceId) : this.loadOpenSpace(spaceId))
    unattended(this.loadFollowed())
    // Their pages tell how many they follow.
    this.getSpacesLazy([...started, ...ended], true)
  },
})
