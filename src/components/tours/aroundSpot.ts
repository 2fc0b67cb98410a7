import type { ViewStyle } from 'react-native'
import { Theme, withOpacity } from '../../utils/theme'
import type { Spot } from './useSpot'

const { aligned } = Theme

export const DIM = withOpacity(Theme.bgBlackColor, 0.8)
/** It fits beside a header, so that only what lies higher lights up its corner. */
export const CLOSE = { width: Theme.fontSize16 + 2 * Theme.screenWidthPadding, height: aligned(42) }
/** Leaves the counter of a tab in sight, too. */
const ROUNDEST = aligned(24)

/** One border so thick that it reaches everywhere. What it leaves free has round ends. */
export const holeAt = ({ start, top, width, height, layer }: Spot, isSquare?: boolean): ViewStyle => {
  const border = layer.width + layer.height
  return {
    position: 'absolute',
    start: start - border,
    top: top - border,
    width: width + 2 * border,
    height: height + 2 * border,
    borderWidth: border,
    borderColor: DIM,
    borderRadius: isSquare ? 0 : border + Math.min(width / 2, height / 2, ROUNDEST),
    // Without it an iPhone paints the border into a picture of its size.
    overflow: 'hidden',
  }
}

/** The tip stands where there is more room, and its line ends at the middle of the control or somewhere at an area. */
export const besides = (spot: Spot, isArea?: boolean) => {
  const { start, top, width, height, layer } = spot
  const middle = isArea ? layer.width - aligned(60) : start + width / 2
  const isAbove = top > layer.height - top - height
  const isAtStart = middle <= layer.width / 2 + 1
  return {
    align: isAtStart ? 'Start' : 'End',
    position: isAbove ? 'above' : 'under',
    style: {
      position: 'absolute',
      start: isAtStart ? middle : Theme.screenWidthPadding,
      end: isAtStart ? Theme.screenWidthPadding : layer.width - middle,
      ...(isAbove ? { bottom: layer.height - top } : { top: top + height }),
    },
  } as const
}

/** The way out stands in the upper corner where lines end, unless that is lit up: then in the other one, or below. */
export const placeOfClose = (inset: number, spot?: Spot): ViewStyle => {
  const isFree =
    !spot || spot.top >= inset + CLOSE.height || spot.layer.width - spot.start - spot.width >= CLOSE.width
  if (isFree) return { top: inset, end: 0 }
  return spot.start >= CLOSE.width ? { top: inset, start: 0 } : { top: spot.top + spot.height, end: 0 }
}
