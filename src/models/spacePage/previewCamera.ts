import type { TabContactsData } from '../../api/records/spaces'
import type { LngLat } from '../../platform/map/types'
import { Theme } from '../../utils/theme'

export const PREVIEW_HEIGHT = Theme.aligned(170)

/** How much of the world a preview shows when its location does not say it, in degrees. */
const span = (0.01 * Theme.windowWidth) / PREVIEW_HEIGHT

/** Where the small map of a place looks. */
export const previewCamera = (
  location: NonNullable<TabContactsData['location']>,
): { center: LngLat; zoom: number } => {
  const { lng = 0, lat = 0, zoomLevel = 0, longitudeDelta } = location
  // A place whose map was never touched stands in the records with the whole world around it.
  const isChosen = zoomLevel > 1
  return {
    center: [lng, lat],
    zoom: isChosen ? zoomLevel : Math.round(Math.log2(360 / (longitudeDelta || span))),
  }
}
