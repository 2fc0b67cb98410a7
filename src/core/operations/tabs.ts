import { AppScreens } from '../AppScreens'
import { operations } from './operations'

/** Opens the main sections. */
export const tabOperations = operations({
  navigateToNews(): void {
    this.navigateToTab(AppScreens.MyNews)
  },

  navigateToChatsScreen(): void {
    this.navigateToTab(AppScreens.Channels)
  },

  navigateToCommunityScreen(): void {
    this.navigateToTab(AppScreens.CommunityScreen)
  },

  navigateToSpaceProfileScreen(key?: string): void {
    this.navigateToTab(AppScreens.SpaceProfileScreen, undefined, key)
  },
})
