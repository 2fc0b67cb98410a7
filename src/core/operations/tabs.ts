/*
 * Starts the reads that a main section shows, without awaiting any, and switches to its tab in the
 * same call, so the screen opens on what the model already holds; News and Channels start no read
 * here.
 */
import { AppScreens } from '../AppScreens'
import { operations, unattended } from './operations'

/** Opens the main sections, while what they show is on its way. */
export const tabOperations = operations({
  navigateToSpaces(): void {
    unattended(this.getMyFavoriteSpaces())
    unattended(this.getInterestingSpaces())
    unattended(this.getInterestingProfiles())
    this.navigateToTab(AppScreens.Spaces)
  },

  navigateToNews(): void {
    this.navigateToTab(AppScreens.MyNews)
  },

  navigateToChatsScreen(): void {
    this.navigateToTab(AppScreens.Channels)
  },

  navigateToCommunityScreen(): void {
    unattended(this.getAllMySpaces())
    this.navigateToTab(AppScreens.CommunityScreen)
  },

  navigateToSpaceProfileScreen(key?: string): void {
    unattended(this.getMyFavoriteSpaces())
    unattended(this.getSpace(this.model.profile.profileSpaceId))
    unattended(this.getAllMySpaces())
    // The key goes on as the third argument; the replay of a tour passes none.
    this.navigateToTab(AppScreens.SpaceProfileScreen, undefined, key)
  },
})
