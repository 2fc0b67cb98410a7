import type { Space } from '../../models/spaces/Space'
import { AppScreens } from '../AppScreens'
import { ADVERTISING_SEEK_RADIUS } from '../config'
import { loadInto } from './loadInto'
import { operations, unattended } from './operations'

export const advertisingOperations = operations({
  navigateToMyAds(): void {
    this.navigate(AppScreens.AdvertisingScreen)
  },

  /** The advertising around the user, which the list of spaces shows and the map does not. */
  async loadSpacesAdsStories(): Promise<void> {
    const { ads, geoPosition, spacesScreenCtrl } = this.model
    const { defined, latitude: lat, longitude: lng } = geoPosition.lastPosition
    if (spacesScreenCtrl.isMapView || !defined) return
    const nearby = this.api.call('getAdvertisingStories', { lat, lng, radius: ADVERTISING_SEEK_RADIUS })
    await loadInto(ads, nearby, around => ads.syncFromApi(around))
  },

  /** The service leaves out whose they are. */
  async getMyAdvertisingList(): Promise<void> {
    const { myAdsList, profile } = this.model
    await loadInto(myAdsList, this.api.call('getMyAdvertisingList'), own =>
      myAdsList.syncFromApi(own.map(ad => ({ ...ad, authorId: profile.id }))),
    )
  },

  /** Asks in whose name an advertisement is placed. */
  showChoosePlaceForAdvertising(): void {
    unattended(this.getAllMySpaces())
    this.modal.show(this.modalRenderers.choosePlaceForAdvertisingModal(this.modal))
  },

  /** What an advertisement costs can be told only to somebody whose points are known. */
  async onCreateAdvertising({ id: spaceId }: Space): Promise<void> {
    const open = () => this.navigate(AppScreens.AdvertisingCreate, { spaceId })
    await this.openAfter(this.getUserCash4Ads(), open)
  },

  /** `onNext` leads to a new advertisement. */
  showAdvertisingInfoModal(onNext: () => unknown): void {
    this.modal.show(this.modalRenderers.advertisingInfo(this.modal, onNext))
  },

  showAdvertisingManageInfoModal(): void {
    this.modal.show(this.modalRenderers.advertisingInfo(this.modal))
  },

  showAdvertisingTotalStatsModal(): void {
    this.modal.show(this.modalRenderers.advertisingTotalStatsModal(this.modal))
  },
})
