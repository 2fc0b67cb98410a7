import type { NewsInvite, SpaceInvite } from '../../models/invitations/InviteController'
import type { Space } from '../../models/spaces/Space'
import { deepLinks } from '../../platform/deepLinks'
import { openShareSheet } from '../../platform/shareSheet'
import { AppScreens } from '../AppScreens'
import { loadInto } from './loadInto'
import { operations, unattended } from './operations'

export const invitationsOperations = operations({
  /** A guest who followed an invitation sees the space, and is asked to join it. */
  navigateToInviteSpace(): void {
    const spaceId = this.model.inviteCtrl.spaceInviteData?.spaceId
    if (!spaceId) return
    unattended(
      this.openSpace(spaceId).then(space => {
        if (space?.isGuest && !space.isFavorite && !space.isProfileSpace) this.showInvitationModal(spaceId)
      }),
    )
  },

  navigateToInviteCommunity({ id }: Space): void {
    this.navigate(AppScreens.SendInviteScreen, { spaceId: id })
  },

  /** Hands a link to the space over to another application. */
  async shareSpace({ id, isProfileSpace, firstBrandInList }: Space): Promise<void> {
    const { id: userId } = this.model.profile
    const brand = firstBrandInList && { brandId: firstBrandInList.id }
    const data = { spaceId: id, userId, isProfile: String(isProfileSpace), ...brand }
    try {
      await openShareSheet({ text: await deepLinks.createLink(`${userId}-${id}`, data) })
    } catch (error) {
      this.logger.error('A space could not be shared', error)
    }
  },

  navigateToSharedPost(): void {
    this.navigateToPost(this.model.inviteCtrl.newsInviteData?.newsId ?? '')
  },

  showInvitationModal(spaceId: string): void {
    this.modal.show(this.modalRenderers.invitationModal(this.modal, spaceId))
  },

  /** Signed out, the invited space is loaded as everybody may see it. */
  processSpaceInvite(invite?: SpaceInvite): void {
    const { session, inviteCtrl } = this.model
    if (!invite?.spaceId) return
    const load = session.isAuthorized ? this.getSpace(invite.spaceId) : this.getPublicSpace(invite.spaceId)
    unattended(load.then(space => space && inviteCtrl.setSpace(space)))
  },

  processNewsInvite(invite?: NewsInvite): void {
    if (invite?.newsId) this.navigateToSharedPost()
  },

  navigateToInviteFriends(): void {
    this.navigate(AppScreens.SendInviteScreen)
  },

  navigateToInviteStatistics(): void {
    unattended(this.getReferralStatistics())
    this.navigate(AppScreens.InviteStatisticScreen)
  },

  async getReferralStatistics(): Promise<void> {
    const { userState } = this.model
    await loadInto(userState, this.api.call('getReferralStatistics'), userState.setReferralStatistics)
  },

  sendReferralOnStartApp(): Promise<void> {
    return this.api.call('sendReferralOnStartApp', { code: this.model.inviteCtrl.referrerCode })
  },
})
