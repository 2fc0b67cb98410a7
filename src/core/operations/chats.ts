import { BrandAmbassadorForm, type BrandAmbassadorRequest } from '../../models/chats/BrandAmbassadorForm'
import { ChatsFilteredList } from '../../models/chats/ChatsFilteredList'
import { CreateBrand } from '../../models/chats/CreateBrand'
import type { BackTarget, CreateBrandConfig } from '../../models/chats/CreateBrandConfig'
import { GetStreamChannelType } from '../../models/chats/chatKinds'
import { requestDrafts } from '../../models/chats/requestDrafts'
import { SpaceAdminForm } from '../../models/chats/SpaceAdminForm'
import type { SpaceJoinController } from '../../models/chats/SpaceJoinController'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { type AppScreen, AppScreens } from '../AppScreens'
import { loadNextPage } from './loadPages'
import { operations, unattended } from './operations'

export interface RequestChat {
  channelId: string
  backTo?: BackTarget
  /** The space about which a letter to administrators goes on, though it may have been archived. */
  reopens?: string
}

/** The screen of each kind of request chat. */
const chatScreens: Partial<Record<string, AppScreen>> = {
  [GetStreamChannelType.Membership]: AppScreens.SpaceJoinChat,
  [GetStreamChannelType.BrandRequest]: AppScreens.CreateBrandRequestChatScreen,
  [GetStreamChannelType.BrandAmbassadorRequest]: AppScreens.BrandAmbassadorChat,
  [GetStreamChannelType.SpaceAdministration]: AppScreens.SpaceAdministrationChat,
}

/** The ways to the chats, and to the forms with which a request begins. */
export const chatsOperations = operations({
  navigateToMembershipChatsScreen(isAdministration = false): void {
    const list = new ChatsFilteredList(this.model, [
      { id: 'Membership', text: strings('space.request.membership') },
      { id: 'SpaceAdministration', text: strings('space.request.offer') },
    ])
    if (isAdministration) list.setFilter('SpaceAdministration')
    unattended(this.getSpaceJoinRequests())
    this.navigateToTab(AppScreens.MembershipChats, { list })
  },

  navigateToBrandRequestsScreen(isArchive = false): ChatsFilteredList {
    const list = new ChatsFilteredList(this.model, [
      { id: 'BrandRequests', text: strings('common.all') },
      { id: 'NewBrandRequests', text: strings('brand.create.title') },
      { id: 'AmbassadorBrandRequests', text: strings('brand.join_ambassadors') },
    ])
    list.setIsArchive(isArchive)
    this.navigateToTab(AppScreens.BrandRequestsScreen, { list }, AppScreens.BrandRequestsScreen)
    return list
  },

  async loadChats(list: ChatsFilteredList): Promise<void> {
    await list.load()
  },

  async loadMoreChats(list: ChatsFilteredList): Promise<void> {
    await loadNextPage(list)
  },

  navigateToSpaceAdministrationChat(chat: RequestChat): void {
    this.openRequestChat(GetStreamChannelType.SpaceAdministration, chat)
  },

  navigateToCreateBrandChat(chat: RequestChat): void {
    this.openRequestChat(GetStreamChannelType.BrandRequest, chat)
  },

  navigateToBrandAmbassadorChat(chat: RequestChat): void {
    this.openRequestChat(GetStreamChannelType.BrandAmbassadorRequest, chat)
  },

  /** Opens at once, and fills as its parts arrive. With `replaces`, going back skips the screen on top. */
  openRequestChat(type: string, { backTo, ...chat }: RequestChat, replaces = false): void {
    const screen = chatScreens[type]
    if (!screen || !chat.channelId) return
    const ctrl = this.getChatController(chat, type)
    void this.reopenChat(ctrl)
    const params = { ctrl, backTo, key: chat.channelId }
    if (replaces) this.replaceScreen(screen, params)
    else this.navigate(screen, params)
    // What could not be sent there gets another chance.
    this.deliverChatMessages()
  },

  /**
   * Leads to where the request began. A chat about a new brand that was opened otherwise lies above all of them.
   * Nothing leads back to the chat.
   */
  leaveRequestChat({ type }: SpaceJoinController, backTo?: BackTarget): void {
    const { item } = (backTo?.backToParams ?? {}) as { item?: { id: string } }
    this.navigateBack()
    if (backTo?.screen === AppScreens.Spaces) {
      this.navigateToSpaces()
      this.showBrandsListModal(this.model.spacesFilters)
    } else if (backTo?.screen === AppScreens.Space && item) this.navigateToSpaceScreen(item.id)
    else if (type === GetStreamChannelType.BrandRequest && !backTo) this.navigateToBrandRequestsScreen()
  },

  showChatMenu(ctrl: SpaceJoinController): void {
    this.showMenuModal(ctrl.getChannelMenuItems)
  },

  navigateToCreateBrandRequest(space?: Space, backTo?: BackTarget): void {
    const form = this.model.editDrafts.take(requestDrafts.brand(space?.id), CreateBrand, space)
    this.navigate(AppScreens.CreateBrandRequestScreen, { form, backTo })
  },

  navigateToBrandAmbassadorRequest(request: BrandAmbassadorRequest): void {
    const { space, brandId, authorSpaceId } = request
    const id = requestDrafts.ambassador(brandId, authorSpaceId)
    const form = this.model.editDrafts.take(id, BrandAmbassadorForm, request)
    unattended(this.getBrands(form.list))
    const onCreate = space && (() => unattended(this.getSpaceBrandAmbassadorRequest(space)))
    this.navigate(AppScreens.BrandAmbassadorRequest, { form, onCreate })
  },

  /** The space learns how its request to represent a brand stands. */
  async getSpaceBrandAmbassadorRequest({ id }: Space): Promise<void> {
    await this.getSpace(id)
  },

  navigateToSpaceAdministrationRequest(space: Space): void {
    if (space.adminsChannel?.getstream_channel_id) this.navigateToGetSpaceAdministrationChannel(space)
    else {
      const form = this.model.editDrafts.take(requestDrafts.letter(space.id), SpaceAdminForm, space)
      this.navigate(AppScreens.SpaceAdministrationRequest, { form })
    }
  },

  /** A conversation that was had before goes on, also out of the archive. */
  navigateToGetSpaceAdministrationChannel({ id, adminsChannel }: Space): void {
    const channelId = adminsChannel?.getstream_channel_id ?? ''
    this.navigateToSpaceAdministrationChat({ channelId, reopens: id })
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
