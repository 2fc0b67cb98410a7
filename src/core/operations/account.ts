/*
 * Opens the screens around the user's profile and carries account records between the server and
 * the model. Settings and interests open at once with a form or choice object, which `loadInto`
 * fills when the answer arrives, so the screens do not wait for the network. Answers about the
 * account end up in `model.profile` or `model.userState`, and other operations reuse `getProfile`
 * to bring the profile up to date.
 */
import type { Wire } from '../../api/ServerTypes'
import type { InterestGroups } from '../../models/account/InterestGroups'
import { InterestsChoice } from '../../models/account/InterestsChoice'
import { ProfileEditForm } from '../../models/account/ProfileEditForm'
import { AppScreens } from '../AppScreens'
import { changedPicture } from './changedPicture'
import { loadInto } from './loadInto'
import { operations, unattended } from './operations'

export const accountOperations = operations({
  navigateToProfileScreen(): void {
    this.navigateToTab(AppScreens.Profile, undefined, AppScreens.Profile)
  },

  navigateToProfileSettings(): void {
    const form = this.model.editDrafts.takeUnread('profile', ProfileEditForm, unread =>
      unattended(this.loadProfileForm(unread)),
    )
    this.navigate(AppScreens.ProfileSettings, { form, backTo: AppScreens.Profile })
  },

  /** What the device remembers of the profile may be less than there is, and older. */
  async loadProfileForm(form: ProfileEditForm): Promise<void> {
    const { profile } = this.model
    // The space id is read after `setFromApi`, so the space asked for belongs to the fresh profile
    // and not to the remembered one.
    const readSpace = async () => {
      profile.setFromApi(await this.api.call('getProfile'))
      return this.getSpace(profile.profileSpaceId)
    }
    await loadInto(form, readSpace(), space => {
      // Without a space the form is marked as failed and neither filled nor resumed.
      if (!space) return form.setFailed(true)
      form.setSource(profile, space)
      this.model.editDrafts.resume(form)
    })
  },

  /** `onSave` hears what the user has chosen. */
  navigateToProfileInterests(chosen: InterestGroups, onSave: (chosen: InterestGroups) => void): void {
    const choice = new InterestsChoice(chosen)
    unattended(this.getInterestGroups(choice))
    this.navigate(AppScreens.InterestsSelector, { choice, onSave })
  },

  async getInterestGroups(choice: InterestsChoice): Promise<void> {
    // `setFromApi` is handed over detached from its object, so it has to stay bound there.
    await loadInto(choice, this.api.call('getInterestGroups'), choice.interestGroups.setFromApi)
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
    // Not awaited: the caller gets the profile without its space, and a failed space does not fail
    // this call.
    if (profile.profile_space_id) unattended(this.getSpace(profile.profile_space_id))
    return profile
  },

  /** The request has no way to leave these out, and another phone of the user may have changed them meanwhile. */
  async updateUser(changes: Wire.User4Export): Promise<void> {
    const { profile } = this.model
    const { first_name, last_name, profile_space_id, birthdate } = await this.api.call('getProfile')
    const avatar = changedPicture(changes.avatar, profile.avatar)
    // Later entries win: a server name Ada Byron with changes `{ first_name: 'Eve' }` is sent as
    // Eve Byron. `avatar` comes last and replaces `changes.avatar` even when it is undefined.
    const user = { first_name, last_name, profile_space_id, birthdate, ...changes, avatar }
    const record = await this.orRead(this.api.call('updateUser', user), this.getProfile)
    // A record that the model does not take is made up for by a full read, awaited so that the
    // caller goes on after it.
    if (!profile.setFromApi(record)) await this.getProfile()
  },

  async getUserState(): Promise<void> {
    this.model.userState.setFromApi(await this.api.call('getUserState'))
  },
})
