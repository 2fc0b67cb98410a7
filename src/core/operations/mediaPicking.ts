import { checkMediaLimits } from '../../models/media/mediaLimits'
import type { PickedMedia, PickerOptions } from '../../models/media/PickedMedia'
import { pickFile } from '../../platform/filePicker'
import type { PickedFile } from '../../platform/filePicker/types'
import { mediaPicker } from '../../platform/mediaPicker'
import type { MediaKind } from '../../platform/mediaPicker/types'
import { strings } from '../../translations'
import type { Application } from '../Application'
import { operations } from './operations'

/** What something is picked for, as the request log names it. */
type Use = 'Advertising' | 'Avatar' | 'Chat' | 'Letter' | 'Post' | 'Story'

/** Pictures can be cropped one after the other, videos cannot. */
const offeredKinds = ({ mediaType, selectVideo, multiSelect, needCrop }: PickerOptions): MediaKind[] => {
  if (mediaType === 'video') return ['video']
  return selectVideo && !(multiSelect && needCrop) ? ['photo', 'video'] : ['photo']
}

type Crop = (media: PickedMedia, isFree?: boolean) => Promise<PickedMedia | undefined>

/** What it returns crops for the screen that is open now, wherever the user is when the picture comes. */
const cropperOfCurrent = (app: Application): Crop => {
  const { place } = app
  return async (media, isFree) =>
    media.mime.includes('video')
      ? media
      : app.epoch.guard(app.model.pictureCropper.crop(media, isFree, place))
}

/** A picture whose cropping the user cancels is left out. */
const cropEach = async (crop: Crop, chosen: PickedMedia[]): Promise<PickedMedia[]> => {
  const cropped: PickedMedia[] = []
  for (const media of chosen) {
    const result = await crop(media, true)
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
  crop: Crop,
  chosen: PickedMedia[] | undefined,
  { needCrop, freeStyleCropEnabled, multiSelect }: PickerOptions,
) => {
  if (!needCrop || !chosen?.[0]) return chosen
  if (multiSelect) return logged(app, 'PickerMultipleSelectWithCrop', cropEach(crop, chosen))
  const cropped = await crop(chosen[0], freeStyleCropEnabled)
  return cropped && [cropped]
}

const fromGallery = async (app: Application, options: PickerOptions) => {
  const { multiSelect, maxFiles = Infinity } = options
  const crop = cropperOfCurrent(app)
  const most = multiSelect ? maxFiles : 1
  const picked = await app.visitSystemScreen(() => mediaPicker.choose(offeredKinds(options), most))
  const media = await cropChosen(app, crop, picked?.slice(0, most), options)
  // Only now: it would lie over the buttons of the crop dialog.
  if (picked && picked.length > most) app.showSnackMessage(strings('gallery.media.error'))
  return media
}

const launchCamera = async (app: Application, kind: MediaKind, options: PickerOptions) => {
  const { videoDimensions } = app.model.userState
  const crop = cropperOfCurrent(app)
  const taken = await app.visitSystemScreen(() => mediaPicker.take(kind, videoDimensions))
  return taken && options.needCrop ? crop(taken, options.freeStyleCropEnabled) : taken
}

interface Occasion {
  use: Use
  source: 'Camera' | 'Files' | 'Gallery'
  maxFiles?: number
}

/** All that was picked, or nothing. The menu that led here closes in the end. */
const picked = async <Picked extends PickedFile>(
  app: Application,
  { use, source, maxFiles = 1 }: Occasion,
  pick: () => Promise<Picked[] | undefined>,
): Promise<Picked[]> => {
  const tell = (text: string) => {
    app.showSnackMessage(strings(text))
    return []
  }
  const closeMenu = app.modal.closerOfCurrent()
  try {
    // A guide to photos and videos leads here when there is no room for more as well.
    if (maxFiles < 1) return tell('gallery.media.error')
    const files = (await pick()) ?? []
    // What was just recorded exists nowhere else, so only the server may refuse it.
    return source === 'Camera' || files.every(checkMediaLimits) ? files : tell('gallery.video.error')
  } catch (error) {
    const name = `SelectFrom${source}`
    app.model.logsCtrl.saveFailure(name, `AddMediaFrom${source}In${use}`, `${name}.selectMedia`, error)
    return tell('create_password.alert.description')
  } finally {
    closeMenu()
  }
}

/**
 * The one road to the camera, the photos and the files of the device. Whoever backs out picks nothing, and so does
 * everybody for whom something is in the way, after hearing of it.
 */
export const mediaPickingOperations = operations({
  selectMedia(use: Use, options: PickerOptions = {}): Promise<PickedMedia[]> {
    const { maxFiles } = options
    return picked(this, { use, source: 'Gallery', maxFiles }, () =>
      logged(this, 'SelectMedia', fromGallery(this, options)),
    )
  },

  selectVideo(use: Use): Promise<PickedMedia[]> {
    return picked(this, { use, source: 'Gallery' }, () =>
      logged(this, 'SelectVideo', fromGallery(this, { mediaType: 'video' })),
    )
  },

  selectFile(use: Use): Promise<PickedFile[]> {
    return picked(this, { use, source: 'Files' }, async () => {
      const file = await this.visitSystemScreen(pickFile)
      return file && [file]
    })
  },

  requestCamera(use: Use, kind: MediaKind, options: PickerOptions = {}): Promise<PickedMedia[]> {
    this.modal.hide()
    return picked(this, { use, source: 'Camera', maxFiles: options.maxFiles }, async () => {
      const status = await this.visitSystemScreen(mediaPicker.requestCamera)
      if (status !== 'granted') throw new Error(`Access to camera is ${status}`)
      const taken = await launchCamera(this, kind, options)
      return taken && [taken]
    })
  },
})
