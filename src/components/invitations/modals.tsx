import type { ModalController } from '../../models/kit/ModalController'
import type { RenderModal } from '../../models/kit/ModalEntry'
import { InvitationModal } from './InvitationModal'

export const invitationModals = {
  invitationModal:
    (ctrl: ModalController, spaceId: string): RenderModal =>
    () => <InvitationModal ctrl={ctrl} spaceId={spaceId} />,
}
