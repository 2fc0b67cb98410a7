import { appProvider } from '../../../core/appProvider'
import type { PostCreateOrEditForm } from '../../../models/feed/PostCreateOrEditForm'
import type { ModalMenuItem } from '../../../models/kit/ModalMenuItem'
import type { PickedMedia, PickerOptions } from '../../../models/media/PickedMedia'
import { usableMedia } from '../../../models/media/pickMedia'
import type { MediaKind } from '../../../platform/mediaPicker/types'
import { strings } from '../../../translations'

/** Offers the ways to add photos and videos to a post. */
export const addPostMedia = (form: PostCreateOrEditForm): Promise<void> => {
  const { modal, requestCamera, selectMedia, showMediaMenu, showSnackMessage } = appProvider.application
  const { post, descriptionField } = form

  const add = async (source: 'Camera' | 'Gallery', pick: () => Promise<PickedMedia[] | undefined>) => {
    // A guide to photos and videos leads here when there is no room for more as well.
    if (post.media.remainCount < 1) return showSnackMessage(strings('gallery.media.error'))
    const picked = await usableMedia('Post', source, pick())
    if (!picked.length) return
    form.setPostMediaFromSelector(picked)
    descriptionField.setFocused(false)
  }
  const take = (title: string, kind: MediaKind): ModalMenuItem => ({
    title: strings(title),
    onPress() {
      modal.hide()
      return add('Camera', async () => {
        const taken = await requestCamera(kind, { needCrop: kind === 'photo', freeStyleCropEnabled: true })
        return taken && [taken]
      })
    },
  })
  const choose = (title: string, options: PickerOptions): ModalMenuItem => ({
    title: strings(title),
    async onPress() {
      const closeMenu = modal.closerOfCurrent()
      const maxFiles = post.media.remainCount
      await add('Gallery', () => selectMedia({ multiSelect: true, maxFiles, ...options }))
      closeMenu()
    },
  })
  return showMediaMenu([
    take('common.camera.add', 'photo'),
    take('common.video.record', 'video'),
    choose('common.video.add', { mediaType: 'video' }),
    choose('common.photo.add', { needCrop: true }),
  ])
}
