import { makeAutoObservable, observableRef } from 'mobx'
import type { Of } from '../../api/records/shape'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import type { MediaKind } from '../../platform/mediaPicker/types'
import { anyShape, type PickedMedia } from '../media/PickedMedia'
import { findSavedMedia, type SavedMedia } from '../media/savedMedia'

/** The way of a photo or a video into an advertisement. It leaves as soon as it is picked. */
export class AdUpload {
  readonly kind: MediaKind
  /** How much of it has left, from 0 to 1; absent while nothing is on its way. */
  progress?: number = undefined
  /** What has not arrived, for another try. */
  unsent?: PickedMedia = undefined
  /** What is on its way. */
  private sent?: PickedMedia = undefined
  /** The server has the file already, and only the rest has failed. */
  private stored?: Wire.AdvertisingMediaFile = undefined
  private readonly take: (file: Wire.AdvertisingMediaFile) => unknown
  /** The form is closed, and nobody waits any more. */
  private isOver = false

  constructor(kind: MediaKind, take: (file: Wire.AdvertisingMediaFile) => unknown) {
    this.kind = kind
    this.take = take
    makeAutoObservable<this, 'sent' | 'stored' | 'take' | 'isOver'>(
      this,
      { kind: false, unsent: observableRef, sent: observableRef, stored: false, take: false, isOver: false },
      { autoBind: true },
    )
  }

  get isBusy(): boolean {
    return this.progress !== undefined
  }

  /** The server does not have it as far as anybody knows. */
  get missing(): PickedMedia | undefined {
    return this.unsent ?? this.sent
  }

  async selectFromGallery(): Promise<void> {
    const { selectMedia, selectVideo } = appProvider.application
    const isPhoto = this.kind === 'photo'
    await this.sendFirst(isPhoto ? selectMedia('Advertising', anyShape) : selectVideo('Advertising'))
  }

  async selectFromCamera(): Promise<void> {
    await this.sendFirst(appProvider.application.requestCamera('Advertising', this.kind, anyShape))
  }

  private async sendFirst(picked: Promise<PickedMedia[]>): Promise<void> {
    const [media] = await picked
    if (media) await this.send(media)
  }

  async send(media: PickedMedia): Promise<void> {
    if (this.isBusy) return
    const { explainUnsentMedia, model, uploadAdsMedia } = appProvider.application
    // Where the file has arrived already, only something is read, which leaves the last refusal on the screen.
    model.snacksCtrl.hidePassing()
    if (media !== this.unsent) this.stored = undefined
    this.unsent = undefined
    this.sent = media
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

  /** An earlier run ended while it was on its way. The file may have gone since. */
  async findAgain(saved?: Of<typeof SavedMedia>): Promise<void> {
    const media = await findSavedMedia(saved)
    if (media && !this.isBusy) this.setUnsent(media)
  }

  setProgress(progress?: number): void {
    this.progress = progress
    if (progress === undefined) this.sent = undefined
  }

  setUnsent(media?: PickedMedia): void {
    this.unsent = media
  }

  destroy(): void {
    this.isOver = true
  }
}
