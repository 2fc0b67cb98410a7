import type { PickedMedia } from '../../models/media/PickedMedia'

export type PickedFile = Pick<PickedMedia, 'url' | 'filename' | 'mime' | 'size'>

/** Any file of the device, or nothing when the user backs out. */
export type PickFile = () => Promise<PickedFile | undefined>
