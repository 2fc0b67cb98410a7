import { SpaceMembershipRole } from '../../api/ServerTypes'
import type { SpacesList } from '../../models/spaces/SpacesList'
import { strings } from '../../translations'
import { AppScreens } from '../AppScreens'
import { loadInto } from './loadInto'
import { operations, unattended } from './operations'

export const spacesMineOperations = operations({
  navigateToCommunityScreen(): void {
    unattended(this.getAllMySpaces())
    // Whoever has come to run another community since has its requests to decide too.
    unattended(this.getSpaceJoinRequests())
    this.navigateToTab(AppScreens.CommunityScreen)
  },

  /** Adds them to what is listed, unless the list has been asked for anew meanwhile. */
  async getMySpaces(list: SpacesList): Promise<void> {
    await loadInto(list, this.api.call('getMySpaces'), records => list.addAllFromApi(records))
  },

  /** Adds those in which the user has a role, whether or not their records tell of it. */
  async getSpacesBySection(list: SpacesList, role: 'admin' | 'owner'): Promise<void> {
    const records = await this.api.call('getSpacesBySection', { section: role })
    list.addAllFromApi(
      records.map(record => ({ ...record, membership: { id: '', ...record.membership, role } })),
    )
  },

  getSpacesByOwner(): Promise<void> {
    return this.getSpacesBySection(this.model.mySpacesList, SpaceMembershipRole.Owner)
  },

  async getAllMySpaces(): Promise<void> {
    const { mySpacesList } = this.model
    const before = [...mySpacesList.byId.values()]
    const sections = Promise.all([this.api.call('getSpacesBySection', {}), this.api.call('getMySpaces')])
    await loadInto(mySpacesList, sections, ([all, mine]) => {
      mySpacesList.syncFromApi([...all, ...mine])
      // Whatever is missing now others have taken from the user, or they have left it on another phone.
      for (const { id, membership } of before) if (!mySpacesList.has(id)) membership.clear()
    })
  },

  async getMyFavoriteSpaces(): Promise<void> {
    const { myFavoriteSpaces } = this.model
    await loadInto(myFavoriteSpaces, this.api.call('getSpacesBySection', { section: 'favorite' }), records =>
      myFavoriteSpaces.syncFromApi(records.map(record => ({ ...record, is_favorite: true }))),
    )
  },

  /** Comes back until the user has confirmed it. */
  showNewAdminRulesModal(): void {
    this.showConfirmModal({
      confirmOnly: true,
      title: strings('common.new_rules.title'),
      text: strings('common.new_rules.description'),
      confirmText: strings('common.ok'),
      onConfirm: () => this.model.setNewRulesNotifyVisible(false),
    })
  },
})
