import { AppScreens } from '../AppScreens'
import { operations } from './operations'

interface RequestChat {
  channelId: string
}

export const chatOperations = operations({
  navigateToChannel(id: string, type: 'main_space' | 'direct'): void {
    this.navigate(AppScreens.Channel, { id, type })
  },

  navigateToMembershipChatsScreen(): void {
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
})
