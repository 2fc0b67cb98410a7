import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { operations, unattended } from './operations'

/** How the user comes to belong to a space, and leaves it. */
export const spacePageMembershipOperations = operations({
  async joinSpace(space: Space): Promise<void> {
    try {
      const membership = await this.api.call('joinSpace', { id: space.id })
      if (membership) space.membership.setFromApi(membership)
      else unattended(this.getSpace(space.id))
      this.showSnackMessage(strings('space.request.sent'))
    } catch (error) {
      this.showRefusal(error)
    }
  },

  /** Also takes back a request to join. Resolves when the user has left. */
  async onLeaveSpace(space: Space): Promise<void> {
    try {
      await this.api.call('leaveSpace', { id: space.id })
    } catch (error) {
      this.showRefusal(error)
      throw error
    }
    space.membership.clear()
    this.model.mySpacesList.removeById(space.id)
    unattended(this.getSpace(space.id))
  },

  askToCancelRequest(space: Space): void {
    const cancel = async () => {
      await this.onLeaveSpace(space)
      this.showSnackMessage(strings('space.request.canceled'))
    }
    this.showConfirmModal({
      title: strings('common.request.cancel'),
      text: strings('space.request.cancel.description'),
      confirmText: strings('common.request.cancel'),
      buttonsInVerticalRows: true,
      onConfirm: () => unattended(cancel()),
    })
  },

  /** Shows in whose name the user follows the space whose page is open. */
  addSpaceToFavorites(): void {
    this.model.mySpacesList.bottomSheetRef.current?.present()
  },
})
