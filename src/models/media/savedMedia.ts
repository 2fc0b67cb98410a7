import { number, type Of, record, text } from '../../api/records/shape'
import { keptPicture } from '../kit/keptPicture'
import type { PickedMedia } from './PickedMedia'

/** A photo or video that was still to be sent, as a draft keeps it. */
export const SavedMedia = record({
  url: text,
  filename: text,
  mime: text,
  width: number,
  height: number,
  size: number,
  duration: number,
})

/** The same in the next run, if the file is still there. */
export const findSavedMedia = async (saved: Of<typeof SavedMedia> = {}): Promise<PickedMedia | undefined> => {
  const { filename = '', mime = '', width = 0, height = 0, size = 0, duration } = saved
  const url = await keptPicture(saved.url)
  return url ? { url, filename, mime, width, height, size, duration } : undefined
}
