import { when } from 'mobx'
import { ApiError } from '../../api/ApiError'
import type { Wire } from '../../api/ServerTypes'
import { decodeDate } from '../../models/decodeDate'
import type { ModalOption } from '../../models/kit/ModalOption'
import type { Visibility } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { ofService } from '../failures'
import { operations } from './operations'

const TIMER_PROFILE_ENABLED_IN_MIN = 20

/** Whether both show the user to the same people for as long. Services may keep whole seconds. */
const areAlike = (one: Visibility, other: Visibility): boolean => {
  const isSameEnd = Math.abs(decodeDate(one.enabledUntil) - decodeDate(other.enabledUntil)) < 1000
  return one.enabled === other.enabled && one.isPublic === other.isPublic && (isSameEnd || !one.enabled)
}

/** Whether the user is seen on the map, and who may read their page. */
export const accountVisibilityOperations = operations({
  /** The switch that shows the user on the map, or hides them. */
  onChangePublicSelector(): void {
    const { profile } = this.model
    if (profile.isVisibleInMap) void this.changeVisibility({ enabled: false, enabledUntil: '' })
    else if (profile.space) this.openProfileVisibleInMapModal()
  },

  /** Only a user whose position is known has a choice to make. */
  async onChangePublicSelectorWithLocationCheck(): Promise<void> {
    const isStillHere = this.watcherOfCurrent()
    const isKnown =
      this.model.profile.isVisibleInMap ||
      (await this.findUser(strings('permissions.location.profile')))?.defined
    if (isKnown && isStillHere()) this.onChangePublicSelector()
  },

  openProfileVisibleInMapModal(): void {
    const { isVisibleInMap, space } = this.model.profile
    const isTemporary = Boolean(space?.enabledUntil)
    const options = [
      {
        title: strings('profile.public.visible.always'),
        isActive: isVisibleInMap && !isTemporary,
        onPress: this.onMakeProfilePublicAlways,
      },
      {
        title: strings('profile.public.visible.20'),
        isActive: isVisibleInMap && isTemporary,
        onPress: this.onMakeProfilePublicTemporary,
      },
      {
        title: strings('profile.public.invisible'),
        isActive: !isVisibleInMap,
        onPress: this.onMakeProfileInvisible,
      },
    ]
    this.showPublicProfileTimeModal(options, strings('profile.map.view'))
  },

  openProfilePrivacyOptions(): void {
    const { isPublic } = this.model.profile
    const options = [
      { title: strings('verification.table.public'), isActive: isPublic, onPress: this.onMakePublicProfile },
      {
        title: strings('verification.table.privat'),
        isActive: !isPublic,
        onPress: this.onMakePrivateProfile,
      },
    ]
    this.showPublicProfileTimeModal(options, strings('common.profile'))
  },

  onMakeProfilePublicAlways(): Promise<void> {
    return this.showProfileInMap()
  },

  onMakeProfilePublicTemporary(): Promise<void> {
    return this.showProfileInMap(TIMER_PROFILE_ENABLED_IN_MIN)
  },

  /** Whoever wants to be on the map has a position. The minutes count from when it is known. */
  async showProfileInMap(minutes?: number): Promise<void> {
    const { profile } = this.model
    const closeMenu = this.modal.closerOfCurrent()
    const search = this.findUser(strings('permissions.location.profile'))
    if (!(await profile.prepareVisibility(search))?.defined) return
    closeMenu()
    const enabledUntil = minutes ? new Date(this.api.now + minutes * 60_000).toISOString() : ''
    await this.changeVisibility({ enabled: true, enabledUntil })
  },

  onMakeProfileInvisible(): Promise<void> {
    this.modal.hide()
    return this.changeVisibility({ enabled: false, enabledUntil: '' })
  },

  onMakePublicProfile(): Promise<void> {
    this.modal.hide()
    return this.changeVisibility({ isPublic: true })
  },

  onMakePrivateProfile(): Promise<void> {
    this.modal.hide()
    return this.changeVisibility({ isPublic: false })
  },

  /**
   * Shown at once, and taken back when the server refuses. Otherwise it is asked what it holds, and only what it does
   * not have has failed. Whoever wanted to be hidden, or read by fewer people, and was not heard has that then, unless
   * they have chosen otherwise.
   */
  async changeVisibility(change: Partial<Visibility>, isRepeated = false): Promise<void> {
    const { profile } = this.model
    try {
      await profile.changeVisibility(change, this.updateProfileSpaceEnabled)
    } catch (error) {
      if (!ApiError.isApiError(error)) throw error
      const reading = this.loadOwnSpace()
      if (ApiError.isRefusal(error)) return this.showRefusal(error)
      const wanted = profile.space?.visibility
      let isTold = false
      // Whoever has no network hears of it now, and not once more when the server can be asked.
      void reading.then(() => {
        isTold = profile.isVisibilityOpen
        if (isTold) this.showRefusal(error)
      })
      await when(() => !profile.isVisibilityOpen)
      const held = profile.space?.visibility
      // The next choice brings this one along, and tells what becomes of both. Whoever has signed out needs neither.
      if (profile.isVisibilityChanging || !wanted || !held) return
      const isSeen = !wanted.enabled && held.enabled && !profile.isVisibilityAwaited
      const isRead = !wanted.isPublic && held.isPublic
      const less = { ...(isSeen && { enabled: false, enabledUntil: '' }), ...(isRead && { isPublic: false }) }
      if ((isSeen || isRead) && !error.httpStatus && !isRepeated) await this.changeVisibility(less, true)
      else if (areAlike(wanted, held)) this.model.snacksCtrl.hide(this.reasonOf(error))
      else if (!isTold) this.showRefusal(error)
    }
  },

  /**
   * The minutes on the map are over, unless another phone of the user has given them more. Nothing is taken back when
   * the server cannot be told: it knows the end too.
   */
  async endVisibility(): Promise<void> {
    const { profile } = this.model
    const end = decodeDate(profile.space?.enabledUntil)
    let prolonged: Wire.Space | undefined
    const tell = async (chosen: Partial<Visibility>) => {
      const held = await this.api.call('getSpace', { id: profile.profileSpaceId })
      const isOver = !held.enabled || (held.enabled_until && decodeDate(held.enabled_until) <= end)
      if (isOver) await this.updateProfileSpaceEnabled(chosen)
      else prolonged = held
    }
    const hidden = { enabled: false, enabledUntil: '' }
    await profile.changeVisibility(hidden, chosen => tell(chosen).catch(ofService()))
    this.syncUserSpace(prolonged)
  },

  /** Tells the server what the user has chosen of how their own page is to be seen. Fails without such a page. */
  async updateProfileSpaceEnabled({ enabled, enabledUntil, isPublic }: Partial<Visibility>): Promise<void> {
    const { profile, geoPosition } = this.model
    const { space } = profile
    if (!space) return Promise.reject()
    const change = { enabled, enabled_until: enabledUntil, is_public: isPublic }
    const location = geoPosition.lastPosition
    const request = this.api.call('updateSpaceEnabled', { id: space.id, space: change, location })
    await this.keepSpace(space.id, request)
  },

  showGeolocationErrorModal(): void {
    this.showSnackMessageWithCloseIcon(strings('common.gps_connection.error'))
  },

  showMakeProfilePublicModal(): void {
    this.modal.show(this.modalRenderers.makeProfilePublicInfoRenderer(this.modal))
  },

  showPublicProfileTimeModal(options: ModalOption[], title: string): void {
    this.modal.show(this.modalRenderers.publicProfileTimeModal(this.modal, options, title))
  },
})
