import type { PickedMedia } from './PickedMedia'

const MOST_BYTES = 1024 ** 3
const MOST_SECONDS = 1800

/** Whether the server takes the file. What the device could not tell passes. */
export const checkMediaLimits = ({ size, duration = 0 }: Pick<PickedMedia, 'size' | 'duration'>): boolean =>
  !(size > MOST_BYTES || duration / 1000 > MOST_SECONDS)
