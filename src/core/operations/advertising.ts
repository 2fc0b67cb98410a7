import type { AdsPreviewController } from '../../models/advertising/AdsPreviewController'
import type { AdvertisingNew } from '../../models/advertising/AdvertisingNew'
import { AdvertisingViewer, type AdvertisingViewers } from '../../models/advertising/AdvertisingViewer'
import { LoadedList } from '../../models/LoadedList'
import { AppScreens } from '../AppScreens'
import { loadInto } from './loadInto'
import { operations, unattended } from './operations'

/** In metres, around the user. */
const ADVERTISING_SEEK_RADIUS = 5_000_000

export const advertisingOperations = operations({
  /** The advertising around the user, which the list of spaces shows and the map does not. */
  async loadSpacesAdsStories(): Promise<void> {
    const { ads, geoPosition, spacesScreenCtrl } = this.model
    const { defined, latitude: lat, longitude: lng } = geoPosition.lastPosition
    if (spacesScreenCtrl.isMapView || !defined) return
    const nearby = this.api.call('getAdvertisingStories', { lat, lng, radius: ADVERTISING_SEEK_RADIUS })
    await loadInto(ads, nearby, around => ads.syncFromApi(around))
  },

  /** Counts the user among those who have seen it. */
  async setAdvertisingViewed(id: string): Promise<void> {
    await this.api.call('setAdvertisingViewed', { id })
    this.model.ads.get(id)?.setViewed()
  },

  /** Shows who has seen an advertisement of the user's. */
  showAdvertisingViewsModal({ id }: AdvertisingNew): void {
    const viewers: AdvertisingViewers = new LoadedList(() => new AdvertisingViewer())
    const load = () => unattended(this.getAdvertisingViewed(viewers, id))
    load()
    this.modal.show(this.modalRenderers.advertisingViewsModal(this.modal, viewers, load))
  },

  async getAdvertisingViewed(viewers: AdvertisingViewers, id: string): Promise<void> {
    await loadInto(viewers, this.api.call('getAdvertisingViewed', { id }), people =>
      viewers.syncFromApi(people),
    )
  },

  navigateToAdsViewScreenNew(ctrl: AdsPreviewController): void {
    this.navigate(AppScreens.ViewAdsNew, { ctrl })
  },

  /** Asks in whose name an advertisement is placed. */
  showChoosePlaceForAdvertising(): void {
    unattended(this.getAllMySpaces())
    this.modal.show(this.modalRenderers.choosePlaceForAdvertisingModal(this.modal))
  },

  /** What an advertisement is good for, before `onNext` makes one. */
  showAdvertisingInfoModal(onNext: () => unknown): void {
    this.modal.show(this.modalRenderers.advertisingInfo(this.modal, onNext))
  },

  showAdvertisingManageInfoModal(): void {
    this.modal.show(this.modalRenderers.advertisingManageInfo(this.modal))
  },

  /** How the figures of all advertisements together are worked out. */
  showAdvertisingTotalStatsModal(): void {
    this.modal.show(this.modalRenderers.advertisingTotalStatsModal(this.modal))
  },
})
