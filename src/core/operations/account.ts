import { runInAction } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import type { Visibility } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { changedPicture } from './changedPicture'
import { operations, unattended } from './operations'

export const TIMER_PROFILE_ENABLED_IN_MIN = 20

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
    profile.setFromApi(await this.api.call('updateUser', { ...user, avatar }))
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

  /** The switch that shows the user on the map, or hides them. */
  onChangePublicSelector(): void {
    const { profile } = this.model
    if (profile.isVisibleInMap) void this.changeVisibility({ enabled: false, enabledUntil: '' })
    else if (profile.space) this.openProfileVisibleInMapModal()
  },

  openProfileVisibleInMapModal(): void {
    this.showBottomSheetMenu([
      { title: strings('profile.public.visible.always'), onPress: this.onMakeProfilePublicAlways },
      { title: strings('profile.public.visible.20'), onPress: this.onMakeProfilePublicTemporary },
      { title: strings('profile.public.invisible'), onPress: this.onMakeProfileInvisible },
    ])
  },

  onMakeProfilePublicAlways(): Promise<void> {
    return this.showProfileInMap()
  },

  onMakeProfilePublicTemporary(): Promise<void> {
    return this.showProfileInMap(TIMER_PROFILE_ENABLED_IN_MIN)
  },

  /** Whoever wants to be on the map has a position. The minutes count from when it is known. */
  async showProfileInMap(minutes?: number): Promise<void> {
    const closeMenu = this.modal.closerOfCurrent()
    if (!(await this.model.geoPosition.requestGeoposition())) return
    closeMenu()
    const enabledUntil = minutes ? new Date(Date.now() + minutes * 60_000).toISOString() : ''
    await this.changeVisibility({ enabled: true, enabledUntil })
  },

  async onMakeProfileInvisible(): Promise<void> {
    this.modal.hide()
    await this.changeVisibility({ enabled: false, enabledUntil: '' })
  },

  /** Shown at once, and taken back when the server refuses. */
  async changeVisibility(change: Partial<Visibility>): Promise<void> {
    try {
      await this.model.profile.changeVisibility(change, this.updateProfileSpaceEnabled)
    } catch (error) {
      this.showRefusal(error)
    }
  },

  /** Tells the server how the user's own page is to be seen. Fails without such a page. */
  async updateProfileSpaceEnabled(): Promise<void> {
    const { profile, geoPosition } = this.model
    const { space } = profile
    if (!space) return Promise.reject()
    const location = geoPosition.lastPosition
    this.syncUserSpace(
      await this.api.call('updateSpaceEnabled', { id: space.id, space: space.export(), location }),
    )
  },

  showGeolocationErrorModal(): void {
    this.showSnackMessageWithCloseIcon(strings('common.gps_connection.error'))
  },
})
