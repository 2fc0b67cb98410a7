import { Queue } from '../../api/Queue'
import type { MediaGuide, MediaGuideItem } from '../../models/kit/MediaGuide'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import { middleSquare } from '../../models/media/cropFrame'
import type { PickedMedia, PickerOptions } from '../../models/media/PickedMedia'
import { mediaPicker } from '../../platform/mediaPicker'
import type { MediaKind } from '../../platform/mediaPicker/types'
import { photoLibrary } from '../../platform/photoLibrary'
import { pictures } from '../../platform/pictures'
import { strings } from '../../translations'
import type { Application } from '../Application'
import { operations } from './operations'

const MARKER = { width: 52, height: 52 }
/** The map asks for hundreds, and each one takes the memory of the whole picture. */
const markers = new Queue(4)

/** Pictures can be cropped one after the other, videos cannot. */
const offeredKinds = ({ mediaType, selectVideo, multiSelect, needCrop }: PickerOptions): MediaKind[] => {
  if (mediaType === 'video') return ['video']
  return selectVideo && !(multiSelect && needCrop) ? ['photo', 'video'] : ['photo']
}

const crop = async (app: Application, media: PickedMedia, isFree?: boolean) =>
  media.mime.includes('video') ? media : app.epoch.guard(app.model.pictureCropper.crop(media, isFree))

/** A picture whose cropping the user cancels is left out. */
const cropEach = async (app: Application, chosen: PickedMedia[]): Promise<PickedMedia[]> => {
  const cropped: PickedMedia[] = []
  for (const media of chosen) {
    const result = await crop(app, media, true)
    if (result) cropped.push(result)
  }
  return cropped
}

/** Pickers fail in ways that only some phones know, so the request log hears of it, and of who backed out. */
const logged = async <T>(app: Application, name: string, pick: Promise<T | undefined>) => {
  const log = (failure: unknown) =>
    app.model.logsCtrl.saveFailure(name, 'MediaProcessing', `${name}.Catch`, failure)
  try {
    const picked = await pick
    if (!picked) log({ code: 'E_PICKER_CANCELLED', message: 'Nothing was picked' })
    return picked
  } catch (error) {
    log(error)
    throw error
  }
}

const cropChosen = async (
  app: Application,
  chosen: PickedMedia[] | undefined,
  { needCrop, freeStyleCropEnabled, multiSelect }: PickerOptions,
) => {
  if (!needCrop || !chosen?.[0]) return chosen
  if (multiSelect) return logged(app, 'PickerMultipleSelectWithCrop', cropEach(app, chosen))
  const cropped = await crop(app, chosen[0], freeStyleCropEnabled)
  return cropped && [cropped]
}

/** The one road to the camera and the photos of the device. Whoever backs out picks nothing. */
export const mediaOperations = operations({
  selectMedia(options: PickerOptions = {}): Promise<PickedMedia[] | undefined> {
    const { multiSelect, maxFiles = Infinity } = options
    const most = multiSelect ? maxFiles : 1
    const pick = async () => {
      const picked = await this.visitSystemScreen(() => mediaPicker.choose(offeredKinds(options), most))
      const media = await cropChosen(this, picked?.slice(0, most), options)
      // Only now: it would lie over the buttons of the crop dialog.
      if (picked && picked.length > most) this.showSnackMessage(strings('gallery.media.error'))
      return media
    }
    return logged(this, 'SelectMedia', pick())
  },

  async selectVideo(): Promise<PickedMedia | undefined> {
    const chosen = await logged(
      this,
      'SelectVideo',
      this.visitSystemScreen(() => mediaPicker.choose(['video'], 1)),
    )
    return chosen?.[0]
  },

  async launchCamera(kind: MediaKind, options: PickerOptions = {}): Promise<PickedMedia | undefined> {
    const { videoDimensions } = this.model.userState
    const taken = await this.visitSystemScreen(() => mediaPicker.take(kind, videoDimensions))
    return taken && options.needCrop ? crop(this, taken, options.freeStyleCropEnabled) : taken
  },

  /** Fails when the user does not let the application use the camera. */
  async requestCamera(kind: MediaKind, options?: PickerOptions): Promise<PickedMedia | undefined> {
    const status = await this.visitSystemScreen(mediaPicker.requestCamera)
    if (status !== 'granted') throw new Error(`Access to camera is ${status}`)
    return this.launchCamera(kind, options)
  },

  /** Lets the user choose or take one picture and hands over its address. */
  showMediaSelector(onChoose: (url: string) => void, options?: PickerOptions): Promise<void> {
    const say = (text: string) => () => this.showSnackMessage(strings(text))
    return this.showMediaMenu([
      {
        title: strings('common.camera.add'),
        onPress: () => {
          this.modal.hide()
          return this.requestCamera('photo', options).then(
            taken => taken && onChoose(taken.url),
            say('camera.error'),
          )
        },
      },
      {
        title: strings('common.gallery.add'),
        onPress: async () => {
          const closeMenu = this.modal.closerOfCurrent()
          const chosen = await this.selectMedia(options).catch(say('gallery.media.server.error'))
          closeMenu()
          if (chosen?.[0]) onChoose(chosen[0].url)
        },
      },
    ])
  },

  /** The menu of the ways to a photo or a video. */
  async showMediaMenu(ways: ModalMenuItem[]): Promise<void> {
    await this.openAfter(this.getMediaMenuItems(ways), items => this.showMenuModal(items))
  },

  /** Who shares only some photos with the application can add to them from its own menus. */
  async getMediaMenuItems(items: ModalMenuItem[]): Promise<ModalMenuItem[]> {
    if (!(await this.selectedLimitedPhotos())) return items
    const addMore = async () => {
      const closeMenu = this.modal.closerOfCurrent()
      await this.openLimitedPhotosPicker().finally(closeMenu)
    }
    return [...items, { title: strings('permissions.media.add_more'), onPress: addMore }]
  },

  selectedLimitedPhotos(): Promise<boolean> {
    return photoLibrary.isLimited()
  },

  openLimitedPhotosPicker(): Promise<void> {
    return this.visitSystemScreen(photoLibrary.chooseShared)
  },

  /** The local file of a picture's small copy for the map. */
  async processThumbnail(address: string): Promise<string | undefined> {
    if (!address) return undefined
    const cut = { region: middleSquare, resize: () => MARKER, format: 'png' } as const
    try {
      return (await markers.run(() => pictures.cut(address, cut))).url
    } catch (error) {
      this.logger.error(`Error with process cover image ${address}, ${error}`)
      return undefined
    }
  },

  /** `onNextPress` runs when the user has read the guide and goes on. */
  showMediaInfoModal(onNextPress: () => unknown, items?: MediaGuideItem[], config?: MediaGuide): void {
    this.modal.show(this.modalRenderers.mediaInfo(this.modal, onNextPress, items, config))
  },

  showMediaHelperModal(): void {
    this.modal.show(this.modalRenderers.mediaHelperModal(this.modal))
  },
})
