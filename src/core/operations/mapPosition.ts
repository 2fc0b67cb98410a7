import type { Location } from '../../models/Location'
import { links } from '../../platform/links'
import { deviceLocation } from '../../platform/location'
import type { Position } from '../../platform/location/types'
import { strings } from '../../translations'
import { ofDevice } from '../failures'
import { operations } from './operations'

export const mapPositionOperations = operations({
  /**
   * For what a user has asked for and cannot have without a position. Whoever has refused it for good hears nothing
   * from the system, so they are told here what it is needed for, and led to where they can allow it.
   */
  async findUser(purpose: string): Promise<Location | null> {
    const isStillHere = this.watcherOfCurrent()
    const isRefused = await this.epoch.guard(
      deviceLocation.isRefusedForGood().catch(ofDevice('The permission', false)),
    )
    const position = await this.model.geoPosition.requestGeoposition()
    if (isRefused && !position && isStillHere())
      this.showConfirmModal({
        title: strings('permissions.location'),
        text: purpose,
        confirmText: strings('permissions.settings'),
        holds: () => !this.model.geoPosition.hasPermission,
        onConfirm: () => void this.allowLocation(),
      })
    return position
  },

  async allowLocation(): Promise<void> {
    await this.visitSystemScreen(links.visitSettings)
    await this.model.geoPosition.requestGeoposition()
  },

  /** The user hears of no failure: the next position, or the next chance, makes up for it. */
  async updateUserLocation(position: Position): Promise<void> {
    await this.api.call('updateUserLocation', position, { skipErrorHandler: true })
  },
})
