import { appProvider } from '../../../core/appProvider'
import type { PostCreateOrEditForm } from '../../../models/feed/PostCreateOrEditForm'
import type { ModalMenuItem } from '../../../models/kit/ModalMenuItem'
import { anyShape, type PickedMedia } from '../../../models/media/PickedMedia'
import { strings } from '../../../translations'

/** Offers the ways to add photos and videos to a post. */
export const addPostMedia = (form: PostCreateOrEditForm): Promise<void> => {
  const { requestCamera, selectMedia, showMediaMenu } = appProvider.application
  const { post, descriptionField } = form

  const way = (title: string, pick: (maxFiles: number) => Promise<PickedMedia[]>): ModalMenuItem => ({
    title: strings(title),
    async onPress() {
      const picked = await pick(post.media.remainCount)
      if (!picked.length) return
      form.setPostMediaFromSelector(picked)
      descriptionField.setFocused(false)
    },
  })
  return showMediaMenu([
    way('common.camera.add', maxFiles => requestCamera('Post', 'photo', { ...anyShape, maxFiles })),
    way('common.video.record', maxFiles => requestCamera('Post', 'video', { maxFiles })),
    way('common.video.add', maxFiles =>
      selectMedia('Post', { mediaType: 'video', multiSelect: true, maxFiles }),
    ),
    way('common.photo.add', maxFiles => selectMedia('Post', { needCrop: true, multiSelect: true, maxFiles })),
  ])
}
