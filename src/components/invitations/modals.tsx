/*
 * Makes a render function from a controller and a space, so the sheet is not created until that
 * function is called.
 */
import type { ModalController } from '../../models/kit/ModalController'
import type { RenderModal } from '../../models/kit/ModalEntry'
import type { Space } from '../../models/spaces/Space'
import { InvitationModal } from './InvitationModal'

export const invitationModals = {
  invitationModal:
    (ctrl: ModalController, space: Space): RenderModal =>
    () => <InvitationModal ctrl={ctrl} space={space} />,
}
