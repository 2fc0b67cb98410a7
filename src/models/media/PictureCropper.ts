import { makeAutoObservable, observable, observableShallow } from 'mobx'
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

/** The pictures that the user is cropping, one on each screen. */
export class PictureCropper {
  private croppings: Cropping[] = []
  private readonly cutting = observable.set<Cropping>([], { deep: false })
  /** Where the user is. */
  private place?: string = undefined

  constructor() {
    makeAutoObservable<this, 'croppings'>(this, { croppings: observableShallow }, { autoBind: true })
  }

  /** A call or a message may lead elsewhere meanwhile. The picture waits until the user is back. */
  get shown(): Cropping | undefined {
    return this.croppings.find(({ place }) => place === this.place)
  }

  get isCutting(): boolean {
    return this.shown !== undefined && this.cutting.has(this.shown)
  }

  followPlace(): void {
    const { place, isOpen } = appProvider.application
    this.place = place
    // Nobody comes back to a screen that has closed.
    for (const cropping of [...this.croppings])
      if (cropping !== this.shown && !isOpen(cropping.place)) this.giveUp(cropping)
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
    const { shown: cropping } = this
    if (!cropping || this.isCutting) return
    this.cutting.add(cropping)
    const { picture, resolve, reject } = cropping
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
    this.close(cropping)
  }

  cancel(): void {
    if (this.shown) this.giveUp(this.shown)
  }

  clear(): void {
    for (const cropping of [...this.croppings]) this.giveUp(cropping)
  }

  private open(cropping: Cropping): void {
    for (const other of [...this.croppings]) if (other.place === cropping.place) this.giveUp(other)
    this.croppings.push(cropping)
    this.followPlace()
  }

  private giveUp(cropping: Cropping): void {
    cropping.resolve(undefined)
    this.close(cropping)
  }

  private close(cropping: Cropping): void {
    this.croppings = this.croppings.filter(other => other !== cropping)
    this.cutting.delete(cropping)
  }
}
