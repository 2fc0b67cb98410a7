import { makeAutoObservable } from 'mobx'
import type { ChatAttachment } from '../../platform/chatService'
import type { PickedMedia } from '../media/PickedMedia'

/** A picture or file that goes along with the next message. It is sent as soon as it is picked. */
export class DraftAttachment {
  readonly media: Pick<PickedMedia, 'url' | 'filename' | 'mime' | 'size'>
  /** Where the service keeps it, once it is there. */
  address = ''
  /** Between 0 and 1. */
  progress = 0
  failed = false
  /** Ends when the user takes it out again. */
  readonly stay = new AbortController()

  constructor(media: DraftAttachment['media'], address = '') {
    this.media = media
    this.address = address
    makeAutoObservable(this, { media: false, stay: false }, { autoBind: true })
  }

  get isPicture(): boolean {
    return this.media.mime.startsWith('image/')
  }

  setProgress(progress: number): void {
    this.progress = progress
  }

  setAddress(address: string): void {
    this.address = address
  }

  setFailed(failed: boolean): void {
    this.failed = failed
  }

  /** How the message names it. */
  get attachment(): ChatAttachment {
    const { filename, mime, size } = this.media
    return this.isPicture
      ? { type: 'image', image_url: this.address, title: filename }
      : { type: 'file', asset_url: this.address, title: filename, mime_type: mime, file_size: size }
  }
}
