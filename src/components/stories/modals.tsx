/*
 * Offers a modal for choosing a place: given its controller it returns the render function, and
 * the chosen space goes to the application's story photo menu.
 */
import { appProvider } from '../../core/appProvider'
import type { ModalController } from '../../models/kit/ModalController'
import type { RenderModal } from '../../models/kit/ModalEntry'
import { strings } from '../../translations'
import { ChoosePlaceForRepostModal } from '../spaces/ChoosePlaceForRepostModal'

export const storiesModals = {
  showChoosePlaceForHighlightsModal:
    (ctrl: ModalController): RenderModal =>
    () => (
      <ChoosePlaceForRepostModal
        ctrl={ctrl}
        centered
        title={strings('news.stories.show')}
        onSelectSpace={appProvider.application.showStoryPhotoMenu}
      />
    ),
}
