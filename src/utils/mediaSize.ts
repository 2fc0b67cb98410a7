import type { Size } from '../models/media/cropFrame'
import { onPixelGrid } from './theme'

/** Height by width, for media whose size nobody knows. */
export const DEFAULT_ASPECT_RATIO = 0.5625

type AdaptiveSize = { width: number; height: number } | { width: number; minHeight: number }

/** As wide as the box, unless a portrait would then be higher than the box. */
export const calcAdaptiveMediaSize = (media: Partial<Size>, box: Size): AdaptiveSize => {
  const { width, height } = media
  if (!width || !height) return { width: box.width, minHeight: onPixelGrid(box.width * DEFAULT_ASPECT_RATIO) }
  const widthInBox = onPixelGrid((width / height) * box.height)
  return height > width && widthInBox <= box.width
    ? { width: widthInBox, height: box.height }
    : { width: box.width, height: onPixelGrid((height / width) * box.width) }
}
