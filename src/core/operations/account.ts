import type { Wire } from '../../api/ServerTypes'
import { AppScreens } from '../AppScreens'
import { changedPicture } from './changedPicture'
import { operations, unattended } from './operations'

export const accountOperations = operations({
  navigateToProfileScreen(key = 'Profile'): void {
    this.navigateToTab(AppScreens.Profile, undefined, key)
  },

  navigateToProfileSettings(): void {
    this.navigate(AppScreens.ProfileSettings, { backTo: AppScreens.Profile })
  },

  navigateToPrivateSettingsScreen(): void {
    this.navigate(AppScreens.PrivateSettingsScreen)
  },

  navigateToTermsAndConditions(): void {
    this.navigate(AppScreens.TermsAndConditions, { backTo: AppScreens.Profile })
  },

  async getProfile(): Promise<Wire.Profile> {
    const profile = await this.api.call('getProfile')
    this.model.profile.setFromApi(profile)
    if (profile.profile_space_id) unattended(this.getSpace(profile.profile_space_id))
    return profile
  },

  async updateUser(user: Wire.User4Export): Promise<void> {
    const { profile } = this.model
    const avatar = changedPicture(user.avatar, profile.avatar)
    if (!profile.setFromApi(await this.api.call('updateUser', { ...user, avatar }))) await this.getProfile()
  },

  async getUserState(): Promise<void> {
    this.model.userState.setFromApi(await this.api.call('getUserState'))
  },
})
