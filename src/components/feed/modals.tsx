/*
 * Builds two modals on the same place chooser: one reposts a post to the chosen space, the other
 * sets the space of a post being edited. Each outer function runs once with its data and returns
 * the function that renders.
 */
import { appProvider } from '../../core/appProvider'
import type { News } from '../../models/feed/News'
import type { PostCreateOrEditForm } from '../../models/feed/PostCreateOrEditForm'
import type { ModalController } from '../../models/kit/ModalController'
import type { RenderModal } from '../../models/kit/ModalEntry'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { ChoosePlaceForRepostModal } from '../spaces/ChoosePlaceForRepostModal'

export const feedModals = {
  choosePlaceForRepostModal: (ctrl: ModalController, post: News): RenderModal => {
    const repost = ({ id }: Space) => appProvider.application.makeRepost(post.id, id)
    return () => (
      <ChoosePlaceForRepostModal
        ctrl={ctrl}
        centered
        title={strings('common.share')}
        onSelectSpace={repost}
      />
    )
  },

  changePostAuthor: (ctrl: ModalController, form: PostCreateOrEditForm): RenderModal => {
    // Read when the modal is made, so the default is the space at that moment. A form without a
    // space gives undefined.
    const { id } = form.space ?? {}
    const choose = (space: Space) => {
      form.setSpace(space)
      ctrl.hide()
    }
    return () => (
      <ChoosePlaceForRepostModal
        ctrl={ctrl}
        title={strings('post.place.choose')}
        defaultId={id}
        onSelectSpace={choose}
      />
    )
  },
}
