/*
 * Builds the render function for the update modal, keeping its controller and the update type
 * until it is drawn.
 */
import type { VersionTypesEnum } from '../../api/ServerTypes'
import type { ModalController } from '../../models/kit/ModalController'
import type { RenderModal } from '../../models/kit/ModalEntry'
import { AppUpdateModal } from './AppUpdateModal'

export const startModals = {
  updateApp:
    (ctrl: ModalController, updateType: VersionTypesEnum): RenderModal =>
    () => <AppUpdateModal ctrl={ctrl} updateType={updateType} />,
}
