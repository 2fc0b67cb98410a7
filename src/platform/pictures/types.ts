import type { Frame, Size } from '../../models/media/cropFrame'

interface Cut {
  /** What remains of the picture, in its pixels. */
  region(picture: Size): Frame
  /** How large that becomes. */
  resize(region: Size): Size
  format: 'jpeg' | 'png'
}

/** A new file on this device. */
interface LocalPicture extends Size {
  url: string
  /** In bytes. */
  size: number
}

export interface Pictures {
  /** In pixels, as the picture is shown. */
  measure(address: string): Promise<Size>
  cut(address: string, cut: Cut): Promise<LocalPicture>
}

/** Of a JPEG file. */
export const QUALITY = 0.85
