import { ApiError } from '../../api/ApiError'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { operations, unattended } from './operations'

/** How the user comes to belong to a space, and leaves it. */
export const spacePageMembershipOperations = operations({
  async joinSpace(space: Space): Promise<void> {
    const isDone = await this.changeMembership(space, async () => {
      const membership = await this.api.call('joinSpace', { id: space.id })
      if (membership) space.membership.setFromApi(membership)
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

  /** Also takes back a request to join. Tells whether the user has left. */
  async onLeaveSpace(space: Space): Promise<boolean> {
    const isDone = await this.changeMembership(space, async () => {
      await this.api.call('leaveSpace', { id: space.id })
      space.membership.clear()
    })
    if (isDone) {
      this.model.mySpacesList.removeById(space.id)
      unattended(this.getSpace(space.id))
      unattended(this.loadFollowed())
    }
    return isDone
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
      // Without an answer the change may have been made all the same.
      if (ApiError.isApiError(error))
        unattended(error.httpStatus ? this.loadOpenSpace(id) : this.getSpace(id))
      return false
    } finally {
      membership.setChanging(false)
    }
  },

  askToCancelRequest(space: Space): void {
    const cancel = async () => {
      if (await this.onLeaveSpace(space)) this.showSnackMessage(strings('space.request.canceled'))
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

  /** Sends what was ticked there. What the server refuses stays ticked, to be sent once more or dropped. */
  async followOrUnfollowSpace(space: Space): Promise<void> {
    const { id: spaceId, followedByViewer } = space
    // A community that the user has lost meanwhile is not listed any more, and nobody could take its tick away.
    const isListed = (id: string) => this.model.mySpacesList.ownerSpacesWithProfile.some(own => own.id === id)
    const started = followedByViewer?.list4Subscribe.filter(isListed) ?? []
    const ended = followedByViewer?.list4Unsubscribe.map(({ id }) => id).filter(isListed) ?? []
    const send = async (name: 'followSpace' | 'unFollowSpace', ids: string[]) => {
      if (!ids.length) return
      await this.api.call(name, { spaceId, ids })
      followedByViewer?.accept(ids, name === 'followSpace')
    }
    space.setLoading(true)
    const answers = await Promise.allSettled([send('followSpace', started), send('unFollowSpace', ended)])
    space.setLoading(false)
    const refused = answers.find(answer => answer.status === 'rejected')
    if (refused) {
      unattended(this.loadOpenSpace(spaceId))
      unattended(this.getAllMySpaces())
      return this.showRefusal(refused.reason)
    }
    if (started.length) this.showSnackMessageWithOk(strings('subscription.done'))
    // The posts of a private page are for its followers alone.
    unattended(space.isPublic ? this.getSpace(spaceId) : this.loadOpenSpace(spaceId))
    unattended(this.loadFollowed())
    // Their pages tell how many they follow.
    for (const id of [...started, ...ended]) unattended(this.getSpace(id))
  },
})
