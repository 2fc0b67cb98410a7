import { makeAutoObservable, observableRef } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import type { MediaKind } from '../../platform/mediaPicker/types'
import type { PickedMedia } from '../media/PickedMedia'
import { chooseMedia, takeMedia } from '../media/pickMedia'

/** The way of a photo or a video into an advertisement. It leaves as soon as it is picked. */
export class AdUpload {
  readonly kind: MediaKind
  /** How much of it has left, from 0 to 1; absent while nothing is on its way. */
  progress?: number = undefined
  /** What has not arrived, for another try. */
  unsent?: PickedMedia = undefined
  /** The server has the file already, and only the rest has failed. */
  private stored?: Wire.AdvertisingMediaFile = undefined
  private readonly take: (file: Wire.AdvertisingMediaFile) => unknown
  /** The form is closed, and nobody waits any more. */
  private isOver = false

  constructor(kind: MediaKind, take: (file: Wire.AdvertisingMediaFile) => unknown) {
    this.kind = kind
    this.take = take
    makeAutoObservable<this, 'stored' | 'take' | 'isOver'>(
      this,
      { kind: false, unsent: observableRef, stored: false, take: false, isOver: false },
      { autoBind: true },
    )
  }

  get isBusy(): boolean {
    return this.progress !== undefined
  }

  async selectFromGallery(): Promise<void> {
    const chosen = await chooseMedia(this.kind)
    if (chosen) await this.send(chosen)
  }

  async selectFromCamera(): Promise<void> {
    const taken = await takeMedia(this.kind)
    if (taken) await this.send(taken)
  }

  async send(media: PickedMedia): Promise<void> {
    if (this.isBusy) return
    const { explainUnsentMedia, uploadAdsMedia } = appProvider.application
    if (media !== this.unsent) this.stored = undefined
    this.unsent = undefined
    this.setProgress(0)
    try {
      this.stored ??= await uploadAdsMedia(media, this.setProgress)
      await this.take(this.stored)
    } catch (error) {
      this.setUnsent(media)
      if (!this.isOver) explainUnsentMedia(this.kind, error)
    }
    this.setProgress(undefined)
  }

  setProgress(progress?: number): void {
    this.progress = progress
  }

  setUnsent(media?: PickedMedia): void {
    this.unsent = media
  }

  destroy(): void {
    this.isOver = true
  }
}
