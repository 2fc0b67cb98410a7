/** A photo or video that came from the library or the camera. */
export interface PickedMedia {
  /** Where the file lies on this device. */
  url: string
  filename: string
  mime: string
  /** In pixels. */
  width: number
  height: number
  /** In bytes. */
  size: number
  /** Of a video, in milliseconds. */
  duration?: number
}

export interface PickerOptions {
  needCrop?: boolean
  /** The crop frame takes any shape. Only together with `needCrop`. */
  freeStyleCropEnabled?: boolean
  multiSelect?: boolean
  /** Allows videos beside photos. */
  selectVideo?: boolean
  mediaType?: 'video'
  /** The most items of one multiple pick. */
  maxFiles?: number
}

/** For one picture that may keep any shape. */
export const anyShape: PickerOptions = { needCrop: true, freeStyleCropEnabled: true }
