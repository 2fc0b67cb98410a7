import { AvailableTabsKeys, type Wire } from '../../api/ServerTypes'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { AppScreens } from '../AppScreens'
import { changedPicture } from './changedPicture'
import { operations, unattended } from './operations'

export const spaceFormsOperations = operations({
  navigateToCreateSpace(): void {
    this.navigate(AppScreens.SpaceCreateScreen)
  },

  /** `onBackPressed` leads back once the space has been deleted there. */
  navigateToEditSpaceScreen(space: Space, onBackPressed: () => void): void {
    this.navigate(AppScreens.SpaceEditScreen, { spaceId: space.id, onBackPressed })
  },

  /** The new space is in no store yet. */
  createSpace(space: Wire.Space4Export): Promise<Wire.Space> {
    return this.api.call('createSpace', space)
  },

  async updateSpace(id: string, space: Wire.Space4Export): Promise<void> {
    const held = this.model.spaces.get(id)
    const changes = {
      ...space,
      avatar: changedPicture(space.avatar, held?.avatar),
      cover: changedPicture(space.cover, held?.cover),
    }
    const record = await this.api.call('updateSpace', { id, space: changes })
    if (record) this.syncUserSpace(record)
    else unattended(this.getSpace(id))
  },

  async createTab(spaceId: string, data: Wire.Tab4Export): Promise<void> {
    const tab = await this.api.call('createTab', { spaceId, data })
    if (!tab) return unattended(this.getSpace(spaceId))
    const { spaces, mySpacesList, profile } = this.model
    for (const space of [spaces.get(spaceId), mySpacesList.get(spaceId), profile.space])
      if (space?.id === spaceId) space.setTab(tab)
  },

  /** Spaces from earlier times may lack a tab. */
  async createAbsentSpaceTabs(id: string): Promise<void> {
    const space = await this.getSpace(id)
    const absent = AvailableTabsKeys.filter(type => !space?.tabs.getByType(type))
    await Promise.all(absent.map(type => this.createTab(id, { type, visible: true })))
  },

  showApplyCurrentAddress(onConfirm: () => void, text: string): void {
    this.showConfirmModal({
      title: strings('space.address.modal'),
      text,
      confirmText: strings('common.yes'),
      onConfirm,
    })
  },
})
