import { ADVERTISING_SEEK_RADIUS } from '../config'
import { operations } from './operations'

export const advertisingOperations = operations({
  /** The advertising around the user, which the list of spaces shows and the map does not. */
  async loadSpacesAdsStories(): Promise<void> {
    const { ads, geoPosition, spacesScreenCtrl } = this.model
    const { defined, latitude: lat, longitude: lng } = geoPosition.lastPosition
    if (spacesScreenCtrl.isMapView || !defined) return
    ads.setFromApi(
      await this.api.call('getAdvertisingStories', { lat, lng, radius: ADVERTISING_SEEK_RADIUS }),
    )
  },
})
