import { when } from 'mobx'
import { InviteGenerator } from '../../models/invitations/InviteGenerator'
import type { SpacePage } from '../../models/spacePage/SpacePage'
import type { Space } from '../../models/spaces/Space'
import { deepLinks } from '../../platform/deepLinks'
import { strings } from '../../translations'
import type { Application } from '../Application'
import { AppScreens } from '../AppScreens'
import { loadInto } from './loadInto'
import { operations, unattended } from './operations'

/** What a link to a space carries, as far as the space has it. */
const invitationTo = ({ id, firstBrandInList }: Space, userId: string) => ({
  spaceId: id,
  userId,
  ...(firstBrandInList && { brandId: firstBrandInList.id }),
})

/**
 * Whether an opened link can be followed at once. Newcomers sign up first, and a start that is still going on ends
 * with the start screens, which lead on to the invitation.
 */
const isAtHome = ({ model: { session, profile, appCtrl } }: Application): boolean => {
  const screen = appCtrl?.currentScreen
  return session.isAuthorized && profile.isSignedUp && Boolean(screen) && screen !== AppScreens.LoadingScreen
}

/** A guest may join, unless the place is gone or closed by now. */
const canJoin = ({ bar, space }: SpacePage): boolean => bar === 'place' && space.isGuest && !space.isFavorite

export const invitationsOperations = operations({
  /** A guest who followed an invitation sees the space, and is asked to join it once that has come. */
  navigateToInviteSpace(): void {
    const { inviteCtrl, spacePages } = this.model
    const invitation = inviteCtrl.spaceInviteData
    if (!invitation) return
    const { spaceId } = invitation
    const setSeen = inviteCtrl.follow(invitation)
    this.navigateToSpaceScreen(spaceId)
    const page = spacePages.open(spaceId)
    const invite = () => canJoin(page) && this.showInvitationModal(page)
    // Without a network the page is read as soon as there is one.
    void this.openAfter(this.epoch.guard(when(() => page.isUpToDate)), invite, true).then(setSeen)
  },

  navigateToInviteCommunity(space: Space): void {
    const { id: userId } = this.model.profile
    const createLink = () => deepLinks.createLink(`${userId}-${space.id}`, invitationTo(space, userId))
    const titles = {
      screen: strings('space.invite'),
      subtitle: space.name,
      link: strings('space.invite.link'),
    }
    const ctrl = new InviteGenerator(createLink)
    void ctrl.load()
    this.navigate(AppScreens.SendInviteScreen, { ctrl, titles })
  },

  async getReferralCode(): Promise<string> {
    return (await this.api.call('getReferralCode')).code ?? ''
  },

  /** The user's own link, by which the service knows who has brought somebody. */
  async createReferralLink(): Promise<string> {
    const { profile } = this.model
    const { id: userId, space, profileSpaceId } = profile
    const page = space ? invitationTo(space, userId) : { spaceId: profileSpaceId, userId }
    const referrerCode = await this.getReferralCode()
    const data = { referrerCode, ...(profileSpaceId ? { ...page, isProfile: 'true' } : { userId }) }
    return this.epoch.guard(deepLinks.createLink(`${userId}-${profileSpaceId}`, data))
  },

  /** Hands a link to the space over to another application. */
  async shareSpace(space: Space): Promise<void> {
    const { id: userId } = this.model.profile
    const data = { ...invitationTo(space, userId), isProfile: String(space.isSelfEmployed) }
    try {
      await this.shareAfter(deepLinks.createLink(`${userId}-${space.id}`, data).then(text => ({ text })))
    } catch (error) {
      this.logger.error('A space could not be shared', error)
    }
  },

  navigateToSharedPost(): void {
    const { inviteCtrl } = this.model
    const invitation = inviteCtrl.newsInviteData
    if (invitation) void this.openPost(invitation.newsId).then(inviteCtrl.follow(invitation))
  },

  showInvitationModal(page: SpacePage): void {
    const sheet = this.modalRenderers.invitationModal(this.modal, page.space)
    this.modal.show(sheet, { holds: () => canJoin(page) })
  },

  /** Whoever still has to sign in sees there what they are invited to, as far as everybody may see it. */
  processSpaceInvite(spaceId: string): void {
    if (isAtHome(this)) {
      this.uncoverScreens()
      this.navigateToInviteSpace()
    } else unattended(this.model.session.isAuthorized ? this.getSpace(spaceId) : this.getPublicSpace(spaceId))
  },

  processNewsInvite(): void {
    if (!isAtHome(this)) return
    this.uncoverScreens()
    this.navigateToSharedPost()
  },

  navigateToInviteFriends(): void {
    const ctrl = this.model.inviteCtrl.getInviteGenerator()
    const titles = { screen: strings('profile.friends.add'), link: strings('invite.link.referral') }
    this.navigate(AppScreens.SendInviteScreen, { ctrl, titles, isMyProfileInvite: true })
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

  /** Whoever has brought a newcomer is told once, in however many attempts the sign-up succeeds. */
  async sendReferralAfterLogin(): Promise<void> {
    const { inviteCtrl } = this.model
    const code = inviteCtrl.referrerCode
    if (!code) return
    await this.api.call('sendReferralAfterLogin', { code })
    inviteCtrl.forgetReferrer()
  },
})
