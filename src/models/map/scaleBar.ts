import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/** At zoom 0 on the equator, for each point of the screen. */
const TILE_SIZE_METERS_AT_0_ZOOM = 156543.03
/** The largest share of the window's width that the bar may stand for. */
const SCALE_SCREEN_RATIO = 0.45

const METRES = [10, 20, 50, 100, 200, 500]
const KILOMETRES = [1, 2, 5, 10, 20, 50, 100, 200, 500, 1000, 2000]

const shortest = { length: 5, metres: 5, unit: 'common.metre' }
const steps = [
  shortest,
  ...METRES.map(length => ({ length, metres: length, unit: 'common.metre' })),
  ...KILOMETRES.map(length => ({ length, metres: length * 1000, unit: 'common.kilometer' })),
]

/** How much of the window's width a length takes at zoom 0. */
const shareAtZoom0 = (metres: number, latitude: number): number =>
  (2 * metres) / (TILE_SIZE_METERS_AT_0_ZOOM * Math.cos((latitude * Math.PI) / 180)) / Theme.windowWidth

/** Where the window is so many metres wide. */
export const zoomForWidth = (metres: number, latitude: number): number =>
  -Math.log2(shareAtZoom0(metres, latitude))

/** The longest round length that fits at a zoom: how it is named, and how long it is on the screen. */
export const getScaleBarInfoFromZoomLevel = (
  zoom: number,
  latitude: number,
): { text: string; width: number } => {
  const shareOf = ({ metres }: { metres: number }) => shareAtZoom0(metres, latitude) * 2 ** zoom
  const step = steps.findLast(each => shareOf(each) < SCALE_SCREEN_RATIO) ?? shortest
  return { text: `${step.length}${strings(step.unit)}`, width: shareOf(step) * Theme.windowWidth }
}
