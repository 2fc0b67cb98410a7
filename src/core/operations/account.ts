import { runInAction } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { changedPicture } from './changedPicture'
import { operations, unattended } from './operations'

export const accountOperations = operations({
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

  getReferralStatistics(): Promise<Wire.ReferralInfo> {
    return this.api.call('getReferralStatistics')
  },

  sendReferralOnStartApp(): Promise<void> {
    return this.api.call('sendReferralOnStartApp', { code: this.model.inviteCtrl.referrerCode })
  },

  getUserContacts(): Promise<Wire.MatchedContact[]> {
    return this.api.call('getUserContacts')
  },

  async getUserComplaints(): Promise<void> {
    const complaints = await this.api.call('getUserComplaints')
    runInAction(() => {
      for (const complaint of complaints) this.model.complaints.addFromApi(complaint)
    })
  },

  /** A complaint that was decided while the application runs. */
  addComplaint(complaint: Wire.Complaint): void {
    this.model.complaints.addFromApi(complaint)
    if (complaint.post) this.model.mainNewsList.deleteItem(complaint.post.id)
  },
})
