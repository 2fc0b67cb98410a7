import type { PickedMedia } from '../../models/media/PickedMedia'

export type MediaKind = 'photo' | 'video'

/** Both ways to a photo or video answer with nothing when the user backs out. */
export interface MediaPicker {
  /** From the device's library. Not every picker keeps to the most it may return. */
  choose(kinds: MediaKind[], most: number): Promise<PickedMedia[] | undefined>
  /** Asks for the camera where nobody has asked yet, and answers with the permission's status. */
  requestCamera(): Promise<string>
  /** With the device's camera. The size is that of a video's picture. */
  take(kind: MediaKind, size: { maxWidth?: number }): Promise<PickedMedia | undefined>
}
