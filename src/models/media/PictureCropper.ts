import { makeAutoObservable, observableRef } from 'mobx'
import { appProvider } from '../../core/appProvider'
import { pictures } from '../../platform/pictures'
import { withExtension } from '../../utils/fileNames'
import { Theme } from '../../utils/theme'
import { type Frame, pixelsUnder, type Size, shrinkInto } from './cropFrame'
import type { PickedMedia } from './PickedMedia'

const side = Theme.aligned(1280)
const LARGEST: Size = { width: side, height: side }

export interface Cropping {
  picture: PickedMedia
  /** The frame takes any shape, in place of a square. */
  isFree: boolean
  /** The screen where the user has picked it. */
  place: string | undefined
  resolve(result: PickedMedia | undefined): void
  reject(reason: unknown): void
}

/** The picture that the user is cropping. */
export class PictureCropper {
  current?: Cropping = undefined
  isCutting = false
  /** Where the user is. */
  private place?: string = undefined

  constructor() {
    makeAutoObservable(this, { current: observableRef }, { autoBind: true })
  }

  /** A call or a message may lead elsewhere meanwhile. The picture waits until the user is back. */
  get shown(): Cropping | undefined {
    return this.current?.place === this.place ? this.current : undefined
  }

  followPlace(): void {
    const { place, isOpen } = appProvider.application
    this.place = place
    // Nobody comes back to a screen that has closed.
    if (this.current && !this.shown && !isOpen(this.current.place)) this.clear()
  }

  /** Opens the crop dialog. Answers with nothing when the user backs out. */
  async crop(
    picture: PickedMedia,
    isFree = false,
    place = appProvider.application.place,
  ): Promise<PickedMedia | undefined> {
    const isMeasured = picture.width && picture.height
    const size = isMeasured ? undefined : await pictures.measure(picture.url)
    return new Promise((resolve, reject) =>
      this.open({ picture: { ...picture, ...size }, isFree, place, resolve, reject }),
    )
  }

  /** The frame is drawn on the picture as it is shown. */
  async finish(frame: Frame, shown: Size): Promise<void> {
    const { current } = this
    if (!current || this.isCutting) return
    this.isCutting = true
    const { picture, resolve, reject } = current
    try {
      const cut = await pictures.cut(picture.url, {
        region: size => pixelsUnder(frame, shown, size),
        resize: size => shrinkInto(LARGEST, size),
        format: 'jpeg',
      })
      resolve({ ...cut, filename: withExtension(picture.filename, 'jpg'), mime: 'image/jpeg' })
    } catch (error) {
      reject(error)
    }
    this.close(current)
  }

  clear(): void {
    this.current?.resolve(undefined)
    this.close(this.current)
  }

  private open(cropping: Cropping): void {
    this.clear()
    this.current = cropping
    this.followPlace()
  }

  /** One that was cancelled while it was cut may have given way to the next. */
  private close(cropping?: Cropping): void {
    if (cropping !== this.current) return
    this.current = undefined
    this.isCutting = false
  }
}
