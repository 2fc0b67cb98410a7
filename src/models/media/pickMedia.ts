import { appProvider } from '../../core/appProvider'
import type { MediaKind } from '../../platform/mediaPicker/types'
import { strings } from '../../translations'
import { checkMediaLimits } from './mediaLimits'
import type { PickedMedia } from './PickedMedia'

const ANY_SHAPE = { needCrop: true, freeStyleCropEnabled: true }

type Use = 'Post' | 'Story' | 'Advertising' | 'Chat' | 'Letter'
type Source = 'Camera' | 'Gallery' | 'Files'

/**
 * What comes of a pick: all of it or nothing. The user hears why not, unless they backed out, and the request log hears
 * of what has failed on a phone.
 */
export const usableMedia = async <Media extends Pick<PickedMedia, 'size' | 'duration'>>(
  use: Use,
  source: Source,
  pick: Promise<Media[] | undefined>,
): Promise<Media[]> => {
  const { model, showSnackMessage } = appProvider.application
  try {
    const media = (await pick) ?? []
    if (media.every(checkMediaLimits)) return media
    showSnackMessage(strings('gallery.video.error'))
  } catch (error) {
    const name = `SelectFrom${source}`
    model.logsCtrl.saveFailure(name, `AddMediaFrom${source}In${use}`, `${name}.selectMedia`, error)
    showSnackMessage(strings('create_password.alert.description'))
  }
  return []
}

/** From a menu, which closes before the camera opens. */
export const takeMedia = (use: Use, kind: MediaKind): Promise<PickedMedia | undefined> => {
  const { modal, requestCamera } = appProvider.application
  modal.hide()
  const taken = requestCamera(kind, kind === 'photo' ? ANY_SHAPE : undefined)
  return usableMedia(
    use,
    'Camera',
    taken.then(one => one && [one]),
  ).then(([media]) => media)
}

/** From a menu, which stays until something is chosen. */
export const chooseMedia = async (use: Use, kind: MediaKind): Promise<PickedMedia | undefined> => {
  const { modal, selectMedia, selectVideo } = appProvider.application
  const closeMenu = modal.closerOfCurrent()
  const chosen = kind === 'photo' ? selectMedia(ANY_SHAPE) : selectVideo().then(video => video && [video])
  const [media] = await usableMedia(use, 'Gallery', chosen)
  closeMenu()
  return media
}
