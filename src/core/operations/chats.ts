import type { BackTarget, CreateBrandConfig } from '../../models/chats/CreateBrandConfig'
import type { Space } from '../../models/spaces/Space'
import { AppScreens } from '../AppScreens'
import { operations, unattended } from './operations'

interface RequestChat {
  channelId: string
}

interface AmbassadorRequest {
  /** In whose name the user asks. */
  authorSpaceId: string
  /** The space whose brand it is about. */
  space?: Space
  brandId?: string
}

export const chatsOperations = operations({
  navigateToChatsScreen(): void {
    this.navigateToTab(AppScreens.Channels)
  },

  navigateToChannel(id: string, type: 'main_space' | 'direct'): void {
    this.navigate(AppScreens.Channel, { id, type })
  },

  /** A person is written to directly. A place has a chat of its own, which the user joins first. */
  async onSpaceChat({ id, userId, isSelfEmployed, getStreamChatId }: Space): Promise<void> {
    if (isSelfEmployed) return this.navigateToChannel(userId, 'direct')
    if (!getStreamChatId) return this.logger.info('The space has no chat', id)
    await this.api.call('joinSpaceChat', { id })
    this.navigateToChannel(getStreamChatId, 'main_space')
  },

  navigateToMembershipChatsScreen(): void {
    unattended(this.getSpaceJoinRequests())
    this.navigateToTab(AppScreens.MembershipChats)
  },

  navigateToBrandRequestsScreen(): void {
    this.navigateToTab(AppScreens.BrandRequestsScreen, undefined, AppScreens.BrandRequestsScreen)
  },

  navigateToSpaceAdministrationChat(chat: RequestChat): void {
    this.navigate(AppScreens.SpaceAdministrationChat, chat)
  },

  navigateToCreateBrandChat(chat: RequestChat): void {
    this.navigate(AppScreens.CreateBrandRequestChatScreen, chat)
  },

  navigateToBrandAmbassadorChat(chat: RequestChat): void {
    this.navigate(AppScreens.BrandAmbassadorChat, chat)
  },

  navigateToBrandAmbassadorRequest(request: AmbassadorRequest): void {
    this.navigate(AppScreens.BrandAmbassadorRequest, request)
  },

  /** A request that was made already goes on in its chat. */
  navigateToSpaceAdministrationRequest({ id, adminsChannel }: Space): void {
    const channelId = adminsChannel?.getstream_channel_id
    if (channelId) this.navigateToSpaceAdministrationChat({ channelId })
    else this.navigate(AppScreens.SpaceAdministrationRequest, { spaceId: id })
  },

  navigateToCreateBrandRequest({ id }: Space, backTo?: BackTarget): void {
    this.navigate(AppScreens.CreateBrandRequestScreen, { spaceId: id, backTo })
  },

  showCreateBrandInfo(config: CreateBrandConfig): void {
    this.modal.show(this.modalRenderers.createBrandInfoModal(this.modal, config))
  },

  /** What a brand needs, for a space of the user that may become one. Turning away leads back to the brands. */
  offerBrand(): void {
    const space = this.model.mySpacesList.list.find(
      ({ isBanned, isOwner, canCreateBrand }) => !isBanned && isOwner && canCreateBrand,
    )
    this.showCreateBrandInfo({ space, backTo: { screen: AppScreens.Spaces } })
  },
})
