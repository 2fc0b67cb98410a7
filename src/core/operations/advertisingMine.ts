import type { Wire } from '../../api/ServerTypes'
import { AdsPreviewController } from '../../models/advertising/AdsPreviewController'
import type { AdvertisingNew } from '../../models/advertising/AdvertisingNew'
import { strings } from '../../translations'
import { AppScreens } from '../AppScreens'
import { loadInto } from './loadInto'
import { operations, unattended } from './operations'

export const advertisingMineOperations = operations({
  /** The list tells from which of the user's spaces an advertisement comes. */
  navigateToMyAds(): void {
    this.getUserBalance()
    unattended(this.getAllMySpaces())
    unattended(this.getMyAdvertisingList())
    this.navigate(AppScreens.AdvertisingScreen)
  },

  /** The list may be as old as the last look at it, and people go on watching. */
  navigateToAdvertisingStatistics(id: string): void {
    unattended(this.getMyAdvertisingList())
    this.navigate(AppScreens.AdvertisingStatisticsScreen, { id })
  },

  /** Plays it alone. Its author counts for no view. */
  viewOwnAdvertising(ad: AdvertisingNew): void {
    const player = new AdsPreviewController(ad)
    player.setSingleMode()
    this.navigateToAdsViewScreenNew(player)
  },

  /** The service leaves out whose they are. The result is for whoever must not rely on what was read before. */
  async getMyAdvertisingList(): Promise<readonly Wire.Advertising[]> {
    const { myAdsList, profile } = this.model
    const own = this.api.call('getMyAdvertisingList')
    await loadInto(myAdsList, own, ads =>
      myAdsList.syncFromApi(ads.map(ad => ({ ...ad, authorId: profile.id }))),
    )
    return own
  },

  /** Ends an advertisement. Whether it has; otherwise the user hears why not. */
  async archiveAdvertising(id: string): Promise<boolean> {
    const isEnded = () => this.model.myAdsList.get(id)?.archived ?? false
    try {
      await this.confirmed(this.api.call('archiveAdvertising', { id }), this.getMyAdvertisingList, isEnded)
    } catch (error) {
      this.showRefusal(error)
      return false
    }
    this.model.ads.removeById(id)
    unattended(this.getMyAdvertisingList())
    return true
  },

  /** Whoever looks at it is led away once it has ended. */
  askToEndAdvertising(ad: AdvertisingNew, onEnded?: () => void): void {
    const end = () => this.archiveAdvertising(ad.id)
    this.showConfirmModal({
      title: strings('advertising.end'),
      text: strings('advertising.end.description'),
      confirmText: strings('common.end'),
      holds: () => !ad.archived,
      onConfirm: async () => {
        if (await this.model.deletions.run(`advertisement ${ad.id}`, end)) onEnded?.()
      },
    })
  },
})
