/*
 * Binds the controller and the account type in advance, which leaves a render function that needs
 * neither of them from its caller.
 */
import type { SpaceType } from '../../api/ServerTypes'
import type { ModalController } from '../../models/kit/ModalController'
import type { RenderModal } from '../../models/kit/ModalEntry'
import { AccountTypeInfoModal } from './AccountTypeInfoModal'

export const signUpModals = {
  accountTypeInfoRenderer:
    (ctrl: ModalController, type: SpaceType): RenderModal =>
    () => <AccountTypeInfoModal ctrl={ctrl} type={type} />,
}
