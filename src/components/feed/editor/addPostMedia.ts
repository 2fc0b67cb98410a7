/*
 * Opens a menu with four sources of media, two from the camera and two from the library, and hands
 * whatever is picked to the form. All four share one callback and the same limit on the number of
 * files.
 */
import { appProvider } from '../../../core/appProvider'
import type { PostCreateOrEditForm } from '../../../models/feed/PostCreateOrEditForm'
import { anyShape, type PickedMedia } from '../../../models/media/PickedMedia'

/** Offers the ways to add photos and videos to a post. */
export const addPostMedia = (form: PostCreateOrEditForm): Promise<void> => {
  const { requestCamera, selectMedia, showMediaMenu } = appProvider.application
  const { post, descriptionField } = form
  // A function, so the remaining count is read when a row is chosen and not when the menu opens.
  const most = () => ({ maxFiles: post.media.remainCount })
  const several = () => ({ ...most(), multiSelect: true })
  const add = (picked: PickedMedia[]) => {
    // An empty pick leaves both the form and the focus of the text as they were.
    if (!picked.length) return
    form.setPostMediaFromSelector(picked)
    descriptionField.setFocused(false)
  }
  return showMediaMenu(
    {
      'common.camera.add': () => requestCamera('Post', 'photo', { ...anyShape, ...most() }),
      'common.video.record': () => requestCamera('Post', 'video', most()),
      'common.video.add': () => selectMedia('Post', { mediaType: 'video', ...several() }),
      'common.photo.add': () => selectMedia('Post', { needCrop: true, ...several() }),
    },
    add,
  )
}
