import { appProvider } from '../../core/appProvider'
import type { MediaKind } from '../../platform/mediaPicker/types'
import { strings } from '../../translations'
import { checkMediaLimits } from './mediaLimits'
import type { PickedMedia } from './PickedMedia'

const ANY_SHAPE = { needCrop: true, freeStyleCropEnabled: true }

/** What comes of a pick: all of it or nothing. The user hears why not, unless they backed out. */
export const usableMedia = async (pick: Promise<PickedMedia[] | undefined>): Promise<PickedMedia[]> => {
  const { logger, showSnackMessage } = appProvider.application
  try {
    const media = (await pick) ?? []
    if (media.every(checkMediaLimits)) return media
    showSnackMessage(strings('gallery.video.error'))
  } catch (error) {
    logger.warn('Nothing could be picked', error)
    showSnackMessage(strings('create_password.alert.description'))
  }
  return []
}

/** From a menu, which closes before the camera opens. */
export const takeMedia = (kind: MediaKind): Promise<PickedMedia | undefined> => {
  const { modal, requestCamera } = appProvider.application
  modal.hide()
  const taken = requestCamera(kind, kind === 'photo' ? ANY_SHAPE : undefined)
  return usableMedia(taken.then(one => one && [one])).then(([media]) => media)
}

/** From a menu, which stays until something is chosen. */
export const chooseMedia = async (kind: MediaKind): Promise<PickedMedia | undefined> => {
  const { modal, selectMedia, selectVideo } = appProvider.application
  const closeMenu = modal.closerOfCurrent()
  const chosen = kind === 'photo' ? selectMedia(ANY_SHAPE) : selectVideo().then(video => video && [video])
  const [media] = await usableMedia(chosen)
  closeMenu()
  return media
}
