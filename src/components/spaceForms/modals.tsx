/*
 * Describes the sheet in which the topics of a space form are chosen. It works in two stages: the
 * first call binds the controller and the form, and the function it returns draws the sheet when
 * the modal is rendered.
 */
import { BottomSheetModal } from '../../elements/modals/BottomSheetModal'
import { SheetHeader } from '../../elements/modals/SheetHeader'
import type { ModalController } from '../../models/kit/ModalController'
import type { RenderModal } from '../../models/kit/ModalEntry'
import type { SpaceForm } from '../../models/spaceForms/SpaceForm'
import { TopicsSelector } from './TopicsSelector'

export const spaceFormsModals = {
  selectTopicsModal:
    (ctrl: ModalController, form: SpaceForm): RenderModal =>
    () => (
      <BottomSheetModal
        modalController={ctrl}
        closeOnOverlayTap
        HeaderComponent={
          <SheetHeader centered title={form.categoriesField.title} onClose={() => ctrl.hide()} />
        }
        list={<TopicsSelector form={form} />}
      />
    ),
}
